import { DAY, HOUR_MS } from './time';

/** The game's day begins at this hour, China time. With another, weekly limits would never end in stored worlds. */
export const DAY_START_HOUR = 5;
export const DAY_MS = DAY * 1000;
export const WEEK_MS = 7 * DAY_MS;

const CHINA_UTC_HOURS = 8;
/** The start of the game's day on a Monday. */
const ORIGIN = Date.UTC(1970, 0, 5) + (DAY_START_HOUR - CHINA_UTC_HOURS) * HOUR_MS;

/** The latest daily reset up to `time`. */
export const dayStart = (time: number): number => time - ((time - ORIGIN) % DAY_MS);

/** The latest Monday's reset up to `time`. */
export const weekStart = (time: number): number => time - ((time - ORIGIN) % WEEK_MS);
