/**
 * Names the text ids used for a lost connection and its buttons.
 */
export enum ReconnectText {
  Reconnecting = 100036,
  ConnectionLost = 110036,
  LogInAgain = 580671,
  Retry = 580672,
}
