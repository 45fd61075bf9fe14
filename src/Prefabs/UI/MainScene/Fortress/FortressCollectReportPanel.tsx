/*
 * Builds the window that lists collection reports, with a text for the empty list; the panel
 * supplies the entries through its list handle.
 */
import { prefab } from '@/engine';
import { reportItemPrefab } from '@/fortress/collect/FortressCollectReportItem';
import { FortressCollectReportPanel } from '@/fortress/collect/FortressCollectReportPanel';
import { FortressText } from '@/fortress/FortressText';
import { caption } from '@/runtime/text';
import { grid, HoverFrame } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

/**
 * The top inset equals the popup's head height, so the first row starts below the title and not
 * behind it.
 */
const LIST = { space: 2, left: grid.padding, right: grid.padding, top: grid.popupHead, bottom: grid.margin };

export default prefab(FortressCollectReportPanel, (panel) => (
  <HoverFrame width={960} height={600} title={caption(FortressText.Reports)} onClose={() => panel.close()}>
    <ScrollList
      ref={(list) => (panel.reports = list)}
      row={reportItemPrefab}
      emptyText={caption(FortressText.NoReports)}
      {...LIST}
    />
  </HoverFrame>
));
