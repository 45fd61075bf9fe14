/*
 * Lets the player choose a held word and a receiver, in either order, and sends one piece. Both
 * choices live in this panel, and each change of them ends in refresh, which draws everything anew
 * from the choices and the model. The receiver is picked in another panel and comes back as an
 * event.
 */
import type { Node } from '@/engine';
import type { PlayerBrief } from '@/player/messages';
import { RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { showTip } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { Key, RedPoint } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { CollectWordReceiverItem } from './CollectWordReceiverItem';
import type { WordLook } from './WordItem';
import { WordText } from './WordText';

const model = () => ModelMgr.ActivityCollectWordModel;

/** Gives a word to a friend or a legion mate. */
export class CollectWordGivePanel extends UIPanelBase {
  list!: ShortScrollContent<WordLook>;
  receiverItem!: CollectWordReceiverItem;
  noReceiver!: Node;
  historyPoint!: RedPoint;
  giveKey!: Key;

  protected override readonly refreshOn = [CustomEvents.CollectWordPushActivityItems, CustomEvents.ChangeRedDot];
  protected override readonly wiring = [
    onEvent(CustomEvents.CollectWordSelectedReceiver, (player) => {
      this.receiver = player;
      this.refresh();
    }),
  ];

  private receiver: PlayerBrief | null = null;
  /** 0 for none. */
  private wordId = 0;

  protected override refresh(): void {
    const { receiver } = this;
    // After the last piece of a word has gone, its choice is dropped. This must come before the
    // list and the key are drawn, or the key would stay open for a word no longer held.
    if (model().getWordItemNumByItemID(this.wordId) === 0) this.wordId = 0;
    const words = Object.values(model().SubModelData.items);
    const onTap = (wordId: number) => this.choose(wordId);
    this.list.fill(words.map((word) => ({ ...word, isSelected: word.id === this.wordId, onTap })));
    this.receiverItem.node.active = receiver !== null;
    this.noReceiver.active = receiver === null;
    if (receiver) {
      this.receiverItem.setData({ PlayerInfo: receiver, Selected: false, onTap: () => this.onBtnEventReceiver() });
    }
    // Open only with both a receiver and a word, the same condition that onBtnEventGive checks
    // before it sends.
    this.giveKey.closed = !receiver || this.wordId === 0;
    this.historyPoint.count = ModelMgr.RedPointModel.getServerRedDotCount(RedDotType.WORD_COLLECT_ITEM_GIVING_HISTORY);
  }

  onBtnEventReceiver(): void {
    UIManager.showHoverPanel(UIPanelType.CollectWordReceiverPanel);
  }

  onBtnEventRecord(): void {
    UIManager.showHoverPanel(UIPanelType.CollectWordGiveRecordPanel);
  }

  onBtnEventGive(): void {
    if (!this.receiver || this.wordId === 0) return showTip(WordText.ChooseBoth);
    // One piece goes with each tap. Neither choice is cleared, so the same word can be given again
    // until the pushed count reaches 0.
    model().onReqMsgCollectWordGivingItem(this.receiver.uid, this.wordId, 1);
  }

  private choose(wordId: number): void {
    this.wordId = wordId;
    this.refresh();
  }
}
