/*
 * Lists the auction bodies and lists that may be absent; '' covers a whole body.
 */
import type { LeanArea } from '@testing/lean/LeanArea';

export default {
  missing: {
    AuctionBidding: [''],
    ReqAuction: [''],
    GetAuctionList: ['auctionItemInfos'],
    GetAuctionHistory: ['list'],
    PushAuctionHistory: [''],
  },
} satisfies LeanArea;
