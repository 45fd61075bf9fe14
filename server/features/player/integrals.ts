/*
 * Keeps goods of type `ACTIVITY_INTEGRAL` as counters in `player.integrals`; giving and taking run
 * through one loop that differs by sign.
 */
import { IntegralType, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, GeneralError, refuse, type PlayerStep } from '@server/core';
import { itemName, type Goods } from './goods';
import { PlayerError } from './PlayerError';

const integralType = ({ id }: Goods): IntegralType => (id in IntegralType ? id : refuse(GeneralError.NotFound));

function change(ctx: PlayerStep, goods: readonly Goods[], sign: 1 | -1): void {
  const { integrals } = ctx.player;
  for (const entry of goods) {
    const type = integralType(entry);
    // An absent counter stands at 0, so with 3 in stock a price of 5 gives -2 and is refused.
    const left = (integrals[type] ?? 0) + sign * entry.num;
    if (left < 0) refuse(PlayerError.NotEnough, itemName(ctx, type));
    integrals[type] = left;
  }
  // The whole map is sent, not just the entries that moved.
  ctx.push(RoutoType.PushIntegralChange, integrals);
}

export default feature({
  goods: {
    [RewardType.ACTIVITY_INTEGRAL]: {
      give: (ctx, goods) => change(ctx, goods, 1),
      take: (ctx, goods) => change(ctx, goods, -1),
    },
  },
});
