/*
 * Draws one contact of the friend list with head, name, badges, status and unread count. `setData`
 * takes it all from the contact and remembers him for the two taps: one on the row announces his
 * uid as an event, the other opens a popup about him. Nothing here changes the contact, so a new
 * mark or count shows when `setData` runs again.
 */
import { Component, prefab, type Label, type Node, type RichText } from '@/engine';
import { FriendListTmepType } from '@/runtime/config/ClientEnum';
import { FriendType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { WHITE } from '@/runtime/looks';
import { caption } from '@/runtime/text';
import { BadgesView, type Badges } from '@/social/chat/talk/Badges';
import { Caption, ListRow, Pressable, RedPointView, RichBody, Row, SignButton, type RedPoint } from '@/ui/kit';
import { convertToCommonFrameString, PlayerHead, type CommonHead } from '@/ui/player';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { uidOf, type Contact, type LiaisonData } from './ContactGroup';
import { FriendText } from './FriendText';

const ONLINE_COLOUR = '#42fa90';

/** A contact in the list. */
class FriendListItem extends Component {
  ground!: ListRow;
  head!: CommonHead;
  nameText!: RichText;
  badges!: Badges;
  status!: Label;
  redPoint!: RedPoint;
  btnMore!: Node;
  /**
   * Null until the first contact has been drawn; until then both handlers do nothing.
   */
  private contact: Contact | null = null;

  setData(contact: LiaisonData): void {
    // The list's data mixes titles with contacts. This check narrows the type so that `ServerData`
    // can be read, and a title leaves the row as it was.
    if (contact.Type !== FriendListTmepType.Friend) return;
    const { basicInfo, online, red } = contact.ServerData;
    const { name, headId, militaryRank, legionCodeName } = basicInfo;
    this.contact = contact;
    // The index is fixed at 0, so the ground differs between contacts only by `chosen`.
    this.ground.draw(0, { chosen: contact.IsSelected });
    this.head.load({ HeadID: headId, MilitaryRankID: militaryRank });
    this.nameText.text = convertToCommonFrameString(name, legionCodeName);
    this.badges.show(basicInfo);
    this.status.text = caption(online ? UIText.Online : FriendText.Offline);
    this.status.color = online ? ONLINE_COLOUR : WHITE;
    // Whether a barred contact is online is not shown. The flag is set both ways, so a row that
    // passes from a barred contact to a friend shows its status again.
    this.status.node.active = contact.FriendType !== FriendType.BLACK;
    this.redPoint.count = red;
  }

  onBtnEventSelected(): void {
    if (this.contact) EventMgr.emit(CustomEvents.SelectedFriendItem, uidOf(this.contact));
  }

  onBtnEventMore(): void {
    if (!this.contact) return;
    const PlayerInfo = this.contact.ServerData.basicInfo;
    UIManager.CommonTipsManager.showInteractivePanel({ PlayerInfo, WorldPosition: this.btnMore.toWorld() });
  }
}

export const friendListItemPrefab = prefab(FriendListItem, (row) => (
  <Pressable left={0} right={0} height={84} onClick={() => row.onBtnEventSelected()}>
    <ListRow ref={(ground) => (row.ground = ground)} fill />
    <PlayerHead ref={(head) => (row.head = head)} width={61} height={64} left={14}>
      <RedPointView ref={(point) => (row.redPoint = point)} />
    </PlayerHead>
    <RichBody ref={(text) => (row.nameText = text)} maxWidth={256} overflow="shrink" left={88} top={12} height={28} />
    <Row left={88} bottom={12} height={26}>
      <BadgesView ref={(badges) => (row.badges = badges)} />
      <Caption ref={(label) => (row.status = label)} />
    </Row>
    <SignButton
      ref={(button) => (row.btnMore = button.node)}
      name="BtnMore"
      sign="more"
      tone="soft"
      right={0}
      sound={EffectType.None}
      onClick={() => row.onBtnEventMore()}
    />
  </Pressable>
));
