/*
 * Shows the chapters in a closable list popup, three to a line with the same gap in both
 * directions. Its cells come from chapterItemPrefab, the builder that NewChapterPanel also uses
 * for its single large card.
 */
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { grid } from '@/ui/kit';
import { ListFrame } from '@/ui/list';
import { chapterItemPrefab } from '@/warroom/chapters/ChapterListItem';
import { ChapterListPanel } from '@/warroom/chapters/ChapterListPanel';
import { WarRoomText } from '@/warroom/WarRoomText';

export default prefab(ChapterListPanel, (panel) => (
  <ListFrame
    width={960}
    height={656}
    title={caption(WarRoomText.Chapters)}
    onClose={() => panel.close()}
    ref={(list) => (panel.list = list)}
    row={chapterItemPrefab(288)}
    multiLine={3}
    multiLineSpace={grid.gap}
    space={grid.gap}
  />
));
