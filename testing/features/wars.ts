/** The phases of the wars, in milliseconds. */
export const [LEGION_WAIT, CAMP_WAIT, READY] = [300_000, 180_000, 900_000];

/** Console commands for a commander who holds his own against the first garrisons, and can pay for a few wars. */
export const VETERAN = ['level 8', 'road 410', 'give resource 2 1000'];

/** The console command that brings the rank from which one may start a camp war. */
export const RANK_5 = 'give resource 10 30000';
