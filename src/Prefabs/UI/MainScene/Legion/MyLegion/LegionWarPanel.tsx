/*
 * Frames the table of legion wars in a popup with a help button.
 */
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { HelpButtonView, HoverFrame } from '@/ui/kit';
import { legionWarListItemPrefab } from '@/war/lists/LegionWarListItem';
import { LegionWarPanel } from '@/war/lists/LegionWarPanel';
import { WarTable } from '@/war/lists/WarListPanel';
import { WarText } from '@/war/WarText';

/**
 * Jump id handed to the help button beside the title.
 */
const HELP_JUMP = 2001;

/**
 * WarTable gets the whole panel instead of a ref callback, along with the row prefab and the text
 * for an empty list.
 */
export default prefab(LegionWarPanel, (panel) => (
  <HoverFrame
    width={960}
    height={560}
    title={caption(WarText.LegionWars)}
    besideTitle={<HelpButtonView jumpId={HELP_JUMP} />}
    onClose={() => panel.close()}
  >
    <WarTable panel={panel} row={legionWarListItemPrefab} emptyText={WarText.NoLegionWars} />
  </HoverFrame>
));
