/** As many as the screen has rows. */
export const DAILY_PLANS = 6;

/** How many of them pay in a day, without a purchase. The table leaves this to the server. */
export const DAILY_COMPLETIONS = 5;
