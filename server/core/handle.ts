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

const AT_FIRST_FAULT = { abortEarly: true };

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
  return { ...fromLink, answer: (ctx, body) => run(ctx, v.parse(schema, body, AT_FIRST_FAULT)) };
}

/** A request that may come before the actor has logged in. */
export function handleLink<R extends RequestRoute>(
  route: R,
  schema: Schema<NoInfer<R>>,
  run: (step: Step, link: Link, body: RequestBody<R>) => Reply<NoInfer<R>>,
): Handler {
  return { route, schema, run: (step, link, body) => run(step, link, v.parse(schema, body, AT_FIRST_FAULT)) };
}

export const integer = v.pipe(v.number(), v.safeInteger());

/** Longer than anything that the client lets a player type. Its handler says in words what is too long for its place. */
export const shortText = v.pipe(v.string(), v.maxLength(1000));

/** Longer than any list that the client sends, but for that of all letters in a box. */
export const shortList = <Item>(item: v.GenericSchema<unknown, Item>) => v.pipe(v.array(item), v.maxLength(400));

/** For a request that carries nothing: whatever comes is ignored. */
export const noBody = v.pipe(
  v.unknown(),
  v.transform(() => undefined),
);

/** `{}` */
export const emptyBody = v.object({});

/** `{ value: 7 }` */
export const valueBody = v.object({ value: integer });
