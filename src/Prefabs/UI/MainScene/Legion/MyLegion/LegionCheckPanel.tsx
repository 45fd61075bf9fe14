/*
 * Builds the list of applicants to a legion, with keys that refuse or accept all of them. The list
 * belongs to the panel, but the keys bypass it and call LegionModel directly.
 */
import { prefab } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { legionCheckItemPrefab } from '@/legion/manage/LegionCheckItem';
import { LegionCheckPanel } from '@/legion/manage/LegionCheckPanel';
import { LegionProcessType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { PrimaryButton, QuietButton } from '@/ui/kit';
import { ListFrame } from '@/ui/list';

/**
 * Returns a handler rather than acting at once: the type is fixed while the tree is built, and the
 * model is called only on the click.
 */
const answerAll = (processType: LegionProcessType) => () =>
  ModelMgr.LegionModel.onReqMsgLegionProcessAllApply(processType);

export default prefab(LegionCheckPanel, (panel) => (
  <ListFrame
    width={960}
    height={624}
    title={caption(LegionText.ReviewTitle)}
    onClose={() => panel.close()}
    ref={(list) => (panel.list = list)}
    row={legionCheckItemPrefab}
    emptyText={caption(LegionText.NoApplicants)}
    keys={[
      <QuietButton text={caption(LegionText.RefuseAll)} onClick={answerAll(LegionProcessType.REFUSE)} />,
      <PrimaryButton text={caption(LegionText.AgreeAll)} onClick={answerAll(LegionProcessType.AGREE)} />,
    ]}
  />
));
