/*
 * Holds the player's state in the relic exploration and turns server messages into events. The
 * wiring says for each route what happens to the state before its event goes out. The onReqMsg
 * methods only send and change nothing; the answers come in through the wiring. A full info
 * message replaces the content object, while the others change parts of it in place, so readers
 * should fetch it through SubModelData each time and not keep it.
 */
import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import type { SentContent } from '@/activity/messages';
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';
import { CustomEvents as E } from '@/runtime/config/CustomEvents';
import { ask, askOnce } from '@/runtime/net/askOnce';
import { RoutoType as R } from '@/runtime/net/RoutoType';
import { nothing, onRoute, passOn } from '@/runtime/wiring';
import type {
  ExpeditionInfo,
  ExpeditionMemberInfo,
  ExpeditionReport,
  ExpeditionTeamInfo,
  ExpeditionTeamPage,
  SentTeam,
} from './messages';

declare module '@/runtime/Models' {
  interface Models {
    ActivityRelicExplorationModel: ActivityRelicExplorationModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    ExpeditionRefreshCard: number;
    ExpeditionListTeams: ExpeditionTeamPage;
    ExpeditionCreateTeam: undefined;
    ExpeditionJoinTeam: undefined;
    ExpeditionExitTeam: undefined;
    ExpeditionKickMember: undefined;
    ExpeditionStartBattle: undefined;
    ExpeditionPushJoinTeam: undefined;
    ExpeditionPushExitTeam: undefined;
    ExpeditionPushKickOff: undefined;
    ExpeditionPushTeamDestroy: undefined;
    ExpeditionPushExploreReport: ExpeditionReport;
    ExpeditionPushExploreCount: undefined;
    ExpeditionPushExpeditionInfo: undefined;
  }
}

/**
 * Fills in what a message leaves out, so that memberInfos is a list even for an empty team. The
 * sent values are spread last and win over the blanks. Each call makes a new list, so no two teams
 * share one.
 */
const wholeTeam = (team: SentTeam = {}): ExpeditionTeamInfo => ({
  teamId: 0,
  leaderUid: 0,
  memberMax: 0,
  memberInfos: [],
  ...team,
});

/** The player's card, his team and his explorations. There is only one such activity. */
export class ActivityRelicExplorationModel extends IActitvitySubModel<ActivityAchievementType.EXPEDITION> {
  readonly activityAchievementType = ActivityAchievementType.EXPEDITION;
  /**
   * A function, so that each use gets a new object. The handlers write into the content, and a
   * shared blank would carry those changes along.
   */
  protected readonly blank = (): ExpeditionInfo => ({
    cardId: 0,
    teamInfo: wholeTeam(),
    expeditionCount: 0,
    expeditionMaxCount: 0,
  });

  /**
   * What a handler returns has to fit its event's type in Events. The card's route therefore
   * returns the id it has just stored, while the count's route discards the number with void. The
   * list of teams is passed on without being stored, and a missing list becomes an empty one. The
   * routes with nothing leave the state alone and only raise their event.
   */
  override readonly wiring = [
    onRoute(R.ExpeditionRefreshCard, ({ value }) => (this.content.cardId = value), E.ExpeditionRefreshCard),
    onRoute(R.ExpeditionListTeams, ({ page, list = [] }) => ({ page, list }), E.ExpeditionListTeams),
    onRoute(R.ExpeditionCreateTeam, (team) => this.hold(team), E.ExpeditionCreateTeam),
    onRoute(R.ExpeditionJoinTeam, (team) => this.hold(team), E.ExpeditionJoinTeam),
    onRoute(R.ExpeditionExitTeam, (team) => this.hold(team), E.ExpeditionExitTeam),
    onRoute(R.ExpeditionKickMember, nothing, E.ExpeditionKickMember),
    onRoute(R.ExpeditionStartBattle, nothing, E.ExpeditionStartBattle),
    onRoute(R.ExpeditionPushJoinTeam, (members) => this.holdMembers(members), E.ExpeditionPushJoinTeam),
    onRoute(R.ExpeditionPushExitTeam, (members) => this.holdMembers(members), E.ExpeditionPushExitTeam),
    onRoute(R.ExpeditionPushKickOff, (team) => this.hold(team), E.ExpeditionPushKickOff),
    onRoute(R.ExpeditionPushTeamDestroy, (team) => this.hold(team), E.ExpeditionPushTeamDestroy),
    onRoute(R.ExpeditionPushExploreReport, passOn, E.ExpeditionPushExploreReport),
    onRoute(
      R.ExpeditionPushExploreCount,
      ({ value }) => void (this.content.expeditionCount = value),
      E.ExpeditionPushExploreCount,
    ),
    onRoute(
      R.ExpeditionPushExpeditionInfo,
      (content) => this.addActivityContent(content),
      E.ExpeditionPushExpeditionInfo,
    ),
  ];

  /**
   * Has to stand below blank, since fields are set from top to bottom. The wiring above may
   * mention it all the same, because its handlers read it only when a message arrives.
   */
  private content = this.blank();

  override get SubModelData(): ExpeditionInfo {
    return this.content;
  }

  override addActivityContent(content: SentContent<ActivityAchievementType.EXPEDITION>): void {
    // teamInfo is written after the spread, so the team filled up by wholeTeam wins over the one
    // in the completed content.
    this.content = { ...this.complete(content), teamInfo: wholeTeam(content.teamInfo) };
  }

  onReqMsgExpeditionRefreshCard(): void {
    askOnce(R.ExpeditionRefreshCard, undefined);
  }

  /** Without a page it is the first. */
  onReqMsgExpeditionListTeams(page?: number): void {
    ask(R.ExpeditionListTeams, { value: page });
  }

  onReqMsgExpeditionCreateTeam(): void {
    askOnce(R.ExpeditionCreateTeam, undefined);
  }

  onReqMsgExpeditionJoinTeam(teamId: number): void {
    askOnce(R.ExpeditionJoinTeam, { value: teamId });
  }

  onReqMsgExpeditionExitTeam(): void {
    askOnce(R.ExpeditionExitTeam, undefined);
  }

  onReqMsgExpeditionKickMember(uid: number): void {
    askOnce(R.ExpeditionKickMember, { value: uid });
  }

  onReqMsgExpeditionStartBattle(): void {
    askOnce(R.ExpeditionStartBattle, undefined, { alone: true });
  }

  /**
   * Nothing of the old team is kept. Without a team in the message the blank one takes its place,
   * with teamId 0 and no members.
   */
  private hold(team?: SentTeam): void {
    this.content.teamInfo = wholeTeam(team);
  }

  /**
   * Replaces the members and leaves id, leader and size of the team as they are. The message must
   * therefore bring the whole list, not just who came or went.
   */
  private holdMembers(members: ExpeditionMemberInfo[]): void {
    this.content.teamInfo.memberInfos = members;
  }
}
