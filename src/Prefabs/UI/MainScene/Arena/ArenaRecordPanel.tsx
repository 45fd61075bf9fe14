/*
 * Builds the arena record window as a ready-made list frame: the panel receives the list through
 * recordList, and rows come from arenaRecordItemPrefab.
 */
import { arenaRecordItemPrefab } from '@/arena/ArenaRecordItem';
import { ArenaRecordPanel } from '@/arena/ArenaRecordPanel';
import { ArenaText } from '@/arena/ArenaText';
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { ListFrame } from '@/ui/list';

/**
 * The ref yields the list, not the frame, and emptyText is handed over for a list without rows.
 */
export default prefab(ArenaRecordPanel, (panel) => (
  <ListFrame
    width={960}
    height={624}
    title={caption(ArenaText.Records)}
    onClose={() => panel.close()}
    ref={(list) => (panel.recordList = list)}
    row={arenaRecordItemPrefab}
    emptyText={caption(ArenaText.NoRecords)}
  />
));
