import { botAt, RIVALS } from '@server/features/people/bots';

/** Of each of these levels, one bot talks. */
const LEVELS = [3, 4, 6, 8, 10, 12, 15, 18, 22, 26, 30, 35, 40, 46, 52, 58];

/** The bots who speak up of their own accord, the lowest level first. */
export const TALKERS: readonly number[] = [...RIVALS, ...LEVELS.map((level) => botAt(level, 2))];

export const isTalker = (uid: number): boolean => TALKERS.includes(uid);
