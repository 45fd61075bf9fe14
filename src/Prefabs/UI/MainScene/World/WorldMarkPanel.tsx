/*
 * Lays out the list of map marks: a titled frame with a count text near its top right corner and a
 * scrolling list of mark rows. The frame, the text and the list are handed to the panel's fields
 * through refs, and closing the frame goes back to the panel.
 */
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { grid, HoverFrame, RichBody } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { UIText } from '@/ui/UIText';
import { worldMarkItemPrefab } from '@/world/map/WorldMarkItem';
import { MARK_LIST, WorldMarkPanel } from '@/world/map/WorldMarkPanel';
import { WorldText } from '@/world/WorldText';

export default prefab(WorldMarkPanel, (panel) => (
  <HoverFrame
    ref={(box) => (panel.box = box)}
    width={640}
    title={caption(UIText.MapMarks)}
    onClose={() => panel.close()}
  >
    <RichBody ref={(text) => (panel.count = text)} tone="soft" right={88} top={26} />
    <ScrollList
      ref={(list) => (panel.list = list)}
      row={worldMarkItemPrefab}
      emptyText={caption(WorldText.NoMarks)}
      left={grid.padding}
      right={grid.padding}
      {...MARK_LIST}
    />
  </HoverFrame>
));
