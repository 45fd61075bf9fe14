import type { CollectRecord } from '@/player/messages';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';

/** What the latest collections have brought, the oldest first. */
export class FortressCollectReportPanel extends UIPanelBase {
  reports!: ShortScrollContent<CollectRecord>;

  protected override refresh(): void {
    const records = ModelMgr.PlayerModel.getFortressCollectRecords();
    ModelMgr.PlayerModel.clearNewCollectRecord();
    this.reports.fill(records);
  }
}
