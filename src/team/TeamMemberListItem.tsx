/*
 * Draws one seat of a team's queue and turns the leader's clicks on it into requests. The prefab
 * at the end builds the row and hands its parts to the component, `setData` fills them and keeps
 * the member, and the button handlers act on that kept member. A click doesn't redraw anything
 * here: it goes to `TeamModel`, which sends it, and the row changes when `setData` is called
 * again.
 */
import { Component, prefab, type Label, type Node, type Sprite } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, levelText } from '@/runtime/text';
import { setHeroIconAddress } from '@/ui/hero';
import { Caption, InlineFlag, ListRow, Name, Row, SignButton } from '@/ui/kit';
import { ActorHead } from '@/ui/player';
import { UIText } from '@/ui/UIText';
import type { TeamMemberInfo } from './messages';
import { TeamText } from './TeamText';

export interface TeamMemberItemData {
  ServerData: TeamMemberInfo;
  IsCaptain: boolean;
  IsMyTeam: boolean;
}

/** A place in the team's queue: a member, or nobody yet. */
class TeamMemberListItem extends Component {
  /**
   * The refs of the prefab fill these parts, so `setData` needs a row that has been instantiated.
   */
  ground!: ListRow;
  place!: Label;
  freeSeat!: Node;
  taken!: Node;
  ImgHead!: Sprite;
  ImgCaptain!: Node;
  LabName!: Label;
  LabLevel!: Label;
  BtnKickOut!: Node;
  BtnMoveUp!: Node;
  BtnMoveDown!: Node;
  private member: TeamMemberInfo | null = null;

  setData(seat: TeamMemberItemData | null, index: number): void {
    const member = (this.member = seat?.ServerData ?? null);
    this.node.dataId = member?.uid ?? null;
    const own = member !== null && ModelMgr.PlayerModel.isMe(member.uid);
    this.ground.draw(index, { own });
    // Positions count from 0 and are shown from 1, so position 2 reads "3". A free seat has no
    // position and falls back on its index in the list.
    this.place.text = String((member?.position ?? index) + 1);
    this.freeSeat.active = member === null;
    this.taken.active = member !== null;
    // A free seat keeps the texts of its last member, which stay unseen because `taken` is off.
    if (!seat || !member) return;

    setHeroIconAddress(member.headId, this.ImgHead);
    this.ImgCaptain.active = seat.IsCaptain;
    this.LabName.text = member.name;
    this.LabLevel.text = levelText(member.level);

    const { isLeader, MyTeamInfo } = ModelMgr.TeamModel;
    const commands = seat.IsMyTeam && isLeader;
    // The leader can move himself but not kick himself out.
    this.BtnKickOut.active = commands && !own;
    this.BtnMoveUp.active = commands && member.position > 0;
    // With 3 members, position 1 may go down (2 < 3) and position 2 may not (3 < 3).
    this.BtnMoveDown.active = commands && member.position + 1 < (MyTeamInfo?.memberList.length ?? 0);
  }

  onBtnEventKickOut(): void {
    if (this.member && ModelMgr.TeamModel.MyTeamInfo) ModelMgr.TeamModel.onReqMsgWarRoomKickMember(this.member.uid);
  }

  /**
   * -1 moves the member towards the front, 1 towards the back. The ends of the queue aren't
   * checked here; `setData` hides the button that would pass them.
   */
  onBtnEventMove(by: 1 | -1): void {
    const team = ModelMgr.TeamModel.MyTeamInfo;
    if (!this.member || !team) return;
    ModelMgr.TeamModel.onReqMsgWarRoomChangeMemberPosition(team.teamId, this.member.uid, this.member.position + by);
  }
}

/**
 * Shared by the three buttons. The kick button sets its own `size` after the spread, so 28
 * replaces 36 there while the width stays 56.
 */
const KEY = { size: 36, width: 56 };

export const teamMemberListItemPrefab = prefab(TeamMemberListItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} height={66}>
    <Name ref={(label) => (item.place = label)} tone="muted" bold left={16} />
    <Caption ref={(label) => (item.freeSeat = label.node)} text={caption(TeamText.FreeSeat)} left={48} />
    <node ref={(part) => (item.taken = part)} fill>
      <ActorHead ref={(head) => (item.ImgHead = head)} left={48} />
      <Name ref={(label) => (item.LabName = label)} left={116} y={14} maxWidth={184} overflow="shrink" />
      <Row left={116} y={-15} height={28}>
        <Caption ref={(label) => (item.LabLevel = label)} tone="soft" />
        <InlineFlag ref={(mark) => (item.ImgCaptain = mark.node)} kind="dark" text={caption(UIText.Captain)} />
      </Row>
      <SignButton
        ref={(key) => (item.BtnMoveUp = key.node)}
        name="BtnMoveUp"
        sign="down"
        {...KEY}
        right={120}
        scaleY={-1}
        onClick={() => item.onBtnEventMove(-1)}
      />
      <SignButton
        ref={(key) => (item.BtnMoveDown = key.node)}
        name="BtnMoveDown"
        sign="down"
        {...KEY}
        right={64}
        onClick={() => item.onBtnEventMove(1)}
      />
      <SignButton
        ref={(key) => (item.BtnKickOut = key.node)}
        name="BtnKickOut"
        sign="close"
        tone="enemy"
        {...KEY}
        size={28}
        right={4}
        onClick={() => item.onBtnEventKickOut()}
      />
    </node>
  </ListRow>
));
