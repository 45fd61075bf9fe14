/*
 * Exercises moving about the fortress and collecting there. Requests go through the client's
 * FortressModel, but the state to compare is read from PlayerModel, and on the server from the
 * player's fortressInfo. The happenings supply what the requests work on: they open the world,
 * bring blue gems and start the collections that a request may then give up.
 */
import { FortressResType, FunctionUnlockType, ResourceId } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { beginCollection, endCollections } from '@server/features/fortress/collecting';
import { openFunction } from '@server/features/player/functions';
import { giveGoods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

/**
 * A function rather than a constant, so the model is looked up at each use and not while the
 * modules load.
 */
const model = () => ModelMgr.FortressModel;
const TYPES = [FortressResType.ALLOY, FortressResType.ENERGY];

export default {
  requests: {
    'move within the fortress': (draw) => model().reqEnterFortress(101, draw.int(4, 5), draw.int(1, 16)),
    'end the wait after a move': () => model().reqClearTransferTime(),
    'give a collection up': (draw) => model().reqCancelCollect(draw.pick(TYPES)),
  },

  happenings: {
    'the world opens, and brings gems'(ctx) {
      openFunction(ctx, FunctionUnlockType.WORLD);
      giveGoods(ctx, [resourceGoods(ResourceId.BLUE_GEM, 20)]);
    },
    'both collections begin'(ctx) {
      // Ends what is still running before both types begin, so this step may come again while
      // earlier collections are open.
      endCollections(ctx);
      for (const type of TYPES) beginCollection(ctx, type, 1);
    },
  },

  routes: [
    RoutoType.EnterFortress,
    RoutoType.CancelCollect,
    RoutoType.PushActorFortressInfo,
    RoutoType.PushCollectRecord,
  ],

  mirrored: () => ModelMgr.PlayerModel.getMyFortressInfo(),
  stored: ({ player }) => player.fortressInfo,
} satisfies MirrorFeature;
