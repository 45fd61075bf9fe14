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
