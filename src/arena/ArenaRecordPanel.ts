/*
 * Asks for the challenge history, fills the list when the event reports it, and marks the history
 * as read when the panel goes.
 */
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent } from '@/runtime/wiring';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { ArenaRecord } from './messages';

/** The player's latest challenges, given and received. */
export class ArenaRecordPanel extends UIPanelBase {
  recordList!: ShortScrollContent<ArenaRecord>;

  protected override readonly wiring = [onEvent(CustomEvents.RefreshRecordArenaInfo, () => this.refreshRight())];

  protected override askServer(): void {
    ModelMgr.ArenaModel.reqGetChallengeHistory();
  }

  /** Whoever leaves for a replay has read the list too. */
  override onPanelDestroy(remove?: () => void): void {
    // The remove callback has to be handed on, since nothing here calls it.
    super.onPanelDestroy(remove);
    ModelMgr.ArenaModel.reqSetIfReadChallengeHistory();
  }

  private refreshRight(): void {
    // The list keeps the order in which the model holds the records.
    this.recordList.fill(ModelMgr.ArenaModel.ArenaRecordRankInfo);
  }
}
