/*
 * Keeps the contact groups in step with the server and answers questions about them. Server
 * messages come in through `wiring`, where a handler updates the groups and returns what the
 * paired event carries. The request methods only send; the groups change when an answer or a push
 * arrives. New role data empties the groups and asks for them again, while the drafts and the
 * picked contact stay. Handlers that may change the unread total end in `recount`, on which the
 * home screen's red point is refreshed.
 */
import { FriendType, RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { ask, askOnce } from '@/runtime/net/askOnce';
import type { ServerBody } from '@/runtime/net/Messages';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { sumOf } from '@/runtime/rules/lists';
import type { Some } from '@/runtime/rules/records';
import { showTip } from '@/runtime/text';
import { nothing, onEvent, onRoute } from '@/runtime/wiring';
import { Draft } from '@/social/chat/input/Draft';
import type { ShareData, TalkContent, TalkKind } from '@/social/chat/messages';
import { unpack } from '@/social/chat/unpack';
import { homeRedPoint } from '@/ui/home/HomePlaces';
import { UIManager } from '@/ui/UIManager';
import { ContactGroup, uidOf, type Contact } from './ContactGroup';
import { FriendText } from './FriendText';
import type {
  FriendAskInfo,
  FriendInfo,
  FriendSearchInfo,
  FriendStatus,
  PackedPrivateMsg,
  SentFriend,
} from './messages';

declare module '@/runtime/Models' {
  interface Models {
    FriendModel: FriendModel;
  }
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The uid of the contact to pick, or a share to send to one. */
    [UIPanelType.FriendPanel]: number | ShareData | undefined;
  }
}

declare module '@/runtime/config/CustomEvents' {
  /** A number is the other's uid. */
  interface Events {
    SelectedFriendItem: number;
    FriendAddFriend: number;
    FriendRemoveFriend: number;
    FriendSearchFriend: FriendSearchInfo[];
    FriendAgree: number;
    FriendRefuse: number;
    FriendGetAskList: FriendAskInfo[];
    FriendPushRemoveFriend: number;
    FriendPushAddMessage: number;
    FriendAddCommon: number;
    GotoFriendChat: number;
  }
}

const { FRIEND, COMMON, BLACK } = FriendType;

/**
 * Groups are mutable, so a fresh start needs new instances and not a shared constant.
 */
const emptyGroups = (): Record<FriendType, ContactGroup> => ({
  [FRIEND]: new ContactGroup(FRIEND),
  [COMMON]: new ContactGroup(COMMON),
  [BLACK]: new ContactGroup(BLACK),
});

const theUid = ({ value }: { value: number }) => value;
/**
 * Carries no number: it only says that the total may have changed, and `waitingCount` adds it up
 * anew.
 */
const recount = () => EventMgr.emit(CustomEvents.RefreshFriendRedPoint);

/** The player's contacts in their three groups, each with all that the two have written to each other. */
export class FriendModel implements IModel {
  /**
   * A handler runs before its event goes out, since its result is the payload, so listeners find
   * the groups already updated. The answers about agreeing, refusing, removing and barring only
   * pass the news on; contacts enter and leave the groups through the push routes.
   */
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, () => this.startAfresh()),
    onEvent(CustomEvents.ChangeRedDot, ({ redDotType, redDots }) => {
      // Of the single red dots only the one for friendship requests is part of the total; a change
      // that carries `redDots` is counted afresh in any case.
      if (redDots || redDotType === RedDotType.ASK_FRIEND) recount();
    }),
    onRoute(RoutoType.FriendGetFriendInfo, (lists) => this.takeContacts(lists), CustomEvents.FriendGetFriendInfo),
    onRoute(RoutoType.FriendSearchFriend, ({ list = [] }) => list, CustomEvents.FriendSearchFriend),
    onRoute(RoutoType.FriendAddFriend, () => showTip(FriendText.RequestSent)),
    onRoute(RoutoType.FriendAddFriend, theUid, CustomEvents.FriendAddFriend),
    onRoute(RoutoType.FriendGetAskList, ({ list = [] }) => list, CustomEvents.FriendGetAskList),
    onRoute(RoutoType.FriendAgree, theUid, CustomEvents.FriendAgree),
    onRoute(RoutoType.FriendRefuse, theUid, CustomEvents.FriendRefuse),
    onRoute(RoutoType.FriendAgreeAll, nothing, CustomEvents.FriendAgreeAll),
    onRoute(RoutoType.FriendRefuseAll, nothing, CustomEvents.FriendRefuseAll),
    onRoute(RoutoType.FriendRemoveFriend, theUid, CustomEvents.FriendRemoveFriend),
    onRoute(RoutoType.FriendAddBlack, nothing, CustomEvents.FriendAddBlack),
    onRoute(RoutoType.FriendRemoveBlack, nothing, CustomEvents.FriendRemoveBlack),
    onRoute(RoutoType.FriendAddCommon, ({ value }) => this.onCommonAdded(value), CustomEvents.FriendAddCommon),
    onRoute(RoutoType.FriendChat, nothing, CustomEvents.FriendChat),
    onRoute(RoutoType.FriendReadMsg, ({ value }) => this.markRead(value), CustomEvents.FriendReadMsg),
    onRoute(
      RoutoType.FriendPushAddFriend,
      ({ friendType, friendInfo }) => this.add(friendType, friendInfo),
      CustomEvents.FriendPushAddFriend,
    ),
    onRoute(
      RoutoType.FriendPushRemoveFriend,
      ({ friendType, friendId }) => this.remove(friendType, friendId),
      CustomEvents.FriendPushRemoveFriend,
    ),
    onRoute(
      RoutoType.FriendPushAddMessage,
      ({ type, msgInfo }) => this.takeMessage(type, msgInfo),
      CustomEvents.FriendPushAddMessage,
    ),
    onRoute(
      RoutoType.FriendPushFriendStatus,
      ({ friendType, friendInfo }) => this.takeStatus(friendType, friendInfo),
      CustomEvents.FriendPushFriendStatus,
    ),
    onRoute(RoutoType.PushFriendHelpCount, (counts) => this.takeHelpCounts(counts)),
    homeRedPoint('FriendRedPoint', () => this.waitingCount, CustomEvents.RefreshFriendRedPoint),
  ];

  private groups = emptyGroups();
  private picked: Contact | null = null;
  /**
   * Waits for the answer to a request for a common contact. There is room for one, so a later
   * `gotoChatPanel` replaces or clears it.
   */
  private onceCommon: ((uid: number) => void) | null = null;
  /**
   * Kept by uid outside the groups, so what was typed outlives a reload of the contacts.
   */
  private readonly drafts: Some<number, Draft> = {};

  /** Friends, common contacts, black list. */
  get TotalFriendData(): ContactGroup[] {
    // Integer-like keys are listed in ascending order, whatever their order in `emptyGroups`.
    return Object.values(this.groups);
  }

  /** The contact who was picked last, even if he has left the lists since. */
  get PickFriendData(): Contact | null {
    return this.picked;
  }

  getFriendListByType(type: FriendType): Contact[] {
    // The array is a copy, so a caller may sort or cut it without disturbing the group; the
    // contacts in it are the shared ones.
    return [...this.groups[type].contacts];
  }

  getFriendData(type: FriendType, uid: number): Contact | undefined {
    return this.groups[type].find(uid);
  }

  getFriendDataByUID(uid: number): Contact | undefined {
    return this.contacts.find((contact) => uidOf(contact) === uid);
  }

  /** -1 for a stranger. */
  checkFriendFrom(uid: number): FriendType | -1 {
    return this.getFriendDataByUID(uid)?.FriendType ?? -1;
  }

  /** Unread messages, and requests for friendship. */
  checkFriendRedPoint(): { Friend: number; Invite: number } {
    return {
      Friend: sumOf(this.TotalFriendData, (group) => group.RedPointNum),
      Invite: ModelMgr.RedPointModel.getServerRedDotCount(RedDotType.ASK_FRIEND),
    };
  }

  /** The friends who can still support an exploration, the lowest hangar first. */
  getCanHelpMemberList(): FriendInfo[] {
    // `!(count <= 0)` also keeps a friend whose count is undefined, which `count > 0` would drop:
    // of 2, 0 and undefined, only the 0 goes. `map` and `filter` return new arrays, so the sort
    // leaves the group's own order alone.
    return this.groups[FRIEND].contacts
      .map(({ ServerData }) => ServerData)
      .filter(({ droneCanHelpCount }) => !(droneCanHelpCount <= 0))
      .sort((a, b) => a.exploreFacilityLevel - b.exploreFacilityLevel);
  }

  setFriendTitleOpen(type: FriendType, open: boolean): void {
    this.groups[type].IsOpen = open;
  }

  /** Marks the contact alone, and opens his group. */
  setFriendItemPick(uid: number): Contact | undefined {
    // Anything that cannot be a uid is turned away before a mark is touched. A valid uid that is
    // in no group does clear every mark, but leaves `picked` as it was.
    if (!Number.isInteger(uid) || uid <= 0) return undefined;
    for (const contact of this.contacts) contact.IsSelected = uidOf(contact) === uid;
    const contact = this.getFriendDataByUID(uid);
    if (!contact) return undefined;
    this.setFriendTitleOpen(contact.FriendType, true);
    return (this.picked = contact);
  }

  /** Leads to the private chat. A stranger is made a common contact first; `callback` then takes over. */
  gotoChatPanel(uid: number, callback = (stranger: number) => this.showChat(stranger)): void {
    const group = this.checkFriendFrom(uid);
    // A barred contact is treated like a stranger here, so a request to make him a common contact
    // goes out.
    const isKnown = group === FRIEND || group === COMMON;
    // Stored before the request is sent, so that the answer finds it. Going to a known contact
    // clears it, so a late answer about an earlier stranger cannot pull the player out of the chat
    // he has chosen since.
    this.onceCommon = isKnown ? null : callback;
    if (isKnown) this.showChat(uid);
    else this.onReqMsgFriendAddCommon(uid);
  }

  /**
   * The answer replaces all three groups, so asking again lists nobody twice.
   */
  onReqMsgFriendGetFriendInfo(): void {
    NetworkMgr.SendSocketMsg(RoutoType.FriendGetFriendInfo);
  }

  onReqMsgFriendSearchFriend(text: string): void {
    NetworkMgr.SendSocketMsg(RoutoType.FriendSearchFriend, { value: text });
  }

  onReqMsgFriendAddFriend(uid: number): void {
    askOnce(RoutoType.FriendAddFriend, { value: uid });
  }

  onReqMsgFriendGetAskList(): void {
    NetworkMgr.SendSocketMsg(RoutoType.FriendGetAskList);
  }

  /**
   * The answer itself only reports the uid; the new friend joins the group when the push reaches
   * `add`.
   */
  onReqMsgFriendAgree(uid: number): void {
    askOnce(RoutoType.FriendAgree, { value: uid });
  }

  onReqMsgFriendRefuse(uid: number): void {
    askOnce(RoutoType.FriendRefuse, { value: uid });
  }

  onReqMsgFriendAgreeAll(): void {
    askOnce(RoutoType.FriendAgreeAll, undefined);
  }

  onReqMsgFriendRefuseAll(): void {
    askOnce(RoutoType.FriendRefuseAll, undefined);
  }

  onReqMsgFriendRemoveFriend(uid: number): void {
    askOnce(RoutoType.FriendRemoveFriend, { value: uid });
  }

  onReqMsgFriendAddBlack(uid: number): void {
    askOnce(RoutoType.FriendAddBlack, { value: uid });
  }

  onReqMsgFriendRemoveBlack(uid: number): void {
    askOnce(RoutoType.FriendRemoveBlack, { value: uid });
  }

  onReqMsgFriendAddCommon(uid: number): void {
    askOnce(RoutoType.FriendAddCommon, { value: uid });
  }

  draftFor(uid: number): Draft {
    // The draft is made at first need, and every later call for this uid gets the same one.
    return (this.drafts[uid] ??= new Draft());
  }

  /** What is written to him leaves with it. Tells whether it went out. */
  onReqMsgFriendChat(toUid: number, msgType: TalkKind, content: TalkContent): boolean {
    const body = { toUid, msgType, content: JSON.stringify(content) };
    // Sending goes through the recipient's own draft, which supplies the `onEnd` that the request
    // is given; other drafts are not involved.
    return this.draftFor(toUid).send((onEnd) => ask(RoutoType.FriendChat, body, { onEnd }));
  }

  onReqMsgFriendReadMsg(uid: number): void {
    NetworkMgr.SendSocketMsg(RoutoType.FriendReadMsg, { value: uid });
  }

  /**
   * The array is built anew at each read, but it holds the real contacts, so marks set on them
   * last.
   */
  private get contacts(): Contact[] {
    return this.TotalFriendData.flatMap(({ contacts }) => contacts);
  }

  private get waitingCount(): number {
    // With 2 unread messages and 3 requests the red point shows 5.
    const { Friend, Invite } = this.checkFriendRedPoint();
    return Friend + Invite;
  }

  private startAfresh(): void {
    // The old contacts go at once, without waiting for the answer. Contacts fetched earlier belong
    // to the old groups and get no more updates, so they have to be looked up again.
    this.groups = emptyGroups();
    this.onReqMsgFriendGetFriendInfo();
  }

  /**
   * A list may be missing from the answer: `replace` then takes it as empty and clears that group.
   */
  private takeContacts({ friendList, commonList, blackList }: ServerBody<typeof RoutoType.FriendGetFriendInfo>): void {
    this.groups[FRIEND].replace(friendList);
    this.groups[COMMON].replace(commonList);
    this.groups[BLACK].replace(blackList);
    recount();
  }

  private add(type: FriendType, record: SentFriend): void {
    // A uid that is already in any of the groups is not added again, and its record, messages and
    // count stay as they are. To move somebody between groups, his removal must therefore come
    // before the add.
    if (!this.getFriendDataByUID(record.basicInfo.uid)) this.groups[type].add(record);
    recount();
  }

  /**
   * Unread messages leave the total together with their contact, hence the recount. The uid is
   * returned as the event's payload.
   */
  private remove(type: FriendType, uid: number): number {
    this.groups[type].remove(uid);
    recount();
    return uid;
  }

  /** The player's own messages count as unread too, until the panel has shown them. Returns the other's uid. */
  private takeMessage(type: FriendType, message: PackedPrivateMsg): number {
    // For a player with uid 7, a message from 7 to 9 and one from 9 to 7 both give 9.
    const uid = message.fromUid === ModelMgr.PlayerModel.getBasicInfo().uid ? message.toUid : message.fromUid;
    const record = this.getFriendData(type, uid)?.ServerData;
    // A message for somebody who is not in the given group is not stored, yet his uid still goes
    // out with the event.
    if (record) {
      record.list.push(...unpack([message]));
      record.red++;
    }
    recount();
    return uid;
  }

  /**
   * Runs on the server's answer and not when the request is sent, so the count stands until then.
   * The answer names no group, so all are searched.
   */
  private markRead(uid: number): void {
    const contact = this.getFriendDataByUID(uid);
    if (contact) contact.ServerData.red = 0;
    recount();
  }

  private takeStatus(type: FriendType, { basicInfo, online, lastTime }: FriendStatus): void {
    const contact = this.getFriendData(type, basicInfo.uid);
    // Only these three fields are taken over, so messages, unread count and mark survive a change
    // of status.
    if (contact) Object.assign(contact.ServerData, { basicInfo, online, lastTime });
    // `online` may have just changed, and the group keeps the online first.
    this.groups[type].sort();
  }

  private takeHelpCounts(counts: Record<number, number>): void {
    for (const [uid, count] of Object.entries(counts)) {
      // Object keys are strings while `find` compares with `===`, so without `Number` no friend
      // would match. Counts for people who are not friends are passed over.
      const friend = this.getFriendData(FRIEND, Number(uid));
      if (friend) friend.ServerData.droneCanHelpCount = count;
    }
  }

  private onCommonAdded(uid: number): number {
    const callback = this.onceCommon;
    // Cleared before the call, because the callback may go on to another stranger and store a new
    // one, which clearing afterwards would wipe out.
    this.onceCommon = null;
    callback?.(uid);
    return uid;
  }

  /** A panel that is open already takes no argument, so it is told whom to pick. */
  private showChat(uid: number): void {
    if (UIManager.getHoverPanelIsInList(UIPanelType.FriendPanel)) EventMgr.emit(CustomEvents.GotoFriendChat, uid);
    else UIManager.showHoverPanel(UIPanelType.FriendPanel, uid);
  }
}
