/*
 * Keeps the player's dungeon records and derives from them which dungeons are open, passed or used
 * up. Records enter through role data and pushes and are held by Road; refresh then copies Road's
 * results into the DungeonData objects that callers hold. Any change to the records needs a
 * refresh before State and FightCount agree with Road again. The news list is separate: an answer
 * replaces it, and a push adds to its end.
 */
import type { TeamBattleRecord } from '@/battle/team/messages';
import type { Markup } from '@/engine';
import { DungeonStateType } from '@/runtime/config/ClientEnum';
import { UnlockConditionType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import type { IModel } from '@/runtime/Models';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { listOf, mapOf } from '@/runtime/rules/bodies';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { playTeamBattle } from '@/runtime/scenes/playBattle';
import { caption, richCaption, showTip } from '@/runtime/text';
import { onAnyEvent, onEvent, onRoute } from '@/runtime/wiring';
import { checkUnlockByUnlockID } from '@/ui/tools/unlocks';
import { UIText } from '@/ui/UIText';
import type { DungeonHistoryInfo, DungeonStateInfo, DungeonTrackInfo, SentDungeon, SentHistory } from './messages';
import { Road, type DungeonProgress, type Refusal } from './rules/Road';
import type { DungeonRow } from './tables';
import { WarRoomText } from './WarRoomText';

declare module '@/runtime/Models' {
  interface Models {
    WarRoomModel: WarRoomModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    PushActorDungeonChange: DungeonStateInfo;
    GetDungeonHistorys: { historys: DungeonHistoryInfo[] };
    DungeonTrackList: { trackList: DungeonTrackInfo[] };
    PushDungeonTrack: DungeonTrackInfo;
  }
}

/** A dungeon's row with what the player has made of it. It stays the same object for the whole run. */
export interface DungeonData {
  /**
   * The row's cost is replaced by its first parsed item, undefined if parsing yields none.
   */
  readonly Config: Readonly<Omit<DungeonRow, 'cost'> & { cost: CommonGoodsInfo | undefined }>;
  State: DungeonStateType;
  readonly FightCount: { cur: number; readonly max: number };
}

/**
 * State and cur are placeholders until the first refresh fills them from Road.
 */
const dungeonDataOf = (row: DungeonRow): DungeonData => ({
  Config: { ...row, cost: paresGameGoods(row.cost)[0] },
  State: DungeonStateType.None,
  FightCount: { cur: 0, max: row.num },
});

/**
 * Fields absent from the message get their defaults, and those sent win because the spread comes
 * last. Without this, an unfinished dungeon could lack pass altogether.
 */
const wholeRecord = (record: SentDungeon): DungeonStateInfo => ({ pass: false, closeTime: 0, ...record });
const wholeHistory = (victory: SentHistory): DungeonHistoryInfo => ({
  first: false,
  ...victory,
  actors: listOf(victory.actors),
});

/**
 * Gives the caption id of the tip. Undefined means the refusal has no text to show, not that the
 * fight is allowed.
 */
function refusalTextOf(refusal: Refusal): number | undefined {
  if (refusal.reason === 'condition') return ResTableMgr.row(ResTableNames.unlockCfg, refusal.unlockId)?.text;
  return refusal.reason === 'usedUp' ? UIText.NoFightsLeft : undefined;
}

/** The player's road through the dungeons, and the news of everybody's. */
export class WarRoomModel implements IModel {
  /**
   * The handlers touch the fields below only when they run, so it does no harm that wiring is
   * initialized first. Where a route also names an event, its listeners get what the handler
   * returns, which is why the news handlers hand their message back.
   */
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ dungeons = {} }) => this.refresh(mapOf(dungeons, wholeRecord))),
    // The chapters' gates open with the storyline, whose model gets the player data after this one.
    onAnyEvent(
      [CustomEvents.RoleDataTaken, CustomEvents.StrategyPushStrategyInfo, CustomEvents.StrategyPushEventOpen],
      () => this.refresh(),
    ),
    onRoute(RoutoType.PushDungeonChange, (record) => this.storeRecord(record), CustomEvents.PushActorDungeonChange),
    onRoute(RoutoType.PushDungeonCount, (counts) => this.storeCounts(counts), CustomEvents.PushDungeonCount),
    onRoute(
      RoutoType.DungeonHistorys,
      ({ historys }) => ({ historys: historys.map(wholeHistory) }),
      CustomEvents.GetDungeonHistorys,
    ),
    onRoute(
      RoutoType.DungeonTrackList,
      (body) => {
        this.news = body.trackList;
        return body;
      },
      CustomEvents.DungeonTrackList,
    ),
    onRoute(
      RoutoType.PushDungeonTrack,
      (entry) => {
        this.news.push(entry);
        return entry;
      },
      CustomEvents.PushDungeonTrack,
    ),
    onRoute(RoutoType.pushDungeonTeamBattleReport, (record) => this.startTeamBattle(record)),
  ];

  /** Whether the latest changed record moved the progress into another chapter. The screen that shows it resets it. */
  IsNewChapter = false;
  /** Whether the latest changed record moved the progress. The screen that shows it resets it. */
  IsNewDungeon = false;
  /** Set by whoever starts a fight. */
  LastBattleDungeonID = 0;
  private news: DungeonTrackInfo[] = [];
  /**
   * Built once from the table and changed in place from then on, so a screen may keep a
   * DungeonData and read its current state later.
   */
  private readonly dungeons = new Map(
    ResTableMgr.rows(ResTableNames.dungeonCfg).map((row) => [row.dungeonId, dungeonDataOf(row)]),
  );
  /**
   * Road gets the unlock test as a function, so each refresh can find a gate open that was shut
   * before.
   */
  private readonly road = new Road(ResTableMgr.tables.dungeonCfg, ResTableMgr.tables.chapterCfg, checkUnlockByUnlockID);

  /**
   * Gives the dungeons a state before any role data has arrived: 101 is then unlocked and 102
   * locked.
   */
  onInit(): void {
    this.refresh();
  }

  /** Oldest first. */
  get WarRoomRecordData(): readonly DungeonTrackInfo[] {
    return this.news;
  }

  getDungeonProgress(): Readonly<DungeonProgress> {
    return this.road.progress;
  }

  getDungeonDataByDungeonID(dungeonId: number): Readonly<DungeonData> | undefined {
    return this.dungeons.get(dungeonId);
  }

  /**
   * Undefined for a dungeon without a record. The object is the stored one, and a later count push
   * changes its battleCount.
   */
  getServerDataByDungeonID(dungeonId: number): Readonly<DungeonStateInfo> | undefined {
    return this.road.records[dungeonId];
  }

  /** By dungeon id, ascending. */
  getDungeonDatasOfChapter(chapter: number): Map<number, Readonly<DungeonData>> {
    // Nothing is sorted here: filtering keeps the order of the dungeonCfg rows, and the ascending
    // ids depend on that.
    return new Map([...this.dungeons].filter(([, { Config }]) => Config.chapter === chapter));
  }

  isCompleteDungeon(dungeonId: number): boolean {
    return this.road.isPassed(dungeonId);
  }

  /** Stamina is not tested: the server's refusal offers to buy some. */
  checkAllowFightByDungeonID(dungeonId: number, showTips = true): boolean {
    const refusal = this.road.refusal(dungeonId);
    const text = refusal && refusalTextOf(refusal);
    if (text && showTips) showTip(text);
    return !refusal;
  }

  getChapterLockTips(chapter: number): Markup {
    const condition = ResTableMgr.row(ResTableNames.unlockCfg, this.road.unmetCondition(chapter));
    // An event is named only if the unmet condition is of the STRATEGY_CLOSED type and its first
    // parameter finds a row. In every other case, including no condition row, event is falsy and
    // the general text is used.
    const event =
      condition?.unlockCondition === UnlockConditionType.STRATEGY_CLOSED &&
      ResTableMgr.row(ResTableNames.strategyEventCfg, condition.parameter[0]);
    return event
      ? richCaption(WarRoomText.ChapterOpensWithEvent, caption(event.eventName))
      : richCaption(WarRoomText.ChapterClosed);
  }

  showChapterLockTips(chapter: number): void {
    EventMgr.emit(CustomEvents.ShowSystemTips, this.getChapterLockTips(chapter));
  }

  onReqMsgDungeonHistorys(dungeonId: number): void {
    NetworkMgr.SendSocketMsg(RoutoType.DungeonHistorys, { value: dungeonId });
  }

  onReqMsgDungeonTrackList(): void {
    NetworkMgr.SendSocketMsg(RoutoType.DungeonTrackList);
  }

  /**
   * Stores one changed record and works out whether it moved the progress. Both marks are
   * overwritten each time, so a record that moves nothing clears a mark left by an earlier one.
   */
  private storeRecord(changed: SentDungeon): DungeonStateInfo {
    // Must be read before refresh, and must keep its old values through it, or the comparisons
    // below would find no change.
    const before = this.road.progress;
    // The record goes into Road's own collection, which the refresh without arguments then reads
    // again.
    const record = (this.road.records[changed.dungeonId] = wholeRecord(changed));
    this.refresh();
    this.IsNewChapter = this.road.progress.Chapter !== before.Chapter;
    this.IsNewDungeon = this.road.progress.Dungeon !== before.Dungeon;
    return record;
  }

  /**
   * Updates the counts of dungeons that already have a record. Others are skipped: {103: 5}
   * creates nothing for an unfought 103. Passing and progress marks are left alone.
   */
  private storeCounts(counts: Record<number, number>): void {
    for (const [dungeonId, count] of Object.entries(counts)) {
      const record = this.road.records[Number(dungeonId)];
      if (record) record.battleCount = count;
    }
    this.refresh();
  }

  /**
   * Without an argument it evaluates the present records again, which is enough when just a gate
   * or a count has changed.
   */
  private refresh(records = this.road.records): void {
    // Has to come before the loop, since stateOf and fightCount answer from what Road has just
    // taken in.
    this.road.follow(records);
    for (const [dungeonId, dungeon] of this.dungeons) {
      dungeon.State = this.road.stateOf(dungeonId);
      dungeon.FightCount.cur = this.road.fightCount(dungeonId);
    }
  }

  /**
   * The start is announced before the scene is opened. The record is passed on without a playback
   * flag, so it runs as a live battle.
   */
  private startTeamBattle(data: TeamBattleRecord): void {
    EventMgr.emit(CustomEvents.StartTeamBattle);
    playTeamBattle(data);
  }
}
