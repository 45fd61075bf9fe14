/** In characters, for the name field and the server alike. */
export const MAX_ACTOR_NAME_LENGTH = 12;
export const MAX_ACCOUNT_NAME_LENGTH = 20;
export const PHONE_CODE_LENGTH = 6;
/** Between two codes for one number. */
export const PHONE_CODE_INTERVAL_SECONDS = 90;
export const ID_CARD_LENGTH = 18;
