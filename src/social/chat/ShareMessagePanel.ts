import { shifted, type Node } from '@/engine';
import { ShareChannel } from '@/runtime/config/ClientEnum';
import { ChatChannelType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { popUpAt } from '@/ui/PointPopup';
import { Overlay, type ShareMessagePanelData } from '@/ui/tips/Overlay';
import { UIManager } from '@/ui/UIManager';
import type { ShareData } from './messages';

const CHAT_CHANNELS = {
  [ShareChannel.WORLD]: ChatChannelType.WORLD,
  [ShareChannel.FORTRESS]: ChatChannelType.FORTRESS,
  [ShareChannel.LEGION]: ChatChannelType.LEGION,
};

/** Asks where a share is to go. It sends nothing: the share waits there over the input. */
export class ShareMessagePanel extends Overlay<ShareMessagePanelData> {
  body!: Node;
  readonly keys = new Map<ShareChannel, Node>();
  private share: ShareData | null = null;

  show({ Data, WorldPosition, ShowList = [] }: ShareMessagePanelData): void {
    this.share = Data;
    for (const [channel, key] of this.keys) key.active = ShowList.length === 0 || ShowList.includes(channel);
    popUpAt(this.node, this.body, WorldPosition && shifted(WorldPosition, { x: 0, y: -this.body.height / 2 }));
  }

  shareIn(channel: ShareChannel): void {
    const ShareData = this.share;
    this.hide();
    if (!ShareData) return;
    if (channel === ShareChannel.FRIEND) UIManager.showHoverPanel(UIPanelType.FriendPanel, ShareData);
    else EventMgr.emit(CustomEvents.ShareGameMessage, { ShareData, Channel: CHAT_CHANNELS[channel] });
  }
}
