export enum RecruitError {
  NotEarned = 2100,
  AlreadyTaken = 2101,
  OfferClosed = 2102,
  NoPullsLeft = 2103,
}
