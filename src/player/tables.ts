import type { PassCheckLevel, PropValueShowType } from '@/runtime/config/ClientEnum';
import type {
  ActorCdType,
  ActorCountType,
  FunctionUnlockType,
  InteriorType,
  OutBattleSkillType,
  PropType,
  UnlockConditionType,
} from '@/runtime/config/CommonEnum';

export interface FunctionUnlockRow {
  functionId: FunctionUnlockType;
  /** `unlockCfg` ids; the server opens the function once all of them hold. */
  unlockId: readonly number[];
  /** A `resourceCfg` id. */
  icon: number;
  /** Text ids; 0 for no text. */
  nameBeforeUnlock: number;
  nameAfterUnlock: number;
  /** Where the function's button stands in a view of 1334 × 750. */
  location: readonly [string, string];
  /** The text id of the tip that says why the function is closed. */
  text: number;
  /** The panel that the function opens. */
  name: string;
}

export interface UnlockRow {
  id: number;
  unlockCondition: UnlockConditionType;
  parameter: readonly (number | string)[];
  /** The text id of the message shown while the condition is unmet; 0 for none. */
  text: number;
}

export interface ActorCountRow {
  countType: ActorCountType;
  /** -1 is unlimited. */
  maxCount: number;
  buyLimit: number;
  /** A goods text whose entry n prices purchase n + 1. */
  cost: string;
  /** Seconds until a use comes back; 0 where none does. */
  recoveryTime: number;
  /** Whether the counter begins anew every day. */
  reset: boolean;
  /** A note for the table's editors. */
  name: string;
}

export interface ActorLockCdRow {
  cdType: ActorCdType;
  /** The full length, in seconds. */
  cdMax: number;
  /** A goods text: the price of clearing one minute. */
  clearCost: string;
}

/** The price of the day's n-th purchase. */
export interface PurchaseRow {
  dailyBoughtCount: number;
  /** A goods text. */
  needCost: string;
}

export interface OrdersPriceRow extends PurchaseRow {
  orderGet: number;
}

export interface PhysicalPriceRow extends PurchaseRow {
  physicalGet: number;
}

export interface StrategyPassRow {
  id: PassCheckLevel;
  name: number;
  /** `resourceCfg` ids. */
  icon: number;
  mainIcon: number;
  iconBg: number;
  /** The `propertyCfg` ids of the level's advantages. */
  property: readonly number[];
  /** The text id of the advantages, in lines separated by "|". */
  describe: number;
  preconditionId: number;
  /** The experience that fills the level; 0 at the top. */
  passExp: number;
  /** A goods text; empty where the level is not for sale. */
  cost: string;
}

/** A bonus to one property: the effect of a buff, a pass level or a technology. */
export interface PropertyRow {
  id: number;
  propId: InteriorType | PropType;
  valueType: PropValueShowType;
  value: number;
  /** A frame of the atlas `Property`. */
  icon: string;
  /** Text ids; the description takes the value as "{0}". */
  name: number;
  desc: number;
  unit: number;
}

export interface StarshipLvRow {
  lv: number;
  maxLineupHeros: number;
  heroMaxLevel: number;
  /** The share of a battle's losses that stays dead, from 0 to 1. */
  levelDeadRate: number;
  /** Minutes until one military order comes back. */
  militaryOrdersRecovery: number;
  /** Minutes until one unit of stamina comes back. */
  physicalRecovery: number;
  /** Seconds for which he who quits a legion can join no other. */
  rejoinLegionTime: number;
  /** Seconds after a move until the next. */
  transferTime: number;
  /** A frame of the atlas `FortressItem`. */
  starshipIcon: string;
}

export interface OutBattleSkillRow {
  type: OutBattleSkillType;
  id: number;
  level: number;
  /** Text ids. */
  name: number;
  desc: number;
  icon: string;
  buffId: number;
  /** A goods text. */
  cost: string;
  /** So many attempts to reach this level succeed, out of so many. */
  probability: readonly [string, string];
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    functionUnlockCfg: FunctionUnlockRow;
    unlockCfg: UnlockRow;
    actorCountCfg: ActorCountRow;
    actorLockCdCfg: ActorLockCdRow;
    ordersPriceCfg: OrdersPriceRow;
    PhysicalPriceCfg: PhysicalPriceRow;
    strategyPassCfg: StrategyPassRow;
    propertyCfg: PropertyRow;
    starshipLvCfg: StarshipLvRow;
    outBattleSkillCfg: OutBattleSkillRow;
  }
}
