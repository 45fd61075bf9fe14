/*
 * Keeps a player's counters, one number for each ActorStaticsType, and pushes a counter to the
 * client when it changes. Deeds that other features emit reach the handler below, which turns
 * fights, purchases and gains into calls of countStatic. Other features may also call countStatic
 * directly, as the ranks do for a victory. The whole record goes out at login, and after that just
 * the changed entries.
 */
import type { PlayerState } from '@/player/messages';
import { ActorStaticsType, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { enumValues } from '@/runtime/rules/enums';
import { feature, type PlayerStep } from '@server/core';

declare module '@server/core/registries' {
  interface Player extends Pick<PlayerState, 'statics'> {}
}

/** They go from 0 to 1 and stay there: the guide acts on exactly 1. */
const FLAGS: ReadonlySet<ActorStaticsType> = new Set([
  ActorStaticsType.HAD_GOT_EQUIP,
  ActorStaticsType.HAD_GOT_HERO,
  ActorStaticsType.HAD_SOLDIER_DAMAGE,
  ActorStaticsType.HAD_CREATE_DUNGEON_TEAM,
  ActorStaticsType.HAD_USE_RANDOM_ONE_RECRUIT,
]);

/**
 * A flag is capped at 1: from 0, an amount of 37 gives 1, and the next call finds no change and
 * returns before the push. An amount of 0 pushes nothing either.
 */
export function countStatic(ctx: PlayerStep, type: ActorStaticsType, amount = 1): void {
  const { statics } = ctx.player;
  const before = statics[type] ?? 0;
  const count = Math.min(before + amount, FLAGS.has(type) ? 1 : Infinity);
  if (count === before) return;
  statics[type] = count;
  ctx.push(RoutoType.PushActorStaticInfo, { [type]: count });
}

export default feature({
  defaults: () => ({ statics: Object.fromEntries(enumValues(ActorStaticsType).map((type) => [type, 0])) }),
  loginData: ({ player }) => ({ statics: player.statics }),
  on: {
    deed(ctx, deed) {
      // The loss itself is the amount, so a fight without losses leaves this flag at 0.
      if (deed.kind === 'fought') countStatic(ctx, ActorStaticsType.HAD_SOLDIER_DAMAGE, deed.troopsLost);
      if (deed.kind === 'boughtGoods') countStatic(ctx, ActorStaticsType.TARGET_PLAN_CHARGE_AMOUNT, deed.goods.price);
      if (deed.kind !== 'got') return;
      if (deed.goods.some(({ type }) => type === RewardType.EQUIP)) countStatic(ctx, ActorStaticsType.HAD_GOT_EQUIP);
      // Not by the goods: a double of the first hero is no new officer.
      if (Object.keys(ctx.player.heroInfos).length > 1) countStatic(ctx, ActorStaticsType.HAD_GOT_HERO);
    },
  },
});
