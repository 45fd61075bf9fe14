/**
 * Technology event names, from selection to completed level-up, as string literals.
 */
export const TechnologyEvent = [
  'SelectedTechnology',
  'GotoTheTechnology',
  'StartLevelupTechnology',
  'CompleteLevelupTechnology',
  'RefreshTechnologyData',
] as const;
