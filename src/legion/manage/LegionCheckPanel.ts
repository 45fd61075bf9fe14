import type { LegionApplicantInfo } from '@/legion/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';

/** The applications that wait for an answer. */
export class LegionCheckPanel extends UIPanelBase {
  list!: ShortScrollContent<LegionApplicantInfo>;

  protected override readonly refreshOn = [CustomEvents.RefreshLegionCheckData];

  /** The players in the order shown. */
  private order: readonly number[] = [];

  /** Whoever applies meanwhile stands below the others, whose keys keep their places. */
  protected override refresh(): void {
    const applyList = ModelMgr.LegionModel.MyLegionData?.applyList ?? {};
    const uids = new Set([...this.order, ...Object.keys(applyList).map(Number)]);
    const applicants = [...uids].flatMap((uid) => applyList[uid] ?? []);
    this.order = applicants.map(({ uid }) => uid);
    this.list.fill(applicants);
  }
}
