/*
 * Holds the state of the personal tournament and carries the player's requests to the server.
 * Replies and pushes with the tournament's info are completed, kept in personalCompetitionData and
 * announced, so that views read the state from here. Reports, the table of the strongest and
 * battle records are not kept: they go straight out as events. Applying and supporting go through
 * askOnce, while the plain queries are sent each time they are called.
 */
import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import type { BattleRecord } from '@/battle/messages';
import { ActivityAchievementType, TournamentStageType, TournamentTimeType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { askOnce } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Frozen } from '@/runtime/rules/records';
import { onRoute, passOn } from '@/runtime/wiring';
import type { TournamentInfo, TournamentReportInfo, TournamentState, TournamentStrongerInfo } from './messages';
import type { TournamentSupportRow } from './tables';

declare module '@/runtime/Models' {
  interface Models {
    ActivityPersonalCompetitionModel: ActivityPersonalCompetitionModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    TournamentReports: { list: TournamentReportInfo[] };
    GotTournamentStrongerList: TournamentStrongerInfo[];
    GotTournamentBattleReport: BattleRecord;
  }
}

/** The personal tournament, as the server last told of it. */
export class ActivityPersonalCompetitionModel extends IActitvitySubModel<ActivityAchievementType.TOURNAMENT> {
  readonly activityAchievementType = ActivityAchievementType.TOURNAMENT;
  /**
   * Stage NONE and group 0 describe a tournament that has not opened and a player who has not
   * applied.
   */
  protected readonly blank = (): TournamentState => ({
    stage: TournamentStageType.NONE,
    detailStage: TournamentTimeType.NONE,
    endTime: 0,
    groupId: 0,
    videoId: 0,
    list: [],
  });

  /**
   * The reply to an application holds just the group's number, so it is merged into the info at
   * hand, while the two info routes replace that info whole. A reply may leave out its list, and
   * listeners then get an empty one.
   */
  override readonly wiring = [
    onRoute(RoutoType.TournamentApply, ({ value }) => this.onApplied(value)),
    onRoute(RoutoType.GetTournamentInfo, (info) => this.republish(this.complete(info))),
    onRoute(RoutoType.PushTournamentInfo, (info) => this.republish(this.complete(info))),
    onRoute(RoutoType.TournamentReports, ({ list = [] }) => ({ list }), CustomEvents.TournamentReports),
    onRoute(RoutoType.TournamentStrongerList, ({ list = [] }) => list, CustomEvents.GotTournamentStrongerList),
    onRoute(RoutoType.PushTournamentBattleReport, passOn, CustomEvents.GotTournamentBattleReport),
  ];

  /**
   * Null while no content is known and again after its removal, so readers must allow for it.
   */
  personalCompetitionData: TournamentInfo | null = null;

  override onAddActivityContent(activityId: number): void {
    this.personalCompetitionData = this.getActivityContentByID(activityId) ?? null;
  }

  override onRemoveActivityContent(): void {
    this.personalCompetitionData = null;
  }

  isApplyed(): boolean {
    // Groups count from 1: a groupId of 3 means applied, while 0 or no info at all means not.
    return (this.personalCompetitionData?.groupId ?? 0) > 0;
  }

  /** What the nth support of a fighter costs; nothing past the last. */
  getSupportCfg(supportId: number): Frozen<TournamentSupportRow> | undefined {
    return ResTableMgr.row(ResTableNames.tournamentSupportCfg, supportId);
  }

  override isShowRedPointByID(): number {
    // The point shows while applications are open and the player has no group. Without info the
    // stage is undefined, which gives 0.
    return this.personalCompetitionData?.stage === TournamentStageType.APPLY && !this.isApplyed() ? 1 : 0;
  }

  reqTournamentApply(): void {
    askOnce(RoutoType.TournamentApply, {});
  }

  reqGetTournamentReports(type: TournamentStageType, uid: number): void {
    // The reply brings a bare list without the type or the uid, so whoever listens for the event
    // must know from elsewhere what was asked.
    NetworkMgr.SendSocketMsg(RoutoType.TournamentReports, { type, uid });
  }

  reqGetTournamentStrongerList(): void {
    NetworkMgr.SendSocketMsg(RoutoType.TournamentStrongerList, {});
  }

  /** Asked once: a second tap would pay the next, dearer support. */
  reqTournamentSupport(uid: number): void {
    askOnce(RoutoType.TournamentSupport, { Value: uid });
  }

  reqGetTournamentInfo(): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetTournamentInfo, {});
  }

  private onApplied(groupId: number): void {
    // Object.assign changes the held object itself, so a view that keeps a reference to it sees
    // the group too. A reply that comes when no info is held is dropped.
    if (this.personalCompetitionData) this.republish(Object.assign(this.personalCompetitionData, { groupId }));
  }

  private republish(info: TournamentInfo): void {
    // Set before the announcement, since the view's refresh reads this field.
    this.personalCompetitionData = info;
    this.announce(info.activityId);
  }
}
