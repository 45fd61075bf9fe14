import type { BattleMember, TeamBattleRecord } from '@/battle/team/messages';
import type { BattleWarType, CampType, CampWarType, LegionWarType } from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';

/** A war waits until the first, then gathers its members until the second. A time that does not run is 0. */
export interface WarTimes {
  waitEndTime: number;
  countDownEndTime: number;
}

/** Zeros while no skill has been chosen. */
export interface OutBattleSkillInfo {
  skillId: number;
  level: number;
}

/** What a side has gathered so far. */
export interface Muster {
  joinMemberNum: number;
  troops: number;
}

export interface LegionWarMemberInfo extends Muster {
  /** 0 where the computer defends. */
  legionId: number;
  codeName: string;
  name: string;
  badgeId: number;
}

export interface LegionWarInfo extends WarTimes {
  legionWarId: number;
  battleWarType: BattleWarType.LEGION_WAR;
  /** A lode or a fortress. */
  typeValue: { itemId: number };
  atkWarMember: LegionWarMemberInfo;
  defWarMember: LegionWarMemberInfo;
  /** Of the receiver's legion. */
  skillInfo: OutBattleSkillInfo;
  actorSkillInfo: OutBattleSkillInfo;
}

export interface CampWarMemberInfo extends Muster {
  campType: CampType;
  /** 0 and the empty text for a leader without a legion. */
  leaderPositionType: number;
  leaderCodeName: string;
  leaderName: string;
  leaderMilitaryRankId: number;
  maxMemberNum: number;
}

export interface CampWarInfo extends WarTimes {
  campWarId: number;
  battleWarType: BattleWarType.CAMP_WAR;
  /** The post. */
  typeValue: { ligaturesId: number };
  atkMemberInfo: CampWarMemberInfo;
  defMemberInfo: CampWarMemberInfo;
  actorSkillInfo: OutBattleSkillInfo;
}

export type WarInfo = LegionWarInfo | CampWarInfo;

/** A skill may be missing until it is chosen. */
export type SentLegionWar = Sent<LegionWarInfo, 'skillInfo' | 'actorSkillInfo'>;
export type SentCampWar = Sent<CampWarInfo, 'actorSkillInfo'>;

export interface MultiBattlePreviewMember {
  uid: number;
  name: string;
  troops: number;
  battleMember: BattleMember;
}

/** Who waits on each side, in the order of the queues. */
export type MultiBattlePreview = Record<'atkCamp' | 'defCamp', { battleMembers: MultiBattlePreviewMember[] }>;

type PostRequest = { warType: CampWarType; typeValue: CampWarInfo['typeValue'] };
type ByValue<Reply = undefined> = { request: { value: number }; reply: Reply };
/** It comes unasked too, to the members of a war whose ranks have changed. */
type Preview = ByValue<MultiBattlePreview> & { push: MultiBattlePreview };

declare module '@/runtime/net/Messages' {
  interface Messages {
    LegionWarCreateWar: {
      request: { warType: LegionWarType; typeValue: LegionWarInfo['typeValue'] };
      reply: undefined;
    };
    /** Those of the own legion first. */
    LegionWarGetLegionWarList: { request: undefined; reply: SentLegionWar[] };
    LegionWarJoinWar: ByValue;
    LegionWarExitWar: ByValue;
    /** Both values are the uid of the one removed. */
    LegionWarKickWar: ByValue<{ value: number }>;
    LegionWarGetLegionWarPreview: Preview;
    LegionWarBeKicked: { push: undefined };
    PushLegionWarInfo: { push: SentLegionWar };
    /** A failed attempt is answered with the level that the skill had before. */
    OutBattleSkillLevelUp: {
      request: { skillId: number; typeValue: { legionWarId: number } | { campWarId: number } };
      reply: OutBattleSkillInfo;
    };
    LegionBattle: { request: undefined; reply: TeamBattleRecord };
    WorldPushLodeBattleReport: { push: TeamBattleRecord };
    PushFortressKernelBattleReport: { push: TeamBattleRecord };
    /** A legion war has ended without a fight. */
    CloseLodeWarBattle: { push: undefined };

    PostWarCreateWar: { request: PostRequest; reply: SentCampWar };
    /** Post 0 asks for the wars of all posts. */
    PostWarGetWarList: { request: PostRequest; reply: SentCampWar[] };
    PostWarJoinWar: ByValue;
    PostWarExitWar: ByValue;
    PostWarGetCampWarPreview: Preview;
    PostWarPushLigaturesBattleReport: { push: TeamBattleRecord };
    CloseCampWarBattle: { push: undefined };
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    LegionWarGetLegionWarList: SentLegionWar[];
    LegionWarKickWar: { value: number };
    LegionWarInfoRefreshed: SentLegionWar;
    LegionWarGetLegionWarPreview: MultiBattlePreview;
    OutBattleSkillLevelUp: OutBattleSkillInfo;
    PostWarCreateWar: SentCampWar;
    PostWarGetWarList: SentCampWar[];
    PostWarGetCampWarPreview: MultiBattlePreview;
  }
}
