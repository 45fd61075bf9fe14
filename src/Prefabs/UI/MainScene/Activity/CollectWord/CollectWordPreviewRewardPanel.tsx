import { prefab } from '@/engine';
import { previewRewardPrefab } from '@/activity/words/CollectWordPreviewRewardItem';
import { CollectWordPreviewRewardPanel } from '@/activity/words/CollectWordPreviewRewardPanel';
import { WordText } from '@/activity/words/WordText';
import { caption } from '@/runtime/text';
import { grid, HoverFrame, KeyLine, PrimaryButton } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

export default prefab(CollectWordPreviewRewardPanel, (panel) => (
  <HoverFrame width={720} height={608} title={caption(WordText.PreviewTitle)} onClose={() => panel.close()}>
    <PlainList
      ref={(stages) => (panel.stages = stages)}
      row={previewRewardPrefab}
      align="stretch"
      left={grid.padding}
      right={grid.padding}
      top={grid.popupHead}
    />
    <KeyLine>
      <PrimaryButton text={caption(UIText.Confirm)} onClick={() => panel.close()} />
    </KeyLine>
  </HoverFrame>
));
