/*
 * Builds the small window about a plot, with one line for its owner and one for a time; the panel
 * writes both.
 */
import { prefab } from '@/engine';
import { Deadline } from '@/fortress/Deadline';
import { FactLine } from '@/fortress/details';
import { FortressText } from '@/fortress/FortressText';
import { FortressLiveCeilDetailPanel } from '@/fortress/houses/FortressLiveCeilDetailPanel';
import { caption } from '@/runtime/text';
import { Column, grid, HoverFrame } from '@/ui/kit';

/**
 * The deadline sits in the tree as a child of its own and is handed over as clock, separate from
 * the visible time line.
 */
export default prefab(FortressLiveCeilDetailPanel, (panel) => (
  <HoverFrame width={480} height={216} title={caption(FortressText.PlotTitle)} onClose={() => panel.close()}>
    <Deadline ref={(clock) => (panel.clock = clock)} />
    <Column left={grid.padding} top={96} gap={14} align="start">
      <FactLine ref={(text) => (panel.ownerLine = text)} />
      <FactLine ref={(text) => (panel.timeLine = text)} />
    </Column>
  </HoverFrame>
));
