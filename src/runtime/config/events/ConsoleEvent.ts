/**
 * Facility event names, from selection to completed level-up, as literals.
 */
export const ConsoleEvent = [
  'SelectedFacility',
  'GotoTheFacility',
  'StartLevelupFacility',
  'CompleteLevelupFacility',
  'RefreshFacilityData',
] as const;
