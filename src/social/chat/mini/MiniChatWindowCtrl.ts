import { ChatChannelType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent, whileAlive } from '@/runtime/wiring';
import { CHANNELS } from '@/social/chat/rules/talk';
import { Piece } from '@/ui/Piece';
import type { MiniChatWindowItem } from './MiniChatWindowItem';

const MIXED = CHANNELS.filter((channel) => channel !== ChatChannelType.SYSTEM);

/** The newest messages of all channels in which players talk. It gives way to the open drawer. */
export class MiniChatWindowCtrl extends Piece {
  readonly rows: MiniChatWindowItem[] = [];
  protected override readonly refreshOn = [
    CustomEvents.PushMainChatMsg,
    CustomEvents.GetMainChatHistoryList,
    CustomEvents.ChatChannelEmptied,
  ];

  /** The drawer also tells the hidden window when to come back. */
  protected override onLoad(): void {
    whileAlive(
      this,
      onEvent(CustomEvents.ChatDrawerMoved, (isOpen) => (this.node.active = !isOpen)),
    );
  }

  /** A message keeps its row as it moves up, so that only a new one is set and painted. */
  protected override refresh(): void {
    const { rows } = this;
    const latest = MIXED.flatMap((channel) => ModelMgr.MainChatModel.getChatMsgByChannel(channel).slice(-rows.length))
      .sort((a, b) => a.time - b.time)
      .slice(-rows.length);
    const fresh = latest.filter((message) => !rows.some((row) => row.message === message));
    for (const row of rows) {
      const message = latest.find((each) => each === row.message) ?? fresh.shift();
      row.node.active = message !== undefined;
      if (!message) continue;
      if (message !== row.message) row.setData(message);
      row.node.zIndex = latest.indexOf(message);
    }
  }
}
