import type { RoutoType } from './RoutoType';

/**
 * Route key → `{ request, reply }` or `{ push }`, or all three for a reply that also comes unasked;
 * `undefined` stands for "no body".
 * Each feature adds its routes by declaration merging, for the client and the server alike.
 * Other people's servers go by the names of the bodies' fields too, and send what ours never does.
 */
export interface Messages {
  Heartbeat: { request: Record<string, never>; reply: { value: number } };
}

type KeyOfRoute = { [K in keyof Messages as (typeof RoutoType)[K]]: K };

/** A member of `RoutoType` whose bodies are declared. */
export type Route = keyof KeyOfRoute;

type MessageOf<R extends Route> = Messages[KeyOfRoute[R]];

export type RequestRoute = { [R in Route]: MessageOf<R> extends { request: unknown } ? R : never }[Route];

export type PushRoute = { [R in Route]: MessageOf<R> extends { push: unknown } ? R : never }[Route];

export type RequestBody<R extends Route> = MessageOf<R> extends { request: infer Body } ? Body : never;

/** What the server sends under a route: the reply or the push. */
export type ServerBody<R extends Route> =
  MessageOf<R> extends { reply: infer Body } ? Body : MessageOf<R> extends { push: infer Body } ? Body : never;
