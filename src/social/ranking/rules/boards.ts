/**
 * Sets how many places a board lists, the player's extra row apart.
 */
export const LISTED_PLACES = 100;
