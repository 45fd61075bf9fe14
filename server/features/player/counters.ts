import { DAILY_COMPLETIONS } from '@/plans/rules/daily';
import type { ActorCountInfo, PlayerState } from '@/player/messages';
import type { ActorCountRow } from '@/player/tables';
import { ActorCountType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { hasUsesLeft } from '@/runtime/rules/counters';
import { paresGameGoods } from '@/runtime/rules/goods';
import { feature, GeneralError, handle, refuse, valueBody, type PlayerStep } from '@server/core';
import { takePrice } from './goods';
import { PlayerError } from './PlayerError';

declare module '@server/core/registries' {
  interface Player {
    actorCountInfos: PlayerState['actorCountInfos'];
  }
  interface Dues {
    useComesBack: ActorCountType;
  }
}

export const counterOf = ({ player }: PlayerStep, type: ActorCountType): ActorCountInfo =>
  player.actorCountInfos[type] ?? refuse(GeneralError.NotFound);

/** Counts one use, from the allowance or else from the bought ones; refuses with `usedUp` when there is none. */
export function spendUse(ctx: PlayerStep, type: ActorCountType, usedUp: number): void {
  const counter = counterOf(ctx, type);
  if (hasUsesLeft(counter)) counter.count++;
  else if (counter.buyAvailCount > 0) counter.buyAvailCount--;
  else refuse(usedUp);
  settle(ctx, counter);
}

/** Where the table gives a recovery time, the uses come back one after the other. Pushes the counter. */
function settle(ctx: PlayerStep, counter: ActorCountInfo): void {
  const { type } = counter;
  const seconds = ctx.tables.actorCountCfg[type]?.recoveryTime;
  if (seconds && counter.count > 0 && !ctx.dueTime('useComesBack', type)) {
    ctx.schedule(ctx.now + seconds * 1000, 'useComesBack', type);
  }
  counter.recoveryTime = ctx.dueTime('useComesBack', type) ?? 0;
  ctx.push(RoutoType.PushActorCountChange, { [type]: counter });
}

function freshCounters(rows: readonly ActorCountRow[]): PlayerState['actorCountInfos'] {
  const fresh = ({ countType: type, maxCount }: ActorCountRow): ActorCountInfo => ({
    type,
    count: 0,
    maxCount: type === ActorCountType.DAILY_PLAN_COMPLETE_COUNT ? DAILY_COMPLETIONS : maxCount,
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
  due: {
    useComesBack(ctx, type) {
      const counter = counterOf(ctx, type);
      counter.count = Math.max(0, counter.count - 1);
      settle(ctx, counter);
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
