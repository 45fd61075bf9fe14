/*
 * Builds a titled popup around a single war table. The table receives the whole panel rather than
 * a ref callback, so list and panel are joined inside the table component, and this layout itself
 * only forwards closing.
 */
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { AboutButton } from '@/ui/AboutButton';
import { HoverFrame } from '@/ui/kit';
import { postWarListItemPrefab } from '@/war/lists/PostWarListItem';
import { PostWarPanel } from '@/war/lists/PostWarPanel';
import { WarTable } from '@/war/lists/WarListPanel';
import { WarText } from '@/war/WarText';

export default prefab(PostWarPanel, (panel) => (
  <HoverFrame
    width={960}
    height={560}
    title={caption(WarText.CampWars)}
    besideTitle={<AboutButton text={WarText.AboutCampWars} />}
    onClose={() => panel.close()}
  >
    <WarTable panel={panel} row={postWarListItemPrefab} emptyText={WarText.NoCampWars} />
  </HoverFrame>
));
