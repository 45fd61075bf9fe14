import * as v from 'valibot';
import type { RequestBody, RequestRoute, ServerBody } from '@/runtime/net/Messages';
import type { Link } from '@server/net/Link';
import type { PlayerStep } from './PlayerStep';
import { GeneralError, refuse } from './Refusal';
import type { Step } from './Step';

export interface Handler {
  route: RequestRoute;
  schema: v.GenericSchema;
  /** Checks the body, does the work and returns the reply's body. */
  run(step: Step, link: Link, body: unknown): unknown;
  /** The same for a player whom the server itself leads, online or not. Requests of a login have none. */
  answer?(ctx: PlayerStep, body: unknown): unknown;
}

type Schema<R extends RequestRoute> = v.GenericSchema<unknown, RequestBody<R>>;
type Reply<R extends RequestRoute> = ServerBody<R> extends undefined ? void : ServerBody<R>;

/** A request of a player who is in the game. */
export function handle<R extends RequestRoute>(
  route: R,
  schema: Schema<NoInfer<R>>,
  run: (ctx: PlayerStep, body: RequestBody<R>) => Reply<NoInfer<R>>,
): Handler {
  const fromLink = handleLink<R>(route, schema, (step, link, body) =>
    run(link.inGame ? step.player(link.uid) : refuse(GeneralError.NotLoggedIn), body),
  );
  return { ...fromLink, answer: (ctx, body) => run(ctx, v.parse(schema, body)) };
}

/** A request that may come before the actor has logged in. */
export function handleLink<R extends RequestRoute>(
  route: R,
  schema: Schema<NoInfer<R>>,
  run: (step: Step, link: Link, body: RequestBody<R>) => Reply<NoInfer<R>>,
): Handler {
  return { route, schema, run: (step, link, body) => run(step, link, v.parse(schema, body)) };
}

export const integer = v.pipe(v.number(), v.safeInteger());

/** For a request that carries nothing: whatever comes is ignored. */
export const noBody = v.pipe(
  v.unknown(),
  v.transform(() => undefined),
);

/** `{}` */
export const emptyBody = v.object({});

/** `{ value: 7 }` */
export const valueBody = v.object({ value: integer });
