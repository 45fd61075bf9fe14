import type { BattleRecord } from '@/battle/messages';
import type { WinLevel } from '@/runtime/config/CommonEnum';

/** Where somebody stands on the ladder. */
export interface Standing {
  titleId: number;
  star: number;
}

export interface ArenaPlayerInfo extends Standing {
  /** The season; 0 while the arena is not open to the player. */
  arenaId: number;
  /** While a promotion's reward waits: the stars that he had in the title before. Otherwise 0. */
  prevStar: number;
  /** His place. */
  rank: number;
  /** He has been challenged since he last read the records. */
  ifNewChallenge: boolean;
  /** He has been led to the arena's lineup once. */
  ifSetArenaLineup: boolean;
}

export interface Contender extends Standing {
  headId: number;
  name: string;
  legionCode: string;
}

export interface ArenaRankRow extends Contender {
  rank: number;
}

export interface ArenaCurRankInfo {
  arenaId: number;
  actorRankInfos: ArenaRankRow[];
  /** When the challenges close; 0 for never. */
  clearTime: number;
  /** When the settlement is over and the places are paid. */
  endTime: number;
}

export interface ArenaRecord {
  attacker: Contender & { uid: number };
  defender: Contender & { uid: number };
  /** The attacker stands on the left. */
  result: WinLevel;
  videoId: number;
  time: number;
}

declare module '@/player/messages' {
  interface PlayerData {
    arenaInfo: ArenaPlayerInfo;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    GetCurrentArena: { request: undefined; reply: ArenaCurRankInfo };
    GetLastArena: { request: undefined; reply: Pick<ArenaCurRankInfo, 'actorRankInfos'> };
    ArenaChallengr: { request: undefined; reply: BattleRecord };
    /** The newest first. */
    GetChallengeHistory: { request: undefined; reply: ArenaRecord[] };
    /** The title reached → the new `prevStar`. */
    GetTitleReward: { request: { value: number }; reply: { value: number } };
    SetIfSetArenaLineup: { request: undefined; reply: { value: boolean } };
    /** The reply is the new `ifNewChallenge`. */
    SetIfReadChallengeHistory: { request: undefined; reply: { value: boolean } };
    PushActorArenaInfo: { push: ArenaPlayerInfo };
    PushActorChallengeHistory: { push: ArenaRecord };
  }
}
