/**
 * Red dot event names for fetching, adding, removing and updating dots.
 */
export const RedPointEvent = [
  'ActorGetRedDots',
  'ActorPushAddRedDot',
  'ActorPushRemoveRedDot',
  'ActorPushUpdateRedDot',
  'ChangeRedDot',
] as const;
