export enum MailError {
  GoodsLeft = 2500,
  Gone = 2501,
}
