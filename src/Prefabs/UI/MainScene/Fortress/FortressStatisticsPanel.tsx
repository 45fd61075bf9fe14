/*
 * Lays out a ranking popup: a fixed row of column captions above a scrolling list. The panel
 * receives only the list, through its ref, and fills it from its own code.
 */
import { prefab } from '@/engine';
import { FortressText } from '@/fortress/FortressText';
import { COLUMNS, statisticsItemPrefab } from '@/fortress/state/FortressStatisticsItem';
import { FortressStatisticsPanel } from '@/fortress/state/FortressStatisticsPanel';
import { caption } from '@/runtime/text';
import { Caption, grid, HoverFrame } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

/**
 * Shared by the caption row and the list, so both span the same width and the column offsets
 * match.
 */
const SIDES = { left: grid.padding, right: grid.padding };

/**
 * COLUMNS comes from the row's own module, so moving a column there shifts caption and cells
 * together. The captions end at 84 + 40 = 124, and the list starts at 128.
 */
export default prefab(FortressStatisticsPanel, (panel) => (
  <HoverFrame width={960} height={600} title={caption(FortressText.Statistics)} onClose={() => panel.close()}>
    <node {...SIDES} top={84} height={40}>
      <Caption text={caption(UIText.Place)} {...COLUMNS.rank} />
      <Caption text={caption(UIText.Legion)} {...COLUMNS.legion} />
      <Caption text={caption(UIText.Contribution)} {...COLUMNS.contribution} />
      <Caption text={caption(UIText.BlocksTaken)} {...COLUMNS.plots} />
    </node>
    <ScrollList
      ref={(list) => (panel.legions = list)}
      row={statisticsItemPrefab}
      emptyText={caption(FortressText.NoStatistics)}
      space={2}
      {...SIDES}
      top={128}
      bottom={grid.margin}
    />
  </HoverFrame>
));
