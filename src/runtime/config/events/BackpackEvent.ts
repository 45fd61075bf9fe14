/**
 * Backpack, equipment and reward event names in a readonly tuple.
 */
export const BackpackEvent = [
  'BackpackChnaged',
  'EquipChnaged',
  'EquipStrengBack',
  'BackpackRedpointChanged',
  'CommonGotReward',
] as const;
