import type { LegionApplicantInfo } from '@/legion/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';

/** The applications that wait for an answer. */
export class LegionCheckPanel extends UIPanelBase {
  list!: ShortScrollContent<LegionApplicantInfo>;

  protected override readonly refreshOn = [CustomEvents.RefreshLegionCheckData];

  protected override refresh(): void {
    const applicants = Object.values(ModelMgr.LegionModel.MyLegionData?.applyList ?? {});
    this.list.fill(applicants, { toTop: applicants.length < this.list.getItemCount() });
  }
}
