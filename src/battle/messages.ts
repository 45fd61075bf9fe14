import type { PropMap } from '@/player/messages';
import type {
  ActionType,
  ActorKey,
  BattleType,
  BattlEffectType,
  FortressResType,
  PropType,
  RewardType,
  SpriteType,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';
import type { TeamBattleRecord } from './team/messages';

/** One unit: a hero with the soldiers he leads. Effects write further values into it as the battle goes on. */
export interface SpriteInfo extends Omit<PropMap, PropType.NAME> {
  [PropType.SPRITE_ID]: number;
  [PropType.SPRITE_TYPE]: SpriteType;
  [PropType.GRID_INDEX]: number;
  [PropType.HERO_ID]: number;
  [PropType.SOLDIER_ID]: number;
  [PropType.HERO_LEVEL]: number;
  [PropType.TROOPS]: number;
  [PropType.TROOPS_MAX]: number;
}

export interface ActorInfoMap {
  [ActorKey.UID]: number;
  [ActorKey.NAME]: string;
  [ActorKey.LEVEL]: number;
}

/** Left, then right. Arrives as an array or as an object with these two keys, so it can only be indexed. */
export interface CampPair<T> {
  0: T;
  1: T;
}

export interface BattleBuff {
  buffUid: number;
  buffId: number;
  buffLevel: number;
  ownerSpriteId: number;
}

interface EffectBase {
  effectId: number;
  /** Milliseconds before the visual shows and moves. */
  animationDelayTime?: number;
  isDodge?: boolean;
  isPsionicDef?: boolean;
  isImmune?: boolean;
  /** Played side by side, after this record. */
  effectList?: EffectRecord[];
  // Written by playback when the values are applied.
  isMissByClient?: boolean;
  isDefByClient?: boolean;
  isImmuneByClient?: boolean;
}

/** A hit or a heal; without values it is only something to look at, such as the blast of a shell. */
export interface HitRecord extends EffectBase {
  battleffectType: BattlEffectType.COMMON_EFFECT;
  srcSpriteId: number;
  targeterId: number;
  /** Above 0: the sub-effects start this many milliseconds after the effect is built, not at its end. */
  animationTime?: number;
  isCrit?: boolean;
  isArmor?: boolean;
  isNoArmor?: boolean;
  /** The target's new values. */
  targetPropMap?: PropMap;
  /** The changes, shown as words. */
  effectValueMap?: PropMap;
}

export interface AddBuffRecord extends EffectBase {
  battleffectType: BattlEffectType.ADD_BUFF_EFFECT;
  buff: BattleBuff;
}

export interface RemoveBuffRecord extends EffectBase {
  battleffectType: BattlEffectType.REMOVE_BUFF_EFFECT;
  spriteId: number;
  removebuffUids: number[];
  /** The unit's new values. */
  spriteKeyMap?: PropMap;
}

export interface ReplaceBuffRecord extends EffectBase {
  battleffectType: BattlEffectType.BUFF_LEVEL_UP_EFFECT | BattlEffectType.BUFF_OVERRIDE_EFFECT;
  buff: BattleBuff;
  removebuffUid: number;
}

export interface OrderRecord extends EffectBase {
  battleffectType: BattlEffectType.SEND_ORDER_EFFECT;
  spriteId: number;
}

export interface EnergyRecord extends EffectBase {
  battleffectType: BattlEffectType.ENERGY_RECOVERY_EFFECT;
  spriteId: number;
  /** The unit's new values: here the two maps have swapped the roles they have in a hit. */
  effectValueMap?: PropMap;
  /** The change, shown as a word. */
  spriteKeyMap?: PropMap;
}

export type EffectRecord =
  HitRecord | AddBuffRecord | RemoveBuffRecord | ReplaceBuffRecord | OrderRecord | EnergyRecord;

interface ActionBase {
  spriteId: number;
  /** A failed skill may come without. */
  effectList?: EffectRecord[];
}

export interface BuffActionRecord extends ActionBase {
  actionType: ActionType.BUFF_CYCLE;
  buffUuid?: number;
}

export interface SkillActionRecord extends ActionBase {
  actionType: ActionType.SKILL_EFFECT;
  skillId: number;
  targetSpriteId: number;
  success: boolean;
}

export interface OtherActionRecord extends ActionBase {
  actionType: ActionType.ENERGY_RECOVERY | ActionType.TARGET_SKILL_EFFECT | ActionType.NONE;
}

export type ActionRecord = BuffActionRecord | SkillActionRecord | OtherActionRecord;

export interface RoundInfo {
  actionList: ActionRecord[];
}

export interface CampInfo {
  actorInfoMap: ActorInfoMap;
  isAttacker: boolean;
  spriteInfoList: SpriteInfo[];
}

export interface BattleReport {
  battleType: BattleType;
  battleUuid: number;
  /** Told from the left camp. */
  result: WinLevel;
  campInfos: CampPair<CampInfo>;
  starCount: number;
  beforeList: ActionRecord[];
  roundList: RoundInfo[];
}

export interface TroopsResult {
  totalSoldier: number;
  hurtSoldier: number;
  deadSoldier: number;
}

/** A hero's experience: `level` and `heroExp` are those after the battle. */
export interface HeroRewardInfo {
  heroId: number;
  level: number;
  heroExp: number;
  addExp: number;
  expBuffAddition?: boolean;
}

export interface BattleReward {
  type: RewardType;
  id: number;
  num: number;
}

/** Where a battle was fought; which fields are there depends on its type. */
export interface BattleSite {
  dungeonId?: number;
  unitId?: number;
  fortressId?: number;
  type?: FortressResType;
  page?: number;
  index?: number;
}

/** A battle of two camps, worked out by the server from its first blow to its rewards. */
export interface BattleRecord extends BattleSite {
  battleReport: BattleReport;
  atkTroopsResult: TroopsResult;
  defTroopsResult: TroopsResult;
  heroRewardInfos: HeroRewardInfo[];
  rewards: BattleReward[];
  firstRewards?: BattleReward[];
  /** Set by the client on a replay. */
  isPlayback?: boolean;
}

/** What the camps have lost may be missing. */
export type SentBattle = Sent<BattleRecord, 'atkTroopsResult' | 'defTroopsResult'>;

export type AnyBattleRecord = SentBattle | TeamBattleRecord;

declare module '@/runtime/net/Messages' {
  interface Messages {
    /** A `battleUuid` → its `AnyBattleRecord` as JSON text. */
    GetVideo: { request: { value: number }; reply: { value: string } };
  }
}
