/*
 * Keeps track of the fortress each player is looking at and sends its changes to those players
 * alone. `lookAt` moves a player's subscription from one topic to the next and `pushToOnlookers`
 * addresses that same topic, so both sides must name it through `topicOf`. The lookups of a
 * fortress's row and camp serve the rest of the feature.
 */
import * as v from 'valibot';
import { MapCampType } from '@/runtime/config/CommonEnum';
import type { PushRoute, ServerBody } from '@/runtime/net/Messages';
import type { MapFortressRow } from '@/world/tables';
import { feature, GeneralError, integer, refuse, type PlayerStep, type Step } from '@server/core';
import { mapItem } from '@server/features/world/items';

declare module '@server/core/registries' {
  interface Player {
    /** The one whose changes reach him; 0 for none. */
    fortressInView: number;
  }
}

export const placeBody = v.object({ fortressId: integer, page: integer, index: integer });

const topicOf = (fortressId: number) => `fortress ${fortressId}`;

export const fortressRow = ({ tables }: Pick<Step, 'tables'>, fortressId: number): MapFortressRow =>
  tables.mapFortressCfg[fortressId] ?? refuse(GeneralError.NotFound);

export const isInfested = (step: Step, fortressId: number): boolean =>
  mapItem(step, fortressId).camp !== MapCampType.HUMEN;

/** One at a time, since a page of resources does not name its fortress. */
export function lookAt(ctx: PlayerStep, fortressId: number): void {
  // Unwatching comes first: when he looks at the same fortress again, the reverse order would drop
  // the topic just watched.
  ctx.unwatch(topicOf(ctx.player.fortressInView));
  ctx.watch(topicOf(fortressId));
  ctx.player.fortressInView = fortressId;
}

export const hasOnlookers = (step: Step, fortressId: number): boolean =>
  step.world.links().some(({ topics }) => topics.has(topicOf(fortressId)));

export function pushToOnlookers<R extends PushRoute>(step: Step, fortressId: number, route: R, body: ServerBody<R>) {
  step.pushToWatchers(topicOf(fortressId), route, body);
}

export default feature({
  defaults: () => ({ fortressInView: 0 }),
  on: { login: ({ player }) => void (player.fortressInView = 0) },
});
