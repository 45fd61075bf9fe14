/*
 * Lists the teams for one target and shows the members of the selected one, with the keys that fit
 * the player's part in it. Events that change teams make the panel ask for a new list; the answer
 * goes to list(), which builds and sorts the rows, then to select(), which marks one, and to
 * refresh(), which draws the right side. The player's own team is read from the team model, which
 * also changes between two lists. Requests go out through that model, and their effects come back
 * as events.
 */
import type { Label, Node, RichText, Toggle } from '@/engine';
import { ShareChannel } from '@/runtime/config/ClientEnum';
import { ChatMsgType, TeamShareType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { richCaption, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onAnyEvent, onEvent } from '@/runtime/wiring';
import { askToConfirm } from '@/ui/dialog/confirm';
import type { Key } from '@/ui/kit';
import type { DataList, ShortScrollContent } from '@/ui/list';
import type { CountdownComponent } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { TeamInfo, TeamListPanelParam } from './messages';
import { isSameTarget } from './rules/targets';
import type { TeamListItemData } from './TeamListItem';
import type { TeamMemberItemData } from './TeamMemberListItem';
import type { TeamTarget } from './TeamTarget';
import { TeamText } from './TeamText';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.TeamListPanel]: TeamListPanelParam;
  }
}

/** After these the list on show is out of date. */
const TEAMS_CHANGE = [
  CustomEvents.WarRoomCreateTeam,
  CustomEvents.WarRoomJoin,
  CustomEvents.WarRoomExitTeam,
  CustomEvents.WarRoomDestroyTeam,
  CustomEvents.WarRoomPushDestoryTeam,
  CustomEvents.WarRoomPushTeamInfo,
  CustomEvents.WarRoomPushActorTeamInfo,
  CustomEvents.WarRoomPushMemberList,
  CustomEvents.RoleDataTaken,
];

/**
 * The channels offered for a team that only legion and friends may see.
 */
const OWN_CIRCLE = [ShareChannel.LEGION, ShareChannel.FRIEND];

const model = () => ModelMgr.TeamModel;
const leastMembers = () => Number(ResTableMgr.GetConstValueByKey('GroupBattleNumLimit'));

/**
 * A difference of 0 falls through to the next rule: own team, higher minimum level, fewer members.
 * A team from level 30 with one member thus precedes one from 30 with three, and both precede one
 * from 10.
 */
const inListOrder = (a: TeamListItemData, b: TeamListItemData) =>
  Number(b.IsMyTeam) - Number(a.IsMyTeam) ||
  b.ServerData.levelMin - a.ServerData.levelMin ||
  a.ServerData.memberList.length - b.ServerData.memberList.length;

/** The teams that gather for one target, the members of one of them, and what the player may do in his own. */
export class TeamListPanel extends UIPanelBase<TeamListPanelParam> {
  LabTitle!: Label;
  target!: TeamTarget;
  SVTeam!: ShortScrollContent<TeamListItemData>;
  NothingTips!: Node;
  rightPart!: Node;
  /**
   * Null stands for a free seat.
   */
  SVMember!: DataList<TeamMemberItemData | null>;
  RTLimitNumber!: RichText;
  BtnAuto!: Toggle;
  CountdownPart!: Node;
  countdown!: CountdownComponent;
  RTTime!: RichText;
  BtnCacnel!: Node;
  BtnCreate!: Key;
  CaptainPart!: Node;
  MemberPart!: Node;
  /**
   * The rows of the last answer. Selecting changes their IsSelected in place, and refresh() finds
   * the selected team by it.
   */
  private rows: TeamListItemData[] = [];

  /**
   * The events added here redraw from the model without asking for a new list.
   */
  protected override readonly refreshOn = [
    ...TEAMS_CHANGE,
    CustomEvents.WarRoomPushRemoveMember,
    CustomEvents.WarRoomCancelDestroy,
    CustomEvents.WarRoomPushAutoBattleStartMonitor,
    CustomEvents.WarRoomPushTeamBattleTime,
  ];

  /**
   * Connects the events with the methods that answer them, among them the two that the rows emit.
   * The start of a battle closes the panel.
   */
  protected override readonly wiring = [
    onAnyEvent(TEAMS_CHANGE, () => this.onBtnEventRefresh()),
    onEvent(CustomEvents.WarRoomTeamListInfo, ({ teamList }) => this.list(teamList)),
    onEvent(CustomEvents.SelectedFightTeamListItem, ({ ServerData }) => this.select(ServerData.teamId)),
    onEvent(CustomEvents.ClickJoinTeam, ({ ServerData }) => this.join(ServerData.teamId)),
    onEvent(CustomEvents.StartTeamBattle, () => this.close()),
  ];

  /** The player's team, if it is one for this target. */
  private get ownTeam(): TeamInfo | null {
    const team = model().MyTeamInfo;
    // A team for another target yields null, so the panel does not offer its keys here.
    return team && isSameTarget(team, this.cachedParms) ? team : null;
  }

  /**
   * Draws what depends on the target alone; the rest waits for refresh().
   */
  protected override onShow(target: TeamListPanelParam): void {
    this.LabTitle.text = model().getTeamTitleText(target);
    this.target.show(target);
    this.RTLimitNumber.text = richCaption(TeamText.AtLeast, leastMembers());
  }

  protected override askServer(): void {
    this.onBtnEventRefresh();
  }

  protected override refresh(): void {
    const { ownTeam } = this;
    // The model's isLeader may concern a team for another target, so ownTeam has to be there as
    // well.
    const isLeader = ownTeam !== null && model().isLeader;
    // An end time of 0 means that no countdown runs.
    const isCounting = ownTeam !== null && ownTeam.dissolveEndTime > 0;
    this.CaptainPart.active = isLeader;
    this.MemberPart.active = ownTeam !== null && !isLeader && !isCounting;
    this.BtnCreate.node.active = !isLeader && !isCounting;
    // Looks at whatever team the player has, also one for another target: founding is the main
    // action just for somebody without a team.
    this.BtnCreate.rank = model().MyTeamInfo ? 'quiet' : 'main';

    const selected = this.rows.find(({ IsSelected }) => IsSelected)?.ServerData;
    // If the selected row is the own team, the model's copy is drawn instead of the row's, which
    // is as old as the last list. With neither a selection nor an own team both ids are undefined,
    // and the result is still null.
    const shownOwn = selected?.teamId === ownTeam?.teamId ? ownTeam : null;
    this.drawMembers(shownOwn ?? selected, shownOwn !== null);
    this.RTLimitNumber.node.active = shownOwn !== null;
    this.BtnAuto.node.active = shownOwn !== null && !isCounting;
    this.BtnAuto.isChecked = shownOwn?.autoBattle === true;
    // Members see the state of the switch, but the leader alone can use it.
    this.BtnAuto.interactable = isLeader;
    this.BtnAuto.node.gray = !isLeader;
    this.CountdownPart.active = shownOwn !== null && isCounting;
    this.BtnCacnel.active = isLeader;
    // Called on each refresh, with 0 if there is no end time, so a countdown for a team shown
    // before does not go on.
    this.countdown.drawUntil(shownOwn?.dissolveEndTime ?? 0, (seconds) => {
      this.RTTime.text = richCaption(TeamText.BattleIn, TimeMgr.getTimedurationStr(seconds, 'mm:ss'));
    });
  }

  onBtnEventRefresh(): void {
    // The rows do not change here, but when the answer arrives as WarRoomTeamListInfo.
    model().onReqMsgWarRoomTeamListInfo(this.cachedParms);
  }

  /**
   * Without a team the create panel opens at once. A team for another target gives a tip, and one
   * for this target a question about leaving it first.
   */
  onBtnEventCreate(): void {
    const create = () => UIManager.showHoverPanel(UIPanelType.CreateTeamPanel, this.cachedParms);
    if (!model().MyTeamInfo) return create();
    if (!this.ownTeam) return showTip(TeamText.InAnotherTeam);
    askToConfirm({
      text: TeamText.AskLeave,
      onConfirm() {
        // Sent before the create panel opens, so the exit precedes any request to create that is
        // confirmed there.
        model().onReqMsgWarRoomExitTeam();
        create();
      },
    });
  }

  onBtnEventDissolution(): void {
    askToConfirm({ text: TeamText.AskDissolve, onConfirm: () => model().onReqMsgWarRoomDestroyTeam() });
  }

  onBtnEventInvite(): void {
    const team = model().MyTeamInfo;
    if (!team) return;
    // The invitation carries just the team's id. A list of channels is given for a team limited to
    // legion and friends, and otherwise left undefined.
    UIManager.CommonTipsManager.showShareMessagePanel({
      Data: { Type: ChatMsgType.TEAM_INVITE, Value: { teamId: team.teamId } },
      ShowList: team.shardType === TeamShareType.LEGION_OR_FRIEND ? OWN_CIRCLE : undefined,
    });
  }

  onBtnEventFight(): void {
    const team = model().MyTeamInfo;
    if (!team) return;
    // Checked here to spare a request: with a minimum of three, two members get the tip.
    if (team.memberList.length < leastMembers()) showTip(TeamText.TooFew);
    else model().onReqMsgWarRoomStartTeamBattle(team.teamId);
  }

  /** The mark follows the server's push, not the tap. */
  onBtnEventAuto(): void {
    model().onReqMsgWarRoomSwapAutoBattle();
    // Sets the toggle back to the model's value, as the tap may have changed it ahead of the
    // server.
    this.refresh();
  }

  /**
   * Replaces all rows and selects the first, which is the own team if it is in the list. An
   * earlier choice of the player does not survive a new answer.
   */
  private list(teams: readonly TeamInfo[]): void {
    const mine = model().MyTeamInfo;
    // HasTeam is true for a team of whatever target, which hides the join keys throughout the
    // list.
    const rowOf = (ServerData: TeamInfo) => ({
      ServerData,
      IsSelected: false,
      HasTeam: mine !== null,
      IsMyTeam: ServerData.teamId === mine?.teamId,
    });
    this.rows = teams.map(rowOf).sort(inListOrder);
    this.NothingTips.active = teams.length === 0;
    this.rightPart.active = teams.length > 0;
    // For an empty list the id is undefined; no row is marked and the member list is emptied.
    this.select(this.rows[0]?.ServerData.teamId, { toTop: true });
  }

  /**
   * Marks the rows first, since both the list and refresh() read the marks. The view goes to the
   * top for a new list, not for a tap on a row.
   */
  private select(teamId: number | undefined, { toTop = false } = {}): void {
    for (const row of this.rows) row.IsSelected = row.ServerData.teamId === teamId;
    this.SVTeam.fill(this.rows, { toTop });
    this.refresh();
  }

  /**
   * A team for another target stops the request with a tip; in other cases the server gets it.
   */
  private join(teamId: number): void {
    if (model().MyTeamInfo && !this.ownTeam) showTip(TeamText.InAnotherTeam);
    else model().onReqMsgWarRoomJoin(teamId);
  }

  private drawMembers(team: TeamInfo | undefined, IsMyTeam: boolean): void {
    // One entry for each seat and not for each member: two members in a team for six give two
    // entries and four nulls. Without a team there are no seats.
    const seats = Array.from({ length: team?.numberOfParticipantsMax ?? 0 }, (_, position) => {
      const ServerData = team?.memberList[position];
      return ServerData ? { ServerData, IsCaptain: ServerData.uid === team.leaderUid, IsMyTeam } : null;
    });
    this.SVMember.fill(seats);
  }
}
