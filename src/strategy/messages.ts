import type { EventState, EventTargetRewardState } from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';

/** Where an event's record lies. */
interface EventPlace {
  phaseId: number;
  eventId: number;
}

export interface StrategyTarget {
  targetId: number;
  value: number;
  /** The goal; -1 for a target that shows no numbers. */
  configValue: number;
}

export interface EventCommonInfo extends EventPlace {
  state: EventState;
  /** In milliseconds; 0 for an event without a countdown. */
  endTime: number;
  targets: StrategyTarget[];
}

/** By box id: the pass levels that it has paid. Any level means that a legion's box is taken. */
export type BoxesTaken = Record<number, number[]>;

/** An event that has opened, as one player sees it. */
export interface StrategyEventInfo extends EventCommonInfo {
  /** On the scale up to `EventContributionMax`. */
  contribution: number;
  contributionReward: BoxesTaken;
  targetRewardState: EventTargetRewardState;
}

export interface StrategyPhaseInfo {
  phaseId: number;
  events: Record<number, StrategyEventInfo>;
  closed?: boolean;
}

/** Of an event that is just beginning, what there is none of yet may be missing. */
export type SentEvent = Sent<
  StrategyEventInfo,
  'endTime' | 'targets' | 'contribution' | 'contributionReward' | 'targetRewardState'
>;
export type SentPhase = Omit<StrategyPhaseInfo, 'events'> & { events?: Record<number, SentEvent> };

type TargetRewardChange = EventPlace & Pick<StrategyEventInfo, 'targetRewardState'>;

declare module '@/player/messages' {
  interface PlayerData {
    /** By phase id. */
    strategyInfos?: Record<number, SentPhase>;
    /** The pass levels, less 1, whose back rewards were taken. */
    redDotHide?: number[];
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    StrategyTakeTargetReward: { request: { value: number }; reply: TargetRewardChange };
    StrategyTakeContributionReward: { request: { eventId: number; boxId: number }; reply: undefined };
    StrategyPushEventReward: { push: (EventPlace & Pick<StrategyEventInfo, 'contributionReward'>)[] };
    StrategyPushContributionChange: { push: EventPlace & Pick<StrategyEventInfo, 'contribution'> };
    StrategyPushEventCommonInfo: { push: EventCommonInfo };
    StrategypushEventTargetRewardState: { push: TargetRewardChange };
    StrategyPushStrategyClose: { push: { value: number } };
    /** It goes before the push of an event in a new phase. */
    StrategyPushStrategyInfo: { push: SentPhase };
    StrategyPushEventOpen: { push: SentEvent };
    GetUnReceivePassLevelReward: { request: { value: number }; reply: undefined };
  }
}
