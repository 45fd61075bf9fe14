import { arenaRecordItemPrefab } from '@/arena/ArenaRecordItem';
import { ArenaRecordPanel } from '@/arena/ArenaRecordPanel';
import { ArenaText } from '@/arena/ArenaText';
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { EmptyHint, grid, HoverFrame } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

export default prefab(ArenaRecordPanel, (panel) => (
  <HoverFrame width={960} height={624} title={caption(ArenaText.Records)} onClose={() => panel.close()}>
    <ScrollList
      ref={(list) => (panel.recordList = list)}
      row={arenaRecordItemPrefab}
      space={2}
      left={grid.padding}
      right={grid.padding}
      top={88}
      bottom={grid.margin}
    />
    <EmptyHint ref={(hint) => (panel.noList = hint)} text={caption(ArenaText.NoRecords)} active={false} />
  </HoverFrame>
));
