import { ActorStaticsType } from '@/runtime/config/CommonEnum';
import type { RequestBody, RequestRoute } from '@/runtime/net/Messages';
import { required } from '@/runtime/rules/records';
import type { PlayerStep } from '@server/core';
import type { Payload } from '@server/core/registries';

/** Has the route's handler answer within this step. What the reply says, the player's record says too. */
export function ask<R extends RequestRoute>(ctx: PlayerStep, route: R, ...[body]: Payload<RequestBody<R>>): void {
  const handlers = ctx.step.world.features.flatMap(({ routes = [] }) => routes);
  required(handlers.find((each) => each.route === route)?.answer, `an answer to ${route}`)(ctx, body);
}

/** Asks for a battle with insects, and tells whether it was won. */
export function beats<R extends RequestRoute>(ctx: PlayerStep, route: R, ...body: Payload<RequestBody<R>>): boolean {
  const victories = () => ctx.player.statics[ActorStaticsType.DEFEAT_ZERG_ARMY_COUNT] ?? 0;
  const before = victories();
  ask(ctx, route, ...body);
  return victories() > before;
}
