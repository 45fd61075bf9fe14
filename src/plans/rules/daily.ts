/** As many as the screen has rows. */
export const DAILY_PLANS = 6;
