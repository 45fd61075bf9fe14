import type { PlayerBrief } from '@/player/messages';
import type { RankType } from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';

export interface RankInfo {
  uid: number;
  rank: number;
  legionCode: string;
  /** The commander's name, or the legion's. */
  param1: string;
  /** His level or his military rank, or the legion's level. */
  param2: number;
  /** When he reached the level, his exploit, or the name of the legion's leader. */
  param3: number | string;
  badgeId: number;
  /** On the boards of commanders. */
  basicInfo?: PlayerBrief;
}

/** A server need not tell what the board has no column for. */
export type SentRow = Sent<RankInfo, 'uid' | 'legionCode' | 'badgeId'>;

export interface RankListData {
  type: RankType;
  /** The best first. A player or legion that is not among them comes as one more row. */
  rankList: RankInfo[];
  /** 0 for a player without a legion. */
  myRank: number;
}

export type SentBoard = Omit<RankListData, 'rankList'> & { rankList?: SentRow[] };

declare module '@/runtime/net/Messages' {
  interface Messages {
    GetRankList: { request: { value: RankType }; reply: SentBoard };
    PushRankingUpdate: { push: SentBoard };
  }
}
