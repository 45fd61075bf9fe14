import { prefab } from '@/engine';
import { receiverPrefab } from '@/activity/words/CollectWordReceiverItem';
import { CollectWordReceiverPanel } from '@/activity/words/CollectWordReceiverPanel';
import { WordText } from '@/activity/words/WordText';
import { caption } from '@/runtime/text';
import { EmptyHint, grid, HoverFrame, KeyLine, PrimaryButton, QuietButton, Tabs, TopTab } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

export default prefab(CollectWordReceiverPanel, (panel) => (
  <HoverFrame width={960} height={640} title={caption(WordText.ReceiverTitle)} onClose={() => panel.close()}>
    <Tabs ref={(tabs) => (panel.tabKeys = tabs)} left={grid.padding} top={88} onSelect={(tab) => panel.switchTab(tab)}>
      <TopTab text={caption(WordText.LegionMates)} />
      <TopTab text={caption(WordText.Friends)} />
    </Tabs>
    <ScrollList
      ref={(list) => (panel.list = list)}
      name="Players"
      row={receiverPrefab}
      multiLine={2}
      multiLineSpace={8}
      space={8}
      left={grid.padding}
      right={grid.padding}
      top={160}
      bottom={112}
    />
    <EmptyHint ref={(hint) => (panel.emptyHint = hint)} labelRef={(label) => (panel.emptyText = label)} y={-16} />
    <KeyLine>
      <QuietButton text={caption(UIText.Cancel)} onClick={() => panel.close()} />
      <PrimaryButton text={caption(UIText.Confirm)} onClick={() => panel.onBtnEventConfirm()} />
    </KeyLine>
  </HoverFrame>
));
