export interface GiftCode {
  /** As it was typed. */
  value: string;
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    /** What it holds comes in a push. */
    TakeGiftCodeReward: { request: GiftCode; reply: undefined };
  }
}
