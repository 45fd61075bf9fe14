import type { Label, Node, ToggleGroup } from '@/engine';
import type { PlayerBrief } from '@/player/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { caption } from '@/runtime/text';
import type { ShortScrollContent } from '@/ui/list';
import { friends, legionMates } from '@/ui/player';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { ReceiverRow } from './CollectWordReceiverItem';
import { WordText } from './WordText';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    /** Nobody, where the choice was confirmed without one. */
    CollectWordSelectedReceiver: PlayerBrief | null;
  }
}

const TABS = [
  { playersOf: legionMates, emptyText: WordText.NoMates },
  { playersOf: friends, emptyText: WordText.NoFriends },
] as const;

/** Chooses who gets a word. */
export class CollectWordReceiverPanel extends UIPanelBase {
  tabKeys!: ToggleGroup;
  list!: ShortScrollContent<ReceiverRow>;
  emptyHint!: Node;
  emptyText!: Label;
  private tab = 0;
  private chosen: PlayerBrief | null = null;

  protected override onShow(): void {
    this.tabKeys.selectedIndex = this.tab;
  }

  /** The choice ends with its tab. */
  switchTab(tab: number): void {
    this.tab = tab;
    this.choose(null);
  }

  protected override refresh(): void {
    const { playersOf, emptyText } = TABS[this.tab] ?? TABS[0];
    const onTap = (player: PlayerBrief) => this.choose(player);
    const players = playersOf();
    this.list.fill(players.map((PlayerInfo) => ({ PlayerInfo, Selected: PlayerInfo.uid === this.chosen?.uid, onTap })));
    this.emptyHint.active = players.length === 0;
    this.emptyText.text = caption(emptyText);
  }

  onBtnEventConfirm(): void {
    this.close();
    EventMgr.emit(CustomEvents.CollectWordSelectedReceiver, this.chosen);
  }

  private choose(player: PlayerBrief | null): void {
    this.chosen = player;
    this.refresh();
  }
}
