import type { BattleRecord } from '@/battle/messages';
import type { TeamBattleRecord } from '@/battle/team/messages';
import type { DungeonTrackType } from '@/runtime/config/CommonEnum';
import type { Collection, Sent } from '@/runtime/rules/bodies';

export interface DungeonStateInfo {
  dungeonId: number;
  pass: boolean;
  /** The fights counted against the row's `num`. */
  battleCount: number;
  /** Server time in milliseconds at which a timed dungeon closes; 0 for all others. */
  closeTime: number;
}

/** Dungeon id → record; only dungeons that the server has a record for. */
export type DungeonRecords = Record<number, DungeonStateInfo>;

/** `pass` may be missing before the first victory, and `closeTime` where the dungeon never closes. */
export type SentDungeon = Sent<DungeonStateInfo, 'pass' | 'closeTime'>;

export interface DungeonActor {
  uid: number;
  name: string;
  level: number;
  headId: number;
}

export interface DungeonHistoryInfo {
  videoId: number;
  /** The first clear of the dungeon on this server. */
  first: boolean;
  time: number;
  actors: DungeonActor[];
  leaderUid: number;
}

export type SentHistory = Sent<Omit<DungeonHistoryInfo, 'actors'>, 'first'> & { actors?: Collection<DungeonActor> };

export interface DungeonTrackInfo {
  trackId: DungeonTrackType;
  args: string[];
}

declare module '@/player/messages' {
  interface PlayerData {
    dungeons?: Record<number, SentDungeon>;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    DungeonBattle: { request: { dungeonId: number }; reply: BattleRecord };
    DungeonHistorys: { request: { value: number }; reply: { historys: SentHistory[] } };
    DungeonTrackList: { request: undefined; reply: { trackList: DungeonTrackInfo[] } };
    PushDungeonChange: { push: SentDungeon };
    PushDungeonTrack: { push: DungeonTrackInfo };
    /** One entry: dungeon id → its new battle count. */
    PushDungeonCount: { push: Record<number, number> };
    pushDungeonTeamBattleReport: { push: TeamBattleRecord };
  }
}
