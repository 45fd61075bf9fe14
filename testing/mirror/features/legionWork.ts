/*
 * Exercises what a legion owns together: its fund, its technologies and its tasks. The requests
 * raise a technology or buy in the store, and the happening gives the legion means and a deed to
 * count. Both views reduce the legion's data to the same three books.
 */
import type { MyLegionData } from '@/legion/messages';
import { FortressMonsterType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { changeFund, legionOf, myLegionData } from '@server/features/legion/legions';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const model = () => ModelMgr.LegionModel;

/**
 * A missing legion gives an empty object on both sides, so a player who belongs to none still
 * compares as equal.
 */
const booksOf = (legion?: MyLegionData) =>
  legion ? { fund: legion.fund, technologies: legion.technologies, taskInfo: legion.taskInfo } : {};

export default {
  requests: {
    'raise a technology of the legion': (draw) => model().onReqMsgLegionTechnologyUpgrade(draw.int(1001, 1003)),
    "buy in the legion's store": (draw) => model().onReqMsgLegionBuyGoods(draw.int(1, 15)),
  },

  happenings: {
    'he works for his legion'(ctx) {
      const legion = legionOf(ctx.step, ctx.player.uid);
      // The fund is changed only if he has a legion, while the deed below is emitted either way.
      if (legion) changeFund(ctx.step, legion, 10_000);
      ctx.emit('deed', { kind: 'hunted', fortressId: 101, monsterType: FortressMonsterType.BOSS });
    },
  },

  routes: [RoutoType.LegionPushLegionTaskInfo, RoutoType.LegionPushLegionFund, RoutoType.LegionPushLegionCoinChange],

  mirrored: () => booksOf(model().MyLegionData),
  stored(ctx) {
    const legion = legionOf(ctx.step, ctx.player.uid);
    return booksOf(legion && myLegionData(ctx, legion));
  },
} satisfies MirrorFeature;
