/**
 * Numbers the reasons for refusing an exploration or its supporter.
 */
export enum ExploreError {
  NotOffered = 2040,
  AlreadyUnderWay = 2041,
  TooManyRunning = 2042,
  NoCandidate = 2043,
  NoFriendHelpLeft = 2044,
}
