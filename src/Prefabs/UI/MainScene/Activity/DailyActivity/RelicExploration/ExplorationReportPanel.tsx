/*
 * Builds the window with the report of an exploration: the report text above and a row of finds
 * below, both filled by the panel.
 */
import { prefab } from '@/engine';
import { ExplorationReportPanel } from '@/activity/relic/ExplorationReportPanel';
import { RelicReportView } from '@/activity/relic/RelicExplorationReport';
import { RelicText } from '@/activity/relic/RelicText';
import { caption } from '@/runtime/text';
import { GoodsRowView } from '@/ui/goods';
import { Caption, grid, HoverFrame, ScrollArea } from '@/ui/kit';

/**
 * Size of a find and height of its row; the parts above are placed from it.
 */
const FINDS = 88;

/**
 * Counted from the bottom, the finds take 20 to 108, the caption starts at 124 and the report ends
 * at 172. The finds scroll sideways, so a long row does not widen the window.
 */
export default prefab(ExplorationReportPanel, (panel) => (
  <HoverFrame width={960} height={656} title={caption(RelicText.Report)} onClose={() => panel.close()}>
    <RelicReportView
      ref={(report) => (panel.report = report)}
      left={grid.padding}
      right={grid.padding}
      top={80}
      bottom={FINDS + 84}
    />
    <Caption text={caption(RelicText.FindsByMail)} left={grid.padding} bottom={FINDS + 36} />
    <ScrollArea direction="horizontal" left={grid.padding} right={grid.padding} bottom={20} height={FINDS}>
      <GoodsRowView ref={(row) => (panel.finds = row)} size={FINDS} />
    </ScrollArea>
  </HoverFrame>
));
