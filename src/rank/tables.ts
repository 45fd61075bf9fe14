export interface MilitaryRankRow {
  id: number;
  /** A text id. */
  rankName: number;
  /** Picture ids of frames in the atlas `MilitaryRank`. */
  rankIcon: number;
  rankSmallIcon: number;
  /** The exploit that brings the next rank. */
  militaryExploitNum: number;
  dailyReduce: number;
  appraiseId: string[];
  /** A `RankBonus` → its size, such as "2" or "3%". */
  property: Record<string, string>;
  /** The drop in the rank's supply box. */
  dailyRewardBox: number;
  /** Picture ids of frames in the atlas `HeadFrame`. */
  headBg: number;
  headBorder: number;
}

export interface AppraiseRow {
  appraiseId: number;
  /** The picture id of a frame in the atlas `HeroHead`. */
  head: number;
  /** A caption: its title says who speaks. */
  text: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    militaryRankCfg: MilitaryRankRow;
    appraiseCfg: AppraiseRow;
  }
}
