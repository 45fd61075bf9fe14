import type { GoodsRow } from '@/activity/recharge/tables';
import { WelfareType } from '@/runtime/config/ClientEnum';
import { ActivityAchievementType, GoodsType, MailTemplateId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { textOf } from '@/runtime/rules/lookUps';
import { DAY_MS, dayStart, feature, type PlayerStep } from '@server/core';
import { goodsOfDrop } from '@server/features/goods/rewards';
import { sendLetter } from '@server/features/social/mail/letters';

declare module '@server/core/registries' {
  interface Player {
    /** Supply pack → the daily reset at which it ends. */
    supplyPacks: Record<number, number>;
  }
}

const packsOf = ({ tables }: PlayerStep) =>
  Object.values(tables.goodsCfg).filter(({ goodsType }) => goodsType === GoodsType.SUPPLY);

const endOf = ({ player }: PlayerStep, { goodsId }: GoodsRow) => player.supplyPacks[goodsId] ?? 0;

const stateOf = (ctx: PlayerStep, pack: GoodsRow) => ({ goodsId: pack.goodsId, supplyOverTime: endOf(ctx, pack) });

function sendToday(ctx: PlayerStep, pack: GoodsRow): void {
  const { step, player, tables, now } = ctx;
  const daysLeft = Math.ceil((endOf(ctx, pack) - now) / DAY_MS) - 1;
  const params = [textOf(tables, pack.goodsName), daysLeft];
  sendLetter(step, player.uid, MailTemplateId.GOODS_DAILY_SUPPLY, { params, goods: goodsOfDrop(ctx, pack.goodsItem) });
}

/** The first day's goods come at once. A pack that runs goes on for longer. */
function prolong(ctx: PlayerStep, pack: GoodsRow): void {
  const end = endOf(ctx, pack);
  const isRunning = end > ctx.now;
  ctx.player.supplyPacks[pack.goodsId] = (isRunning ? end : dayStart(ctx.now)) + pack.validTime * DAY_MS;
  if (!isRunning) sendToday(ctx, pack);
  ctx.push(RoutoType.PushGoodsSupplyChange, { activityId: WelfareType.Apply, items: [stateOf(ctx, pack)] });
}

export default feature({
  defaults: () => ({ supplyPacks: {} }),
  activities: {
    [ActivityAchievementType.SUPPLY_CHARGE]: {
      content: (ctx) => ({ items: packsOf(ctx).map((pack) => stateOf(ctx, pack)) }),
    },
  },
  on: {
    newDay(ctx) {
      for (const pack of packsOf(ctx)) if (endOf(ctx, pack) > ctx.now) sendToday(ctx, pack);
    },
    deed(ctx, deed) {
      if (deed.kind === 'boughtGoods' && deed.goods.goodsType === GoodsType.SUPPLY) prolong(ctx, deed.goods);
    },
  },
});
