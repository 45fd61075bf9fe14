import { prefab } from '@/engine';
import { giveRecordPrefab } from '@/activity/words/CollectWordGiveRecordItem';
import { CollectWordGiveRecordPanel } from '@/activity/words/CollectWordGiveRecordPanel';
import { WordText } from '@/activity/words/WordText';
import { caption } from '@/runtime/text';
import { grid, HoverFrame, KeyLine, PrimaryButton } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

export default prefab(CollectWordGiveRecordPanel, (panel) => (
  <HoverFrame width={720} height={608} title={caption(WordText.HistoryTitle)} onClose={() => panel.close()}>
    <ScrollList
      ref={(list) => (panel.list = list)}
      name="Gifts"
      row={giveRecordPrefab}
      emptyText={caption(WordText.NoHistory)}
      space={2}
      left={grid.padding}
      right={grid.padding}
      top={88}
      bottom={112}
    />
    <KeyLine>
      <PrimaryButton text={caption(UIText.Confirm)} onClick={() => panel.close()} />
    </KeyLine>
  </HoverFrame>
));
