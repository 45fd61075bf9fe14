/*
 * Holds the fixed numbers of the economy and builds the ship's basic properties from them. What
 * depends on the ship's level is read from its `starshipLvCfg` row or computed from the level
 * itself.
 */
import type { PlayerState } from '@/player/messages';
import { InteriorType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { DAY, MINUTE } from '@/runtime/rules/time';

// The numbers of the economy that no table holds. The server plays by them, and the help tells them.

export const ENGINE_LOAD_CAP = 6000;
export const ENGINE_LOAD_PER_FIGHT = 90;
/**
 * A fight's load of 90 is gone after three minutes.
 */
export const ENGINE_LOAD_SHED_PER_MINUTE = 30;

/**
 * Level 5 gives 20 + 10 × 5 = 70.
 */
export const particleCap = (shipLevel: number): number => 20 + 10 * shipLevel;

/** The ship's properties without any bonus. */
export function baseProps(tables: Pick<AllTables, 'starshipLvCfg'>, level: number): PlayerState['props'] {
  const ship = tables.starshipLvCfg[level];
  // A level without a row fails here, before any recovery time is read from it.
  if (!ship) throw new RangeError(`There is no starship of level ${level}`);
  // How many whole recoveries fit into a day: 1440 minutes at 7 minutes each give 205, the
  // remainder dropped.
  const perDay = (minutesEach: number) => Math.floor(DAY / MINUTE / minutesEach);
  // With these values and no bonus, `resourceYield` makes 2000 an hour of alloy and of energy.
  return {
    [InteriorType.ALLOY_OUT_PUT]: 2000,
    [InteriorType.ENERGY_OUT_PUT]: 2000,
    [InteriorType.RESOURCES_OUT_PUT]: 0,
    [InteriorType.ALLOY_OUT_PUT_SPEED]: 0,
    [InteriorType.ENERGY_OUT_PUT_SPEED]: 0,
    [InteriorType.CAPACITY]: 30_000,
    [InteriorType.TRAIN_GROSS]: 5000,
    [InteriorType.PARTICLE_MAX]: particleCap(level),
    [InteriorType.PARTICLE_RECOVERY_SPEED]: 6,
    [InteriorType.PHYSICAL_MAX]: 60,
    [InteriorType.PHYSICAL_RECOVERY_NEED_MINUTE]: ship.physicalRecovery,
    [InteriorType.DAILY_PHYSICAL_RECOVERY_LIMIT]: perDay(ship.physicalRecovery),
    [InteriorType.MILITARY_ORDER_MAX]: 20,
    [InteriorType.MILITARY_RECOVERY_NEED_MINUTE]: ship.militaryOrdersRecovery,
    [InteriorType.DAILY_MILITARY_RECOVER_LIMIT]: perDay(ship.militaryOrdersRecovery),
  };
}
