import type { ActorCountInfo, PlayerData } from '@/player/messages';
import { UNLIMITED } from '@/player/rules/economy';
import type { ActorCountRow } from '@/player/tables';
import { ActorCountType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { feature, GeneralError, handle, refuse, valueBody, type PlayerStep } from '@server/core';
import { takePrice } from './goods';
import { PlayerError } from './PlayerError';

declare module '@server/core/registries' {
  interface Player {
    actorCountInfos: PlayerData['actorCountInfos'];
  }
}

/** The table leaves this allowance to the server. */
const DAILY_PLANS = 5;

export const counterOf = ({ player }: PlayerStep, type: ActorCountType): ActorCountInfo =>
  player.actorCountInfos[type] ?? refuse(GeneralError.NotFound);

/** Counts one use, from the allowance or else from the bought ones; refuses with `usedUp` when there is none. */
export function spendUse(ctx: PlayerStep, type: ActorCountType, usedUp: number): void {
  const counter = counterOf(ctx, type);
  if (counter.maxCount === UNLIMITED || counter.count < counter.maxCount) counter.count++;
  else if (counter.buyAvailCount > 0) counter.buyAvailCount--;
  else refuse(usedUp);
  ctx.push(RoutoType.PushActorCountChange, { [type]: counter });
}

function freshCounters(rows: readonly ActorCountRow[]): PlayerData['actorCountInfos'] {
  const fresh = ({ countType: type, maxCount }: ActorCountRow): ActorCountInfo => ({
    type,
    count: 0,
    maxCount: type === ActorCountType.DAILY_PLAN_COMPLETE_COUNT ? DAILY_PLANS : maxCount,
    buyCount: 0,
    buyAvailCount: 0,
    recoveryTime: 0,
  });
  return Object.fromEntries(rows.map((row) => [row.countType, fresh(row)]));
}

export default feature({
  defaults: ({ tables }) => ({ actorCountInfos: freshCounters(Object.values(tables.actorCountCfg)) }),
  loginData: ({ player }) => ({ actorCountInfos: player.actorCountInfos }),
  on: {
    newDay(ctx) {
      const daily = freshCounters(Object.values(ctx.tables.actorCountCfg).filter((row) => row.reset));
      Object.assign(ctx.player.actorCountInfos, daily);
      ctx.push(RoutoType.PushActorCountChange, daily);
    },
  },
  routes: [
    handle(RoutoType.BuyPlayerCount, valueBody, (ctx, { value: type }) => {
      const counter = counterOf(ctx, type);
      const row = ctx.tables.actorCountCfg[type];
      const prices = paresGameGoods(row?.cost);
      // A counter may allow more purchases than it has prices: the last one holds for the rest.
      const price = prices[counter.buyCount] ?? prices.at(-1) ?? refuse(GeneralError.NotAllowed);
      if (counter.buyCount >= (row?.buyLimit ?? 0)) refuse(PlayerError.NoPurchaseLeft);
      takePrice(ctx, [price]);
      counter.buyCount++;
      counter.buyAvailCount++;
      return counter;
    }),
  ],
});
