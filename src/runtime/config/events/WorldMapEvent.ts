/**
 * A one-name tuple; `as const` keeps the name a literal.
 */
export const WorldMapEvent = ['GotoTheMapItem'] as const;
