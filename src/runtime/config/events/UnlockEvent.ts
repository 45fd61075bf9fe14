/**
 * Function unlock event names, including those for finished unlock animations.
 */
export const UnlockEvent = [
  'PushFunctionUnlock',
  'AnimFunctionUnlockPanelOver',
  'AnimFunctionUnlockOver',
  'UpdateFunctionUnlock',
] as const;
