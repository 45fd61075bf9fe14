import { DAY, HOUR } from '@/runtime/rules/time';
import type { MapLodeRow } from '@/world/tables';

/** Everybody begins here, and no war ever reaches it. */
export const HOME_FORTRESS = 101;
export const CORE_DURABILITY = 100;
/** In place of the time at which something ends. */
export const NO_END = -1;

// In seconds.

export const LODE_TENURE = 8 * HOUR;
/** After a change of hands. */
export const PROTECTION = { fortress: DAY, lode: HOUR, post: 2 * HOUR };
/** From the last blow until a damaged core or post is whole again. */
export const MENDING = 12 * HOUR;
/** How long the core of a fortress that has just been taken stays broken. */
export const REBUILDING = 2 * HOUR;
/** Until the insects take back a post that they have lost. */
export const COUNTERATTACK = DAY;

export const hourlyYield = ({ amount, amountBonus }: MapLodeRow, isOurs: boolean): number =>
  60 * amount + (isOurs ? amountBonus : 0);
