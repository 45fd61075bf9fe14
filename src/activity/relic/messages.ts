import type { BattleReward } from '@/battle/messages';

export interface ExpeditionRound {
  /** An `expeditionEventCfg` id. */
  eventId: number;
  /** What the cards have added to the event's own gain or loss, or taken from it. */
  starChanged: number;
  /** The stars held afterwards. */
  star: number;
  rewards: BattleReward[];
}

export interface ExpeditionReport {
  rounds: ExpeditionRound[];
}
