export const AuctionEvent = ['RefreshAuctionTips'] as const;
