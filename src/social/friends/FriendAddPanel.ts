import type { EditBox, Label, Node } from '@/engine';
import { SearchType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { FriendText } from './FriendText';
import type { FriendSearchInfo } from './messages';

/** Finds players by name or id, to ask them for friendship. */
export class FriendAddPanel extends UIPanelBase {
  editBox!: EditBox;
  btnClean!: Node;
  searchTip!: Label;
  list!: ShortScrollContent<FriendSearchInfo>;
  hint!: Node;

  protected override readonly wiring = [
    onEvent(CustomEvents.FriendSearchFriend, (found) => this.showFound(found)),
    onEvent(CustomEvents.FriendAddFriend, (uid) => this.markApplied(uid)),
  ];

  private found: FriendSearchInfo[] = [];

  protected override onShow(): void {
    this.onBtnEventClean();
  }

  onTextChanged(): void {
    this.btnClean.active = this.editBox.text !== '';
  }

  onBtnEventClean(): void {
    this.editBox.text = '';
    this.btnClean.active = this.list.node.active = this.searchTip.node.active = false;
    this.hint.active = true;
  }

  onBtnEventSearch(): void {
    if (this.editBox.text !== '') ModelMgr.FriendModel.onReqMsgFriendSearchFriend(this.editBox.text);
  }

  private showFound(found: FriendSearchInfo[]): void {
    this.found = found;
    this.searchTip.text = caption(FriendText.Found, found.length);
    this.list.node.active = this.searchTip.node.active = true;
    this.hint.active = found.length === 0;
    this.list.fill(found, { toTop: true });
  }

  private markApplied(uid: number): void {
    for (const row of this.found) if (row.basicInfo.uid === uid) row.status = SearchType.APPLIED;
    this.list.refreshShowItemsData();
  }
}
