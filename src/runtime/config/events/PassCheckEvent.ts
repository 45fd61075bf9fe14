/**
 * Pass level event names, held as literals rather than plain strings.
 */
export const PassCheckEvent = ['PushPassLevelChange', 'PassLevelAwardGot', 'PassLevelAutoUpgraded'] as const;
