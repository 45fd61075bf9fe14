import { prefab } from '@/engine';
import { receiverPrefab } from '@/activity/words/CollectWordReceiverItem';
import { CollectWordReceiverPanel } from '@/activity/words/CollectWordReceiverPanel';
import { WordText } from '@/activity/words/WordText';
import { caption } from '@/runtime/text';
import { EmptyHint, grid, PrimaryButton, QuietButton, Tabs, TopTab } from '@/ui/kit';
import { ListFrame } from '@/ui/list';
import { UIText } from '@/ui/UIText';

export default prefab(CollectWordReceiverPanel, (panel) => (
  <ListFrame
    width={960}
    height={640}
    title={caption(WordText.ReceiverTitle)}
    onClose={() => panel.close()}
    ref={(list) => (panel.list = list)}
    name="Players"
    row={receiverPrefab}
    multiLine={2}
    multiLineSpace={8}
    space={8}
    top={160}
    keys={[
      <QuietButton text={caption(UIText.Cancel)} onClick={() => panel.close()} />,
      <PrimaryButton text={caption(UIText.Confirm)} onClick={() => panel.onBtnEventConfirm()} />,
    ]}
  >
    <Tabs
      ref={(tabs) => (panel.tabKeys = tabs)}
      left={grid.padding}
      top={grid.popupHead}
      onSelect={(tab) => panel.switchTab(tab)}
    >
      <TopTab text={caption(WordText.LegionMates)} />
      <TopTab text={caption(WordText.Friends)} />
    </Tabs>
    <EmptyHint ref={(hint) => (panel.emptyHint = hint)} labelRef={(label) => (panel.emptyText = label)} y={-16} />
  </ListFrame>
));
