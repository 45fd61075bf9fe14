import type { GoodsRecord } from '@/activity/recharge/messages';
import { isSoldOut } from '@/activity/recharge/rules/offers';
import type { GoodsRow } from '@/activity/recharge/tables';
import { WelfareType } from '@/runtime/config/ClientEnum';
import { GoodsType, OriginType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { feature, GeneralError, handle, integerArg, refuse, valueBody, type PlayerStep } from '@server/core';
import { runningActivity } from '@server/features/activity/activities';
import { reward } from '@server/features/goods/rewards';
import { RechargeError } from './RechargeError';

declare module '@server/core/registries' {
  interface Player {
    goodsInfos: Record<number, GoodsRecord>;
  }
  interface Deeds {
    /** For money. */
    boughtGoods: { goods: GoodsRow };
  }
}

const goodsRow = ({ tables }: PlayerStep, goodsId: number): GoodsRow =>
  tables.goodsCfg[goodsId] ?? refuse(GeneralError.NotFound);

export const hasBought = ({ player }: PlayerStep, goodsId: number): boolean => goodsId in player.goodsInfos;

/** The activity that sells it. None sells red gems. */
function sellerOf({ tables }: PlayerStep, { goodsId, goodsType }: GoodsRow): number {
  if (goodsType === GoodsType.SUPPLY) return WelfareType.Apply;
  return Object.values(tables.activityCfg).find((activity) => activity.goodsId === goodsId)?.activityId ?? 0;
}

function checkOffer(ctx: PlayerStep, goods: GoodsRow): void {
  if (!runningActivity(ctx, sellerOf(ctx, goods))) refuse(RechargeError.NotOnOffer);
  if (isSoldOut(goods, ctx.player.goodsInfos[goods.goodsId], ctx.now)) refuse(RechargeError.SoldOut);
}

/** No money moves: whatever is ordered counts as paid. */
function deliver(ctx: PlayerStep, goods: GoodsRow): void {
  const { goodsInfos } = ctx.player;
  const { goodsId, rewards, extraGoodsItem } = goods;
  const before = goodsInfos[goodsId]?.boughtCount ?? 0;
  goodsInfos[goodsId] = { goodsId, boughtCount: before + 1, boughtTime: ctx.now };
  ctx.push(RoutoType.PushGoodsInfo, goodsInfos[goodsId]);
  ctx.emit('deed', { kind: 'boughtGoods', goods });
  const extra = before === 0 ? paresGameGoods(extraGoodsItem) : [];
  reward(ctx, [...paresGameGoods(rewards), ...extra], OriginType.GOODS_BUY);
}

export default feature({
  defaults: () => ({ goodsInfos: {} }),
  loginData: ({ player }) => ({ goodsInfos: Object.values(player.goodsInfos) }),
  routes: [
    handle(RoutoType.BuyGood, valueBody, (ctx, { value: goodsId }) => {
      const goods = goodsRow(ctx, goodsId);
      checkOffer(ctx, goods);
      deliver(ctx, goods);
      return { goodsId };
    }),
  ],
  commands: {
    buy: {
      usage: '<goods id>',
      about: 'deliver a purchase, also of what is not on offer, such as the gem packs 1 to 6',
      run: (ctx, id) => deliver(ctx, goodsRow(ctx, integerArg(id))),
    },
  },
});
