/**
 * Gives each mail error a number outside the range of FriendError.
 */
export enum MailError {
  GoodsLeft = 2500,
  Gone = 2501,
  UnknownReceiver = 2502,
  ToOneself = 2503,
  Barred = 2504,
  Unwritten = 2505,
  TooLong = 2506,
  Full = 2507,
  CollectionFull = 2508,
}
