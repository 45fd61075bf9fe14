/**
 * Task and plan event names as a readonly tuple of literals.
 */
export const TaskEvent = ['TaskDataChanged', 'SuggestMainPlanRefreshed', 'DailyPlanRefreshed'] as const;
