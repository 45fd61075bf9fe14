import type { Component } from '@/engine';
import type { EventId, EventName, Payload } from './config/CustomEvents';
import { EventMgr, type Listener } from './EventMgr';
import type { Route, ServerBody } from './net/Messages';
import { NetworkMgr, type RouteCallback } from './net/NetworkMgr';

/** One thing that its owner listens to. Calling it starts the listening and returns the way to end it. */
export type Wire = () => () => void;

/** Starts all wires and returns the way to end them. */
export function connect(wiring: readonly Wire[]): () => void {
  const ends = wiring.map((wire) => wire());
  return () => ends.forEach((end) => end());
}

/** Lets a component listen while it is enabled. Call it once, in `onLoad`. */
export function whileEnabled(component: Component, ...wiring: Wire[]): void {
  component.keep('enabled', () => connect(wiring));
}

/** Lets a component listen from now until it is destroyed, also while it is hidden. */
export function whileAlive(component: Component, ...wiring: Wire[]): void {
  component.keep('alive', () => connect(wiring));
}

export function onEvent<N extends EventName>(event: EventId<N>, listener: Listener<NoInfer<N>>): Wire {
  return () => {
    const owner = {};
    EventMgr.on(event, listener, owner);
    return () => EventMgr.off(event, listener, owner);
  };
}

/** For events that all call for the same, whatever they carry. */
export function onAnyEvent(events: readonly EventId[], listener: () => void): Wire {
  return () => connect(events.map((event) => onEvent(event, () => listener())));
}

/** Hears every message of a route, refusals too. */
export function onMessage<R extends Route>(route: R, callback: RouteCallback<R>): Wire {
  return () => {
    const owner = {};
    NetworkMgr.register(route, callback, owner);
    return () => NetworkMgr.unregister(route, callback, owner);
  };
}

/** Route → state change → event: a message with status 0 is applied, then the event carries what `apply` returned. */
export function onRoute<R extends Route>(route: R, apply: (body: ServerBody<R>) => void): Wire;
export function onRoute<R extends Route, N extends EventName>(
  route: R,
  apply: (body: ServerBody<R>) => undefined extends Payload<N> ? Payload<N> | void : Payload<N>,
  event: EventId<N>,
): Wire;
export function onRoute<R extends Route>(
  route: R,
  apply: (body: ServerBody<R>) => Payload<EventName> | void,
  event?: EventId,
): Wire {
  return onMessage(route, (message) => {
    if (!message.ok) return;
    const payload = apply(message.body);
    if (event) EventMgr.emit(event, payload ?? undefined);
  });
}

/** For `onRoute`: the event carries the body as it came. */
export const passOn = <Body>(body: Body): Body => body;

/** For `onRoute`: nothing changes, and the event carries nothing. */
export const nothing = (): void => {};
