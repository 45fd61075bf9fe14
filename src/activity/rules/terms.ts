// The terms of the activities that no table holds. The server plays by them, and the help tells them.

export const NOVICE_DAYS = 14;
/** Announced with the new day, the daily buff begins when people are up. */
export const BUFF_DELAY_HOURS = 2;
/** The rewards of what is over can still be taken. */
export const GRACE_DAYS = 1;
export const FREE_COLLECTIONS = 3;
