import { Component } from '@/engine';
import { ChatChannelType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onAnyEvent, onEvent, whileAlive, whileEnabled } from '@/runtime/wiring';
import { CHANNELS } from '@/social/chat/rules/talk';
import type { MiniChatWindowItem } from './MiniChatWindowItem';

const MIXED = CHANNELS.filter((channel) => channel !== ChatChannelType.SYSTEM);

/** The newest messages of all channels in which players talk. It gives way to the open drawer. */
export class MiniChatWindowCtrl extends Component {
  readonly rows: MiniChatWindowItem[] = [];

  /** A message keeps its row as it moves up, so that only a new one is set and painted. */
  refresh(): void {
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

  protected override onLoad(): void {
    const { PushMainChatMsg, GetMainChatHistoryList, ChatChannelEmptied } = CustomEvents;
    whileAlive(
      this,
      onEvent(CustomEvents.ChatDrawerMoved, (isOpen) => (this.node.active = !isOpen)),
    );
    whileEnabled(
      this,
      onAnyEvent([PushMainChatMsg, GetMainChatHistoryList, ChatChannelEmptied], () => this.refresh()),
    );
  }

  protected override onEnable(): void {
    this.refresh();
  }
}
