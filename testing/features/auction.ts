import type { AuctionSearch } from '@/goods/auction/messages';
import { AuctionSearchType } from '@/runtime/config/CommonEnum';

/** The search with which the auction house opens. */
export const ANY_LOT: AuctionSearch = {
  searchType: AuctionSearchType.ALL,
  searchName: '',
  equipType: 0,
  materialType: 0,
  minUseLevel: 1,
  maxUseLevel: 60,
  qualityRange: [4, 3, 2, 1],
  page: 1,
};
