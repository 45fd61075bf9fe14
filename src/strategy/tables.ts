import type { CountGoal } from '@/player/goals';
import type { EventContributionType } from '@/runtime/config/CommonEnum';

export interface StrategyPhaseRow {
  phaseId: number;
  phaseName: number;
  /** The picture id of a frame in the atlas `Strategy`. */
  bg: number;
  /** The event that must be over before the phase opens; for the server alone. */
  preEvent: number;
}

/** An event of the storyline that the whole server plays. Fields without a comment are text ids. */
export interface StrategyEventRow {
  eventId: number;
  phaseId: number;
  eventName: number;
  /** The news while it runs, once it is won, and once it is lost. */
  preDescribe: number;
  endDescribe: number;
  failDescribe: number;
  /** A picture id. */
  image: number;
  /** By target id. */
  targetDescribe: Record<number, number>;
  /** A drop id. */
  rewardTarget: number;
  /** What the event opens. */
  funcitonDescribe: number;
  contributionType: EventContributionType;
  groupDescribe: number;
  /** The group of its boxes in `contributionRewardCfg`. */
  rewardGroup: number;
  /** 1 for the last event of its phase. */
  endEvent: 0 | 1;

  // For the server alone.
  /** The event that must be over, and the dungeon that a person must have won, before it opens; 0 for none. */
  preParameter: [eventId: number, dungeonId: number];
  /** In seconds. */
  time: number;
  /** The dungeon whose first victory by a person decides the event; 0 for none. */
  endParameter: number;
  /** By target id, what all commanders have to do together. */
  target: Record<number, CountGoal>;
  /** By target id, how much of it fills a contribution bar by itself. */
  contribution: Record<number, number>;
  /** The pass experience that comes with the target reward. */
  passExp: number;
}

export interface ContributionRewardRow {
  boxId: number;
  rewardGroup: number;
  /** The contribution that opens it. */
  openPoint: number;
  /** Pass level → drop id; empty for a legion's box. */
  personalReward: Record<number, string>;
  /** A drop id; 0 for a personal box. */
  legionReward: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    strategyPhaseCfg: StrategyPhaseRow;
    strategyEventCfg: StrategyEventRow;
    contributionRewardCfg: ContributionRewardRow;
  }
}
