/*
 * Exercises the military rank: the server gives exploit, and the client opens supply boxes and
 * marks a promotion as seen. Both views hand over the whole rank record without cutting anything,
 * so any field in it counts.
 */
import { ResourceId } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { giveGoods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const model = () => ModelMgr.MilitaryRankModel;

export default {
  requests: {
    'open a supply box'(draw) {
      // Type and rank are taken from the same supply, so the request names a pair the client
      // really lists.
      const { type, militaryRank } = draw.pick(model().MilitaryRankData.supplies);
      model().onReqMsgTakeSupply(type, militaryRank);
    },
    'see the promotion': () => model().onReqMsgSetMilitaryRankUpgradeRead(true),
  },

  happenings: {
    'exploit is earned': (ctx, draw) => giveGoods(ctx, [resourceGoods(ResourceId.EXPLOIT, draw.int(1, 20000))]),
  },

  routes: [RoutoType.TakeSupply, RoutoType.SetMilitaryRankUpgradeRead, RoutoType.PushMilitaryRankInfo],

  mirrored: () => model().MilitaryRankData,
  stored: ({ player }) => player.militaryRankInfo,
} satisfies MirrorFeature;
