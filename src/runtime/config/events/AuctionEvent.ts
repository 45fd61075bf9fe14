/**
 * Auction event names; a listener must use exactly these strings.
 */
export const AuctionEvent = [
  'RefreshAuctionBuyPart',
  'RefreshAuctionSellPart',
  'RefreshAuctionRecordPart',
  'RefreshAuctionTips',
] as const;
