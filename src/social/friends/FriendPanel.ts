import type { Label, Node } from '@/engine';
import { FriendType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { PanelArg } from '@/runtime/config/PanelArgs';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { onAnyEvent, onEvent } from '@/runtime/wiring';
import type { TalkContent, TalkKind } from '@/social/chat/messages';
import type { Conversation } from '@/social/chat/talk/Conversation';
import type { RedPoint } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { uidOf, type Contact, type ContactGroup, type LiaisonData } from './ContactGroup';
import { FriendText } from './FriendText';

const model = () => ModelMgr.FriendModel;

/** The contacts in their groups, beside the private chat with one of them. */
export class FriendPanel extends UIPanelBase<PanelArg<UIPanelType.FriendPanel>> {
  contacts!: ShortScrollContent<LiaisonData>;
  requestsPoint!: RedPoint;
  talk!: Conversation;
  partnerLabel!: Label;
  tip!: Node;
  tipLabel!: Label;

  protected override readonly wiring = [
    onEvent(CustomEvents.ClickFriendListTitle, (group) => this.fold(group)),
    onEvent(CustomEvents.SelectedFriendItem, (uid) => this.onChosen(uid)),
    onEvent(CustomEvents.GotoFriendChat, (uid) => this.selectedLiaison(uid)),
    onEvent(CustomEvents.FriendGetFriendInfo, () => this.selectedLiaison(this.pickedUid || this.firstChoice())),
    onEvent(CustomEvents.FriendPushAddFriend, () => this.onRegrouped()),
    onEvent(CustomEvents.FriendPushRemoveFriend, (uid) => uid === this.pickedUid && this.refreshTalk()),
    onEvent(CustomEvents.FriendPushAddMessage, (uid) => uid === this.pickedUid && this.refreshTalk()),
    onAnyEvent([CustomEvents.RefreshFriendRedPoint, CustomEvents.FriendPushFriendStatus], () => this.refreshList()),
  ];

  /** A contact who changes the group leaves the lists for a moment, and stays picked. */
  private pickedUid = 0;

  protected override onShow(argument: PanelArg<UIPanelType.FriendPanel>): void {
    if (typeof argument === 'object') this.talk.input.attach(argument);
    this.pick(typeof argument === 'number' ? argument : this.firstChoice());
    // The list is drawn by then.
    this.scheduleOnce(() => this.scrollToPicked());
  }

  /** Whoever opened it again wants to write to somebody, or to send a share. */
  override onHoverPanelReturn(): void {
    this.onShow(this.cachedParms);
    super.onHoverPanelReturn();
  }

  protected override refresh(): void {
    this.refreshList();
    this.refreshTalk();
  }

  selectedLiaison(uid: number): void {
    this.pick(uid);
    this.refresh();
    this.scrollToPicked();
  }

  send(kind: TalkKind, content: TalkContent): boolean {
    return model().onReqMsgFriendChat(this.pickedUid, kind, content);
  }

  onBtnEventAddFriend(): void {
    UIManager.showHoverPanel(UIPanelType.FriendAddPanel);
  }

  onBtnEventInvite(): void {
    UIManager.showHoverPanel(UIPanelType.FriendInvitePanel);
  }

  private get picked(): Contact | undefined {
    return model().getFriendDataByUID(this.pickedUid);
  }

  private get rows(): LiaisonData[] {
    return model().TotalFriendData.flatMap((group) => [group, ...(group.IsOpen ? group.contacts : [])]);
  }

  /** The one picked last, or else the first who can be written to. */
  private firstChoice(): number {
    const last = model().PickFriendData;
    const [first] = [FriendType.FRIEND, FriendType.COMMON].flatMap((type) => model().getFriendListByType(type));
    const contact = (last && model().getFriendDataByUID(uidOf(last))) ?? first;
    return contact ? uidOf(contact) : 0;
  }

  /** Somebody whom no group holds leaves the former pick in place. */
  private pick(uid: number): void {
    if (model().setFriendItemPick(uid)) this.pickedUid = uid;
  }

  /** The row that was touched stays under the finger. */
  private onChosen(uid: number): void {
    this.pick(uid);
    this.refresh();
  }

  private scrollToPicked(): void {
    if (this.picked) this.contacts.showToIndex(this.rows.indexOf(this.picked));
  }

  private fold({ FriendType: type, IsOpen }: ContactGroup): void {
    model().setFriendTitleOpen(type, !IsOpen);
    this.refreshList();
  }

  private onRegrouped(): void {
    if (!this.picked?.IsSelected) this.selectedLiaison(this.picked ? this.pickedUid : this.firstChoice());
  }

  private refreshList(): void {
    this.contacts.fill(this.rows);
    this.requestsPoint.count = model().checkFriendRedPoint().Invite;
  }

  private refreshTalk(): void {
    const { picked } = this;
    const canTalk = picked !== undefined && picked.FriendType !== FriendType.BLACK;
    const hasNobody = model().TotalFriendData.every(({ TotalNum }) => TotalNum === 0);
    this.partnerLabel.text = picked?.ServerData.basicInfo.name ?? '';
    this.talk.input.writeOn(model().draftFor(this.pickedUid));
    this.talk.node.active = canTalk;
    this.tip.active = !canTalk;
    this.tipLabel.text = caption(
      picked ? FriendText.Barred : hasNobody ? FriendText.NoContacts : FriendText.NoMessages,
    );
    if (canTalk) this.showMessages(picked);
  }

  private showMessages({ ServerData: { basicInfo: other, list, red } }: Contact): void {
    const own = ModelMgr.PlayerModel.getBasicInfo();
    const spoken = list.map((message) => ({ ...message, basicInfo: message.fromUid === own.uid ? own : other }));
    this.talk.show(spoken, caption(FriendText.NoMessages));
    if (red > 0) model().onReqMsgFriendReadMsg(other.uid);
  }
}
