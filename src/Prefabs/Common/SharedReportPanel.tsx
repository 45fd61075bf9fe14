import { prefab } from '@/engine';
import { SHARED_REPORT, SharedReportView } from '@/social/mail/report/EmailReportLetter';
import { SharedReportPanel } from '@/social/mail/report/SharedReportPanel';
import { grid, HoverFrame } from '@/ui/kit';

export default prefab(SharedReportPanel, (panel) => (
  <HoverFrame
    width={SHARED_REPORT.width + 2 * grid.padding}
    height={SHARED_REPORT.height}
    onClose={() => panel.close()}
  >
    <node {...SHARED_REPORT}>
      <SharedReportView ref={(report) => (panel.report = report)} />
    </node>
  </HoverFrame>
));
