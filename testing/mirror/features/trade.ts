import { FacilityType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { giveGoods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { facilityLevel, setFacilityLevel } from '@server/features/starship/facilities';
import { ANY_LOT } from '@testing/features/auction';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const auction = () => ModelMgr.AuctionModel;
const store = () => ModelMgr.MilitaryStoreModel;

export default {
  requests: {
    'exchange gems': (draw) => ModelMgr.ExchangeModel.reqExchangeGem({ value: draw.int(0, 5) }),
    'buy supplies'(draw) {
      store().onReqMsgMilitaryStoreGetRandomStore();
      store().onReqMsgMilitaryStoreBuySupplies(draw.int(1, 19), 1);
    },
    'search the auctions': () => auction().onReqAuctionSearch({ ...ANY_LOT, page: 3 }),
    'bid on what was found'(draw) {
      const row = auction().AllAuctionInfo[draw.int(0, 49)];
      if (row) auction().onReqAuctionBidding({ auctionId: row.auctionId, biddingPrice: row.priceReward.num + 10 });
    },
    'list materials'(draw) {
      const { uuid, cfg } = draw.pick(ModelMgr.BackpackModel.getMaterialData());
      auction().onReqAuction({ type: RewardType.EQUIP_MATERIAL, uuid, num: cfg.quantityUnit });
    },
    'list a piece'(draw) {
      const pieces = ModelMgr.BackpackModel.getEquipmentData();
      if (pieces.length === 0) return;
      auction().onReqAuction({ type: RewardType.EQUIP, uuid: draw.pick(pieces).equipUuid, num: 1 });
    },
  },

  happenings: {
    'the auction house is built, and gems come'(ctx) {
      if (facilityLevel(ctx, FacilityType.LOGISTICS_MODULE) === 0)
        setFacilityLevel(ctx, FacilityType.LOGISTICS_MODULE, 1);
      giveGoods(ctx, [resourceGoods(ResourceId.BLUE_GEM, 500), resourceGoods(ResourceId.RED_GEM, 5)]);
    },
  },

  routes: [
    RoutoType.ExchangeGem,
    RoutoType.MilitaryStoreBuySupplies,
    RoutoType.AuctionBidding,
    RoutoType.ReqAuction,
    RoutoType.PushAuctionHistory,
  ],

  // These models keep only what was last asked for. The gems and goods that trade moves are compared by their keepers.
  mirrored: () => ({}),
  stored: () => ({}),
} satisfies MirrorFeature;
