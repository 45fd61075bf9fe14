/*
 * Keeps the phases and events that the server has told of, and works out which rewards still wait
 * for the player. Data comes in only through the wiring: the role data replaces everything, pushes
 * then add phases and events or change their fields. The getters join these records with the event
 * and reward tables each time they are called, so no derived result can grow stale. Requests go
 * out through askOnce and leave the records alone.
 */
import { PassCheckLevel } from '@/runtime/config/ClientEnum';
import {
  EventContributionType,
  EventState,
  EventTargetRewardState,
  FunctionUnlockType,
} from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import type { ServerBody } from '@/runtime/net/Messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { groupBy, type Frozen } from '@/runtime/rules/records';
import { nothing, onAnyEvent, onEvent, onRoute } from '@/runtime/wiring';
import { homeRedPoint, homeSlot } from '@/ui/home/HomePlaces';
import type { SentEvent, SentPhase, StrategyEventInfo, StrategyPhaseInfo } from './messages';
import { dropsLeft, levelsLeft } from './rules/boxes';
import type { ContributionRewardRow, StrategyEventRow } from './tables';

/**
 * Type declarations only: they add the model and its events to registries that are declared
 * elsewhere.
 */
declare module '@/runtime/Models' {
  interface Models {
    StrategyModel: StrategyModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    StrategySelectedStageTab: number;
    StrategySelectedEventTab: number;
    StrategyTakeTargetReward: ServerBody<typeof RoutoType.StrategyTakeTargetReward>;
  }
}

/** An event that has opened, with its row and the boxes that the contribution has reached. */
interface OpenedEvent {
  info: StrategyEventInfo;
  row: Frozen<StrategyEventRow>;
  boxes: readonly Frozen<ContributionRewardRow>[];
}

/**
 * The two ids that find an event; a change must bring both, while its other fields are optional.
 */
type Place = Pick<StrategyEventInfo, 'phaseId' | 'eventId'>;

const { Normal, Super } = PassCheckLevel;

/** How the frames of the contribution bar end. */
function lookOf(type: EventContributionType, passLevel: number): string {
  // The legion's look does not depend on the pass level; among the others, every level but Normal
  // and Super shares one ending.
  if (type === EventContributionType.LEGION) return '01';
  return passLevel === Normal || passLevel === Super ? `0${passLevel}` : '04';
}

/**
 * If two records have the same id, the later one stays.
 */
const byId = <T>(records: readonly T[], idOf: (record: T) => number): Record<number, T> =>
  Object.fromEntries(records.map((record) => [idOf(record), record]));

/**
 * Fills in what the server leaves out, so readers need no checks for absent fields. The sent event
 * is spread last and wins over the defaults.
 */
const wholeEvent = (event: SentEvent): StrategyEventInfo => ({
  endTime: 0,
  targets: [],
  contribution: 0,
  contributionReward: {},
  targetRewardState: EventTargetRewardState.NONE,
  ...event,
});

/**
 * Keys the events by their own eventId, whatever keys they were sent under.
 */
const wholePhase = (phase: SentPhase): StrategyPhaseInfo => ({
  ...phase,
  events: byId(Object.values(phase.events ?? {}).map(wholeEvent), ({ eventId }) => eventId),
});

/**
 * The 0 covers an empty or absent record, for which Math.max alone would give -Infinity.
 */
const lastKey = (records: object = {}): number => Math.max(0, ...Object.keys(records).map(Number));

/** Pushes that change some fields of an event. */
const CHANGES = [
  'StrategyPushContributionChange',
  'StrategyPushEventCommonInfo',
  'StrategypushEventTargetRewardState',
] as const;

/** The storyline that the whole server plays, with the player's own part in it. */
export class StrategyModel implements IModel {
  /**
   * The handlers use this.phases when they run, not when they are wired. The field is initialised
   * further down, so none may run during construction, or its result would be overwritten.
   */
  readonly wiring = [
    onEvent(
      CustomEvents.GetRoleData,
      ({ strategyInfos = {} }) =>
        void (this.phases = byId(Object.values(strategyInfos).map(wholePhase), ({ phaseId }) => phaseId)),
    ),
    onRoute(
      RoutoType.StrategyTakeTargetReward,
      (change) => {
        this.change(change);
        // Handed back as well as applied, since the event is declared above with this body as its
        // payload.
        return change;
      },
      CustomEvents.StrategyTakeTargetReward,
    ),
    ...CHANGES.map((name) => onRoute(RoutoType[name], (change) => this.change(change), CustomEvents[name])),
    onRoute(RoutoType.StrategyTakeContributionReward, nothing, CustomEvents.StrategyTakeContributionReward),
    onRoute(
      RoutoType.StrategyPushEventReward,
      (changes) => changes.forEach((change) => this.change(change)),
      CustomEvents.StrategyPushEventReward,
    ),
    onRoute(
      RoutoType.StrategyPushStrategyClose,
      ({ value: phaseId }) => {
        const phase = this.phases[phaseId];
        // A close for an unknown phase is ignored; a known one stays in the record, only marked.
        if (phase) phase.closed = true;
      },
      CustomEvents.StrategyPushStrategyClose,
    ),
    onRoute(
      RoutoType.StrategyPushStrategyInfo,
      (phase) => void (this.phases[phase.phaseId] = wholePhase(phase)),
      CustomEvents.StrategyPushStrategyInfo,
    ),
    onRoute(
      RoutoType.StrategyPushEventOpen,
      (event) => {
        const phase = this.phases[event.phaseId];
        // The phase must have arrived first, or the event is dropped. An event that is already
        // known is replaced whole, not merged.
        if (phase) phase.events[event.eventId] = wholeEvent(event);
      },
      CustomEvents.StrategyPushEventOpen,
    ),
    onAnyEvent(
      [
        CustomEvents.StrategyTakeTargetReward,
        CustomEvents.StrategyPushEventReward,
        ...CHANGES.map((name) => CustomEvents[name]),
      ],
      () => EventMgr.emit(CustomEvents.StrategyRefreshRedPoint),
    ),
    homeSlot('StrategyUI', 'UI/MainScene/Strategy/StrategyUI'),
    homeRedPoint(
      'StrategyRedPoint',
      () => this.getTotalRedPoint(),
      CustomEvents.StrategyRefreshRedPoint,
      CustomEvents.PushPassLevelChange,
    ),
  ];

  private phases: Record<number, StrategyPhaseInfo> = {};
  /**
   * Grouped once, when the model is made.
   */
  private readonly boxes = groupBy(ResTableMgr.rows(ResTableNames.contributionRewardCfg), (row) => row.rewardGroup);

  get StrategyData(): Readonly<Record<number, StrategyPhaseInfo>> {
    return this.phases;
  }

  getEventData(phaseId: number, eventId: number): StrategyEventInfo | undefined {
    return this.phases[phaseId]?.events[eventId];
  }

  /** By phase and event id, ascending. */
  getAllUnlockEvents(): StrategyEventInfo[] {
    // JavaScript lists whole-number keys in ascending order, so no sort is needed.
    return Object.values(this.phases).flatMap(({ events }) => Object.values(events));
  }

  /** The largest phase that has opened; 0 before the first. */
  getNowStageID(): number {
    return lastKey(this.phases);
  }

  /** The largest event that has opened in the phase, be it over or not; 0 without one. */
  getNowEventID(phaseId: number): number {
    return lastKey(this.phases[phaseId]?.events);
  }

  /** The running event of the phase, or its last. In the last phase that need not be the one with the largest id. */
  getNewsOf(phaseId: number): StrategyEventInfo | undefined {
    // If several events run at once, the one with the smallest id is found first.
    const events = Object.values(this.phases[phaseId]?.events ?? {});
    return (
      events.find(({ state }) => state === EventState.ON_GOING) ??
      this.getEventData(phaseId, this.getNowEventID(phaseId))
    );
  }

  getRewardGroupByKey(rewardGroup: number): readonly Frozen<ContributionRewardRow>[] {
    // An unknown group gives an empty list, which callers can filter without a check.
    return this.boxes.get(rewardGroup) ?? [];
  }

  /** Event id → the drop of its target reward, where that waits to be taken. */
  getAllUnGetCommonRewards(): Map<number, number> {
    const waiting = this.openedEvents().filter(
      ({ info }) => info.targetRewardState === EventTargetRewardState.UNRECEIVED,
    );
    return new Map(waiting.map(({ info, row }) => [info.eventId, row.rewardTarget]));
  }

  /** Event id → the drops that its boxes still hold for the player. */
  getAllUnGetAddedRewards(): Map<number, number[]> {
    const passLevel = ModelMgr.PlayerModel.getPlayerPassLevel();
    const drops = this.openedEvents().map(({ info, boxes }): [number, number[]] => [
      info.eventId,
      boxes.flatMap((box) => dropsLeft(box, info.contributionReward[box.boxId], passLevel)),
    ]);
    // Events with nothing left are removed, because the red point counts the entries of this map.
    return new Map(drops.filter(([, left]) => left.length > 0));
  }

  /** What earlier boxes hold for one pass level, whichever the player has. */
  getUnGetRewardsByPassCheckLv(passLevel: number): number[] {
    // Takes the level as an argument, so a caller can ask about a pass that the player does not
    // have.
    return this.openedEvents().flatMap(({ info, boxes }) =>
      boxes
        .filter((box) => levelsLeft(box, info.contributionReward[box.boxId], passLevel).includes(passLevel))
        .map((box) => Number(box.personalReward[passLevel])),
    );
  }

  /** An event counts once for its target reward, and once for all its boxes. */
  getTotalRedPoint(): number {
    if (!ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.STRATEGY)) return 0;
    // An event with its target reward waiting and three boxes unopened adds 2, not 4.
    return this.getAllUnGetCommonRewards().size + this.getAllUnGetAddedRewards().size;
  }

  getIconByContributionType(type: EventContributionType, passLevel: number): string {
    return type === EventContributionType.LEGION
      ? 'Common_Strategy_icon_juntuan'
      : `Common_icon_tongxingzheng0${passLevel}`;
  }

  getFlagByContributionType(type: EventContributionType, passLevel: number): string {
    return `Strategy_ui_jindutiao_jiantou${lookOf(type, passLevel)}`;
  }

  getProgressBarByContributionType(type: EventContributionType, passLevel: number): string {
    return `Strategy_ui_jindutiao${lookOf(type, passLevel)}`;
  }

  getProgressBgByContributionType(type: EventContributionType, passLevel: number): string {
    return `Strategy_ui_jindutiao_di${lookOf(type, passLevel)}`;
  }

  onReqMsgStrategyTakeTargetReward(eventId: number): void {
    askOnce(RoutoType.StrategyTakeTargetReward, { value: eventId });
  }

  onReqMsgStrategyTakeContributionReward(eventId: number, boxId: number): void {
    // The answer's route does not write to the records here; a taken box shows once a push brings
    // a new contributionReward.
    askOnce(RoutoType.StrategyTakeContributionReward, { eventId, boxId });
  }

  /**
   * Changes the event in place, so whoever holds the object sees the new values. The merge is
   * shallow: a sent contributionReward replaces the whole old one. Changes to unknown events are
   * dropped.
   */
  private change({ phaseId, eventId, ...fields }: Place & Partial<StrategyEventInfo>): void {
    const event = this.getEventData(phaseId, eventId);
    if (event) Object.assign(event, fields);
  }

  private openedEvents(): OpenedEvent[] {
    return this.getAllUnlockEvents().flatMap((info) => {
      const row = ResTableMgr.row(ResTableNames.strategyEventCfg, info.eventId);
      // An event without a row in the table is left out, and so adds no rewards and no red point.
      if (!row) return [];
      // Reaching the point exactly is enough: a contribution of 60 includes a box at 60.
      // ContributionBar draws its locks by the same bound.
      const boxes = this.getRewardGroupByKey(row.rewardGroup).filter(({ openPoint }) => openPoint <= info.contribution);
      return [{ info, row, boxes }];
    });
  }
}
