import type {
  ActorInfoMap,
  BattleReward,
  BattleSite,
  CampPair,
  HeroRewardInfo,
  SpriteInfo,
  TroopsResult,
} from '@/battle/messages';
import type { BattleCamp, BattleType, PropType, WinLevel } from '@/runtime/config/CommonEnum';

export interface BattleMember {
  actorInfoMap: ActorInfoMap;
  spriteInfoList: SpriteInfo[];
}

export interface TeamCampInfo {
  /** In the order of the queue. */
  battleMembers: BattleMember[];
  isAttacker: boolean;
  maxMembers: number;
}

export type UnitTroops = Pick<SpriteInfo, PropType.SPRITE_ID | PropType.TROOPS>;

/** One exchange of blows. */
export interface DuelRound {
  attackCamp: BattleCamp | `${BattleCamp}`;
  /** The troops that each camp has lost in it. */
  hurts: CampPair<number>;
  /** Every unit of the two members, afterwards. */
  spriteProps: CampPair<UnitTroops[]>;
}

export interface BattlePair {
  battleLine: number;
  leftUid: number;
  rightUid: number;
  /** The number of rounds. */
  round: number;
  /** The name of the duel's `WinLevel`. */
  winLevel: string;
}

/** A duel of two members. */
export interface BattleInfo {
  battleUuid: number;
  battlePair: BattlePair;
  firstCamp: BattleCamp;
  result: WinLevel;
  roundList: DuelRound[];
  /** The uid of a winner who leaves the line; 0 for one who stays. */
  backSpriteId: number;
  /** The winner's streak, this duel included. */
  winCount: number;
  /** The winner has reached the cap of a streak. */
  winCampOutStage: boolean;
  /** The duels that must have been seen before this one. */
  preFinishUuids?: number[];
  /** Written by playback when the rounds begin. */
  played?: boolean;
}

export interface MemberKillInfo extends TroopsResult {
  /** The troops that do not come back. */
  actualDeadSoldier: number;
  deadRate: number;
  /** The troops left, by cell. */
  troopMap: Record<number, number>;
  winCount?: number;
}

export interface CampResult {
  /** A legion's badge; in a camp war a `MapAffiliationType`; 0 for none. */
  badgeId: number;
  teamName?: string;
  win: boolean;
  /** The duels that its members have won. */
  repelMembers: number;
  /** By uid. */
  memberKills: Record<number, MemberKillInfo>;
}

export interface TeamBattleReport {
  battleType: BattleType;
  battleUuid: number;
  /** Told from the left camp. */
  result: WinLevel;
  campInfos: CampPair<TeamCampInfo>;
  battles: BattleInfo[];
  campResults: CampPair<CampResult>;
}

export interface ActorReward {
  uid: number;
  name: string;
  level: number;
  headId: number;
  heroRewardInfos: HeroRewardInfo[];
  rewards: BattleReward[];
  /** He has sent too little to have a part in the gains. */
  onlyWatched?: boolean;
  /** Written by the result panel. */
  winCount?: number;
}

export interface BattleLegion {
  legionName: string;
  badge: number;
  battleMemberNum: number;
}

/** A battle of two queues, whose members duel on two lines. `battleType` and `result` repeat the report's. */
export interface TeamBattleRecord extends BattleSite {
  battleType: BattleType;
  result: WinLevel;
  battleReport: TeamBattleReport;
  /** By uid: every member of the receiver's camp. */
  actorRewards: Record<number, ActorReward>;
  /** The receiver's own. */
  firstRewards?: BattleReward[];
  battleLegions?: CampPair<BattleLegion>;
  /** Set by the client on a replay. */
  isPlayback?: boolean;
}
