import type { TournamentStageType } from '@/runtime/config/CommonEnum';
import type { GoodsTriple } from '@/runtime/rules/goods';

/** A stage. All its lengths are in milliseconds. */
export interface TournamentRow {
  tournamentId: TournamentStageType;
  maxMember: number;
  /** A bout goes over 2 × type − 1 fights at most. */
  type: number;
  /** What everybody gets who reaches it. */
  integral: GoodsTriple;
  name: number;
  /** When it begins, counted from the tournament's start. */
  timeParameter: number;
  adjustTime: number;
  prepareTime: number;
  battleTime: number;
  clearingTime: number;
  marqueeId: number;
  mailId: number;
}

/** What the nth support of a fighter costs. */
export interface TournamentSupportRow {
  supportId: number;
  cost: GoodsTriple;
}

export interface TournamentRewardsRow {
  rankingId: number;
  startRanking: number;
  destinationRanking: number;
  /** A `dropCfg` id. */
  rankingReward: number;
  rankingName: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    tournamentCfg: TournamentRow;
    tournamentSupportCfg: TournamentSupportRow;
    tournamentRewardsCfg: TournamentRewardsRow;
  }
}
