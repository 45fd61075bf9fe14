export enum PlanText {
  /** {0} the plan's name. */
  Achieved = 100044,
  /** {0} the name of the gems, {1} how many, {2} the purchases left. */
  AskToBuy = 110050,
  AskToSwap = 110053,
  /** Followed by the name. */
  NoSuchPanel = 580065,
  Progress = 580211,
  Target = 580212,
  ForYou = 580561,
  AllDone = 580562,
  ChapterRewards = 580563,
  ChapterHint = 580564,
  MainPlans = 580566,
  SecondaryPlans = 580567,
  Title = 580569,
  CompletionsLeft = 580809,
  Swap = 580810,
  StartsHere = 9850001,
  AskToDropReward = 9850002,
}
