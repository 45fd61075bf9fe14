/**
 * Status codes for chat messages that are refused.
 */
export enum ChatError {
  EmptyText = 2400,
  /** {0} the most characters. */
  TextTooLong = 2401,
  NotInChannel = 2402,
  NoMessagesLeft = 2403,
  KindNotAllowed = 2404,
}
