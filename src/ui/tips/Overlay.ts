import type { Point } from '@/engine';
import type { PlayerBrief } from '@/player/messages';
import type { ShareChannel } from '@/runtime/config/ClientEnum';
import type { ShareData } from '@/social/chat/messages';
import { UIPanelBase } from '@/ui/UIPanelBase';

export interface ShareMessagePanelData {
  Data: ShareData;
  /** The popup hangs from it. By default it stands in the middle of the screen. */
  WorldPosition?: Point;
  /** All four, if it is missing or empty. */
  ShowList?: readonly ShareChannel[];
}

export interface InteractivePanelData {
  PlayerInfo: PlayerBrief;
  /** What was tapped: the popup stands to its right. By default it stands in the middle of the screen. */
  WorldPosition?: Point;
}

/** A feature's window above all panels. It is made once, hidden, and shows itself on request. */
export abstract class Overlay<Data = void> extends UIPanelBase {
  abstract show(data: Data): void;

  hide(): void {
    this.node.active = false;
  }
}
