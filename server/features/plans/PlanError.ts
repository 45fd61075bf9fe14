export enum PlanError {
  NotAchieved = 3200,
  NoCompletionLeft = 3201,
}
