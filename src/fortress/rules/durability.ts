/** Of a sound ship. */
export const HULL = 100;

/** What a fight in a fortress costs the ship. */
export const WEAR = { won: 3, lost: 12 } as const;

/** What a defeat costs an insect among the houses. */
export const BLOW = 50;

/** For so long after a move, fights cost the ship nothing. */
export const SHELTER_MINUTES = 30;

/** So long after its first defeat a monster leaves its place. */
export const FLIGHT_MINUTES = 60;
