/*
 * Asks for the giving history through the model and fills the list when the answer comes back as
 * an event. Nothing is sorted here: the records stand in the order in which the server sent them.
 */
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent } from '@/runtime/wiring';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { WordGivingRecord } from './messages';

/** The words that the player gave and got, the newest first. */
export class CollectWordGiveRecordPanel extends UIPanelBase {
  list!: ShortScrollContent<WordGivingRecord>;

  protected override readonly wiring = [
    onEvent(CustomEvents.CollectWordGetItemGivingHistory, (records) => {
      this.list.fill(records);
    }),
  ];

  protected override askServer(): void {
    ModelMgr.ActivityCollectWordModel.onReqMsgCollectWordGetItemGivingHistory();
  }
}
