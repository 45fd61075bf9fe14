import type { LeaderRow, TroopRow } from '@/crew/tables';
import type { PropMap } from '@/player/messages';
import type { BattleEffectResParentType, BuffShowAttrType } from '@/runtime/config/ClientEnum';
import type { FortressMonsterType } from '@/runtime/config/CommonEnum';
import type { BuffEffectLocationType, EffectFlyType } from './rules/effectKinds';
import type { TeamBattleRecord } from './team/messages';

/** Nothing, or a `soundCfg` id with the milliseconds to wait for it. */
export type SoundList = readonly [id?: number, delay?: number];

/** The units that share a skill's loss or healing, counted from its main target. */
export type Reach = 'single' | 'row' | 'column' | 'camp';

/** Who gets a skill's extra: those it has just struck or healed, or units counted from the caster. */
export type Audience = 'struck' | 'healed' | 'self' | 'row' | 'column' | 'allies' | 'enemies';

/** What a skill does besides its blows. `dispel` removes helpful buffs, `cleanse` harmful ones; `again` adds a plain attack. */
export type SkillExtra = { to: Audience } & (
  | { kind: 'buff'; buffId: number }
  | { kind: 'energy'; effectId: number; amount: number }
  | { kind: 'dispel' | 'cleanse' | 'again' | 'order' | 'word'; effectId: number }
);

/** The columns of a skill that only the server reads. Effect ids of 0 stand for none. */
export interface SkillRules {
  /** The factor of loss or healing; 0 for a skill that only has extras. */
  power: number;
  reach: Reach;
  /** How many blows each target's share of the loss comes in. */
  blows: number;
  /** Shown once, before any blow. */
  preludeEffectId: number;
  hitEffectId: number;
  healEffectId: number;
  extras: readonly SkillExtra[];
}

/** `name` and `desc` are text ids; effects are named by their prefab, '' for none. */
export interface SkillRow extends SkillRules {
  skillId: number;
  name: number;
  desc: number;
  /** A frame of the atlas `Skill`. */
  icon: string;
  /** 1 shows the hero's banner first. */
  isActingShow: 0 | 1;
  actionPostfix: '_atk' | '_skill' | '';
  /** Milliseconds from the start of the clip to the effects; 0 waits for its end. */
  delayTriggerEffect: number;
  atkSound: SoundList;
  castSound: SoundList;
  effectStart: string;
  resParentType_start: BattleEffectResParentType;
  effectFaild: string;
  resParentType_fail: BattleEffectResParentType;
}

export interface EffectRow {
  effectId: number;
  /** The prefab under `./Prefabs/Effect/Skill/`; '' for an effect without art. */
  effectRes: string;
  effectFlyType: EffectFlyType;
  /** A projectile's track, a fall's height or a spray's angle. */
  effectFlyParam: number;
  flySpeed: number;
  addFlySpeed: number;
  effectOffset: readonly [x?: string, y?: string];
  resParentType: BattleEffectResParentType;
  /** Above 0: the values land this many milliseconds after the effect is built. */
  delayCalculate: number;
  effectSound: SoundList;
  /** Key of the word in `effectShowCfg` for a hit without amounts. */
  effectType: number;
  /** Copied into hit records by the server. */
  animationTime: number;
  /** The effect that the server lets follow where a hit lands; 0 for none. */
  impactEffectId: number;
}

export interface EffectShowRow {
  effectTypeId: number;
  textId: number;
  color: string;
  buffShowAttrType: BuffShowAttrType;
  battleLog: number;
}

/** `attack` and `defence` change by `amount`; `harm` (each turn) and `shield` are that share of the full troops. */
export type BuffRule = 'attack' | 'defence' | 'harm' | 'shield' | 'stun' | 'immune' | 'isolate';

/** The columns of a buff that only the server reads. */
export interface BuffRules {
  rule: BuffRule;
  amount: number;
  /** Shown in each turn that the buff harms, costs, isolates or shields from harm; 0 for other rules. */
  cycleEffectId: number;
  addEffectId: number;
  removeEffectId: number;
}

export interface BuffRow extends BuffRules {
  buffId: number;
  level: number;
  name: number;
  icon: string;
  artEffect: string;
  resParentType: BattleEffectResParentType;
  effectLocation: BuffEffectLocationType;
  buffShowLevel: number;
  isEffectUnderArmy: 0 | 1;
  /** How many of its owner's turns the buff lasts; 0 for the whole battle. */
  cycleCount: number;
  buffShow: number;
  buffShowAttrType: BuffShowAttrType;
}

export interface MonsterHeroRow extends LeaderRow {
  heroId: number;
}

export interface MonsterSoldierRow extends TroopRow {
  soldierId: number;
}

/** Empty, or number texts: the `monsterHeroCfg` id, the level and the `monsterSoldierCfg` id. */
export type MonsterCell = readonly [] | readonly [heroId: string, level: string, soldierId: string];

export type CellIndex = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9;

export interface MonsterArmyRow extends Record<`index${CellIndex}`, MonsterCell> {
  monsterArmyId: number;
  name: number;
  Level: number;
  type: FortressMonsterType;
  /** The `monsterSoldierCfg` id whose looks stand for the whole army. */
  armyOutlookSoldierId: number;
  /** The `resourceCfg` id of a frame in the atlas `MonsterHead`. */
  zergIcon: number;
  /** For each of its squads: what genes, equipment and research are to a crew. Only the server reads them. */
  bonuses?: PropMap;
}

/** The enemy of a team battle. */
export interface MonsterForcesRow {
  monsterForcesId: number;
  name: number;
  level: number;
  armyOutlookSoldierId: number;
  /** As an army's `zergIcon`. */
  headPortrait: number;
  /** For the server: `monsterArmyCfg` ids, in the order of the queue. */
  armies: readonly number[];
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    skillCfg: SkillRow;
    effectCfg: EffectRow;
    effectShowCfg: EffectShowRow;
    buffCfg: BuffRow;
    monsterHeroCfg: MonsterHeroRow;
    monsterSoldierCfg: MonsterSoldierRow;
    monsterArmyCfg: MonsterArmyRow;
    monsterForcesCfg: MonsterForcesRow;
    battleTest: TeamBattleRecord;
  }
}
