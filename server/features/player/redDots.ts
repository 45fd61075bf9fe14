/*
 * Keeps a player's red dots by type and tells the client of each change; setting and clearing both
 * go through `setRedDot`.
 */
import type { RedDot } from '@/player/messages';
import type { RedDotType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { Some } from '@/runtime/rules/records';
import { feature, handle, noBody, valueBody, type PlayerStep } from '@server/core';

declare module '@server/core/registries' {
  interface Player {
    redDots: Some<RedDotType, RedDot>;
  }
}

/** A count of 0 takes the dot away. */
export function setRedDot(ctx: PlayerStep, redDotType: RedDotType, num: number): void {
  const { redDots } = ctx.player;
  if (num <= 0) {
    delete redDots[redDotType];
    // Sent even if there was no such dot.
    return ctx.push(RoutoType.ActorPushRemoveRedDot, { redDotType });
  }
  // Has to be decided before the new dot is stored, or a first dot would go out as an update.
  const route = redDots[redDotType] ? RoutoType.ActorPushUpdateRedDot : RoutoType.ActorPushAddRedDot;
  ctx.push(route, (redDots[redDotType] = { redDotType, num }));
}

export default feature({
  defaults: () => ({ redDots: {} }),
  routes: [
    handle(RoutoType.ActorGetRedDots, noBody, ({ player }) => ({ redDots: player.redDots })),
    handle(RoutoType.ActorClearRedDot, valueBody, (ctx, { value }) => setRedDot(ctx, value, 0)),
  ],
});
