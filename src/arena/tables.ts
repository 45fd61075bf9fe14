export interface ArenaRow {
  titleId: number;
  /** Text ids of the title's name and of its level within that name, which the last title lacks. */
  titleName: number;
  titleUnderName: number;
  /** The clip of its badge. */
  animationName: string;
  /** Its star slots, which the next title asks for. */
  nextTitleStar: number;
  /** The title with which its holder begins the next season. */
  nextSeasonTitle: number;
  /** A drop id, or 0. */
  titleReward: number;
  /** A frame of the atlas `arena`. */
  titleIcon: string;
}

export interface RankingRewardRow {
  rankingId: number;
  /** The first and the last place of the bracket. */
  startRanking: number;
  destinationRanking: number;
  /** A drop id. */
  rankingReward: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    arenaCfg: ArenaRow;
    rankingRewardCfg: RankingRewardRow;
  }
}
