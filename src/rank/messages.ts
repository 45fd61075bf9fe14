import type { SupplyType } from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';

export interface Supply {
  type: SupplyType;
  militaryRank: number;
  /** It has been claimed. */
  reward: boolean;
}

export interface MilitaryRankData {
  militaryRankId: number;
  /** A promotion that the player has not seen yet. */
  ifNew: boolean;
  supplies: Supply[];
  /** The score of the exploit box, and its stages that were taken. */
  monsterBattleExploit: number;
  rewardBattleExploit: number[];
}

/** `ifNew` and `reward` may be missing while they are not so. */
export type SentRankData = Sent<Omit<MilitaryRankData, 'supplies'>, 'ifNew'> & { supplies: Sent<Supply, 'reward'>[] };

declare module '@/player/messages' {
  interface PlayerData {
    militaryRankInfo: SentRankData;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    TakeSupply: { request: Omit<Supply, 'reward'>; reply: Supply };
    /** The reply is the new `ifNew`. */
    SetMilitaryRankUpgradeRead: { request: { value: boolean }; reply: { value: boolean } };
    TakeMonsterExploitReward: { request: object; reply: Pick<MilitaryRankData, 'rewardBattleExploit'> };
    PushMilitaryRankInfo: { push: SentRankData };
    PushMonsterExploit: { push: { value: number } };
  }
}
