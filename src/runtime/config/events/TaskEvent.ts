export const TaskEvent = ['SuggestMainPlanRefreshed'] as const;
