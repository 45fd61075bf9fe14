import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { grid, HoverFrame } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { chapterItemPrefab } from '@/warroom/chapters/ChapterListItem';
import { ChapterListPanel } from '@/warroom/chapters/ChapterListPanel';
import { WarRoomText } from '@/warroom/WarRoomText';

export default prefab(ChapterListPanel, (panel) => (
  <HoverFrame width={960} height={656} title={caption(WarRoomText.Chapters)} onClose={() => panel.close()}>
    <ScrollList
      ref={(list) => (panel.list = list)}
      row={chapterItemPrefab(288)}
      multiLine={3}
      multiLineSpace={grid.gap}
      space={grid.gap}
      left={grid.padding}
      right={grid.padding}
      top={88}
      bottom={grid.margin}
    />
  </HoverFrame>
));
