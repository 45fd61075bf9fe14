import { Component } from '@/engine';
import { ChatChannelType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onAnyEvent, whileEnabled } from '@/runtime/wiring';
import type { ChatMsgInfo } from '@/social/chat/messages';
import { CHANNELS } from '@/social/chat/rules/talk';
import type { TemplateList } from '@/ui/list';

const ROWS = 3;
const MIXED = CHANNELS.filter((channel) => channel !== ChatChannelType.SYSTEM);

/** The newest messages of all channels in which players talk. */
export class MiniChatWindowCtrl extends Component {
  list!: TemplateList<ChatMsgInfo>;

  refresh(): void {
    const latest = MIXED.flatMap((channel) => ModelMgr.MainChatModel.getChatMsgByChannel(channel).slice(-ROWS));
    this.list.fill(latest.sort((a, b) => a.time - b.time).slice(-ROWS));
  }

  protected override onLoad(): void {
    const { PushMainChatMsg, GetMainChatHistoryList, ChatChannelEmptied } = CustomEvents;
    whileEnabled(
      this,
      onAnyEvent([PushMainChatMsg, GetMainChatHistoryList, ChatChannelEmptied], () => this.refresh()),
    );
  }

  protected override onEnable(): void {
    this.refresh();
  }
}
