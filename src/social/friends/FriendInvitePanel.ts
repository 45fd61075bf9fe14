/*
 * Lists the pending requests for friendship and passes the player's answers on. `askServer` asks
 * for the list, and the reply comes back as an event that fills it. A tap on an answer does not
 * touch the rows: they leave when the event for that answer arrives, by uid for a single one and
 * all together for the rest.
 */
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onAnyEvent, onEvent } from '@/runtime/wiring';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { FriendAskInfo } from './messages';

const model = () => ModelMgr.FriendModel;

/** The requests for friendship, to be answered one by one or all at once. */
export class FriendInvitePanel extends UIPanelBase {
  list!: ShortScrollContent<FriendAskInfo>;

  protected override readonly wiring = [
    onEvent(CustomEvents.FriendGetAskList, (requests) => this.showRequests(requests)),
    onEvent(CustomEvents.FriendAgree, (uid) => this.drop(uid)),
    onEvent(CustomEvents.FriendRefuse, (uid) => this.drop(uid)),
    onAnyEvent([CustomEvents.FriendAgreeAll, CustomEvents.FriendRefuseAll], () => this.showRequests([])),
  ];

  private requests: readonly FriendAskInfo[] = [];

  protected override askServer(): void {
    model().onReqMsgFriendGetAskList();
  }

  onBtnEventAllRefuse(): void {
    // Once the list is empty, a further tap sends nothing.
    if (this.requests.length > 0) model().onReqMsgFriendRefuseAll();
  }

  onBtnEventAllAgree(): void {
    if (this.requests.length > 0) model().onReqMsgFriendAgreeAll();
  }

  private drop(uid: number): void {
    this.showRequests(this.requests.filter(({ basicInfo }) => basicInfo.uid !== uid));
  }

  private showRequests(requests: readonly FriendAskInfo[]): void {
    this.requests = requests;
    this.list.fill(requests);
  }
}
