import { ActorStaticsType } from '@/runtime/config/CommonEnum';
import type { RequestBody, RequestRoute } from '@/runtime/net/Messages';
import { required } from '@server/battle/Rulebook';
import type { PlayerStep } from '@server/core';
import type { Payload } from '@server/core/registries';

/** Has the route's handler answer within this step. What the reply says, the player's record says too. */
export function ask<R extends RequestRoute>(ctx: PlayerStep, route: R, ...[body]: Payload<RequestBody<R>>): void {
  const { features, linkOf } = ctx.step.world;
  const handler = features.flatMap(({ routes = [] }) => routes).find((each) => each.route === route);
  required(handler, `handler of ${route}`).run(ctx.step, required(linkOf(ctx.player.uid), 'link'), body);
}

/** Asks for a battle with insects, and tells whether it was won. */
export function beats<R extends RequestRoute>(ctx: PlayerStep, route: R, ...body: Payload<RequestBody<R>>): boolean {
  const victories = () => ctx.player.statics[ActorStaticsType.DEFEAT_ZERG_ARMY_COUNT] ?? 0;
  const before = victories();
  ask(ctx, route, ...body);
  return victories() > before;
}
