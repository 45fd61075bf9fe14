/**
 * A single setting event name, still a tuple of literal type.
 */
export const SettingEvent = ['GotoCliskText'] as const;
