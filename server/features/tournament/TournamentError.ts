export enum TournamentError {
  NoApplicationNow = 3500,
  Applied = 3501,
  NoSupportNow = 3502,
  OwnBout = 3503,
  FullySupported = 3504,
  HeldBack = 3505,
}
