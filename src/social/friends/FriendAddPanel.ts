/*
 * Shows the players whom a search has found. The answer arrives as an event and replaces `found`;
 * the uid of somebody who has been asked comes as another event, which changes the matching rows
 * in place before the list is refreshed. Each time the panel is shown, it goes back to its state
 * before a search.
 */
import type { Label, Node } from '@/engine';
import { SearchType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { FriendText } from './FriendText';
import type { FriendSearchInfo } from './messages';

/** Finds players by name or id, to ask them for friendship. */
export class FriendAddPanel extends UIPanelBase {
  searchTip!: Label;
  list!: ShortScrollContent<FriendSearchInfo>;
  hint!: Node;

  protected override readonly wiring = [
    onEvent(CustomEvents.FriendSearchFriend, (found) => this.showFound(found)),
    onEvent(CustomEvents.FriendAddFriend, (uid) => this.markApplied(uid)),
  ];

  private found: FriendSearchInfo[] = [];

  protected override onShow(): void {
    this.showFound(null);
  }

  /** `null` before a search. */
  showFound(found: FriendSearchInfo[] | null): void {
    this.found = found ?? [];
    this.searchTip.text = caption(FriendText.Found, this.found.length);
    // `null` hides both the list and the count, while an empty result shows the count 0 together
    // with the hint.
    this.list.node.active = this.searchTip.node.active = found !== null;
    this.hint.active = this.found.length === 0;
    this.list.fill(this.found, { toTop: true });
  }

  private markApplied(uid: number): void {
    for (const row of this.found) if (row.basicInfo.uid === uid) row.status = SearchType.APPLIED;
    this.list.refreshShowItemsData();
  }
}
