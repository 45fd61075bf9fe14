/*
 * Shows rewards in a closable popup whose list is exposed to the panel as groups. The list is a
 * plain one inside a scroll area, so scrolling belongs to the area and the list only stacks its
 * rows.
 */
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { grid, HoverFrame, ScrollArea } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';
import { awardPreviewItemPrefab } from '@/warroom/start/AwardPreviewItem';
import { AwardPreviewPanel } from '@/warroom/start/AwardPreviewPanel';

export default prefab(AwardPreviewPanel, (panel) => (
  <HoverFrame width={480} height={648} title={caption(UIText.Rewards)} onClose={() => panel.close()}>
    <ScrollArea left={grid.padding} right={grid.padding} top={grid.popupHead} bottom={grid.margin}>
      <PlainList ref={(list) => (panel.groups = list)} row={awardPreviewItemPrefab} gap={grid.gap} />
    </ScrollArea>
  </HoverFrame>
));
