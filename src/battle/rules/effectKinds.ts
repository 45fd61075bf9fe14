import type { EffectRow } from '@/battle/tables';
import { BattleEffectResParentType } from '@/runtime/config/ClientEnum';

/** How a hit travels. */
export enum EffectFlyType {
  Laser = 1,
  Bullet = 2,
  Bomb = 3,
  Joint = 4,
  Water = 5,
  CampBomb = 6,
}

export enum EffectFlyTrack {
  Line = 1,
  Curve = 2,
}

/** Where a buff's art sits on its unit. */
export enum BuffEffectLocationType {
  Middle = 1,
  Front = 2,
  Foot = 3,
}

/** The `effectCfg` row shown on a unit whose energy has filled: the one effect that no skill or buff names. */
export const ENERGY_FULL_EFFECT = 1;

/** The columns of an effect's row that its playback reads. */
export type EffectLook = Omit<EffectRow, 'effectId' | 'effectType' | 'animationTime' | 'impactEffectId'>;

/** Plays once on the unit it concerns, without art or sound. */
export const PLAIN_LOOK: EffectLook = {
  effectRes: '',
  effectFlyType: EffectFlyType.Bomb,
  effectFlyParam: 0,
  flySpeed: 0,
  addFlySpeed: 0,
  effectOffset: [],
  resParentType: BattleEffectResParentType.Army,
  delayCalculate: 0,
  effectSound: [],
};
