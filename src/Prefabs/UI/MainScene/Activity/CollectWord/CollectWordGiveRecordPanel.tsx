import { prefab } from '@/engine';
import { giveRecordPrefab } from '@/activity/words/CollectWordGiveRecordItem';
import { CollectWordGiveRecordPanel } from '@/activity/words/CollectWordGiveRecordPanel';
import { WordText } from '@/activity/words/WordText';
import { caption } from '@/runtime/text';
import { PrimaryButton } from '@/ui/kit';
import { ListFrame } from '@/ui/list';
import { UIText } from '@/ui/UIText';

export default prefab(CollectWordGiveRecordPanel, (panel) => (
  <ListFrame
    width={720}
    height={608}
    title={caption(WordText.HistoryTitle)}
    onClose={() => panel.close()}
    ref={(list) => (panel.list = list)}
    name="Gifts"
    row={giveRecordPrefab}
    emptyText={caption(WordText.NoHistory)}
    keys={<PrimaryButton text={caption(UIText.Confirm)} onClick={() => panel.close()} />}
  />
));
