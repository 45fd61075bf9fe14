/*
 * Fills the scroll list with the player's collection records and then clears the mark for a new
 * one. The event in refreshOn is what asks for a refresh while the panel is open.
 */
import type { CollectRecord } from '@/player/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';

/** What the latest collections have brought, the oldest first. */
export class FortressCollectReportPanel extends UIPanelBase {
  reports!: ShortScrollContent<CollectRecord>;

  protected override readonly refreshOn = [CustomEvents.NewCollectRecordChanged];

  protected override refresh(): void {
    const { PlayerModel } = ModelMgr;
    this.reports.fill(PlayerModel.getFortressCollectRecords());
    // Clearing is tied to the mark being set; should it emit the event above, this check is what
    // ends the loop.
    if (PlayerModel.getNewCollectRecord()) PlayerModel.clearNewCollectRecord();
  }
}
