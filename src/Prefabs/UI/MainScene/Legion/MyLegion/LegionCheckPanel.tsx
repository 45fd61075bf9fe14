import { prefab } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { legionCheckItemPrefab } from '@/legion/manage/LegionCheckItem';
import { LegionCheckPanel } from '@/legion/manage/LegionCheckPanel';
import { LegionProcessType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { grid, HoverFrame, KeyLine, PrimaryButton, QuietButton } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

const answerAll = (processType: LegionProcessType) => () =>
  ModelMgr.LegionModel.onReqMsgLegionProcessAllApply(processType);

export default prefab(LegionCheckPanel, (panel) => (
  <HoverFrame width={960} height={624} title={caption(LegionText.ReviewTitle)} onClose={() => panel.close()}>
    <ScrollList
      ref={(list) => (panel.list = list)}
      row={legionCheckItemPrefab}
      emptyText={caption(LegionText.NoApplicants)}
      space={2}
      left={grid.padding}
      right={grid.padding}
      top={88}
      bottom={112}
    />
    <KeyLine>
      <QuietButton text={caption(LegionText.RefuseAll)} onClick={answerAll(LegionProcessType.REFUSE)} />
      <PrimaryButton text={caption(LegionText.AgreeAll)} onClick={answerAll(LegionProcessType.AGREE)} />
    </KeyLine>
  </HoverFrame>
));
