import type { Route } from '@/runtime/net/Messages';
import type { PlayerStep } from '@server/core';
import type { Draw } from '@testing/Draw';

/** What a feature adds to the test of mirror against server: the default export of a file under `features/`. */
export interface MirrorFeature {
  /** What the player does, through the models. Refusals are welcome. */
  requests: Record<string, (draw: Draw) => void>;
  /** What happens on the server, be the link up or down. */
  happenings: Record<string, (ctx: PlayerStep, draw: Draw) => void>;
  /** The routes that must each have come with status 0 by the end. */
  routes: readonly Route[];
  /** After every step the two must be equal, to the last key. */
  mirrored(): object;
  stored(ctx: PlayerStep): object;
}
