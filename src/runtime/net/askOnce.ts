import { setup } from '@/runtime/start/setup';
import type { RequestBody, RequestRoute } from './Messages';
import { NetworkMgr } from './NetworkMgr';

interface Manner {
  /** Nothing else is asked under this route meanwhile: for fights, recruitment and the pages of a list. */
  alone?: boolean;
  /** `alone`, and all touches are kept away meanwhile. */
  masked?: boolean;
}

const wishOf = <R extends RequestRoute>(route: R, body: RequestBody<R>) => JSON.stringify([route, body]);

/**
 * For whatever costs, gives or moves something. Asking for the same again is the same wish until a moment after it was
 * answered or refused, or until the link is lost or has shown that no answer will come. Tells whether it was sent.
 */
export function askOnce<R extends RequestRoute>(
  route: R,
  body: RequestBody<R>,
  { masked = false, alone = masked }: Manner = {},
): boolean {
  const { openRequests } = NetworkMgr;
  const wish = wishOf(route, body);
  if (openRequests.hasWish(wish) || (alone && isAsked(route)) || !NetworkMgr.send(route, body)) return false;
  openRequests.add({ route, wish, onEnd: masked ? setup.hosts?.UIManager?.showCommonMaskPanel() : undefined });
  return true;
}

interface Repeatable {
  /** So often before it is answered. */
  most?: number;
  /** Runs once: when it is answered, however late, or the link is lost. */
  onEnd?: (isAccepted: boolean) => void;
}

/**
 * For what only reads, and for what is meant with every tap, if somebody must know whether it is under way. Whatever else
 * is asked goes by `SendSocketMsg`. Tells whether it was sent.
 */
export function ask<R extends RequestRoute>(
  route: R,
  body: RequestBody<R>,
  { most = Infinity, onEnd }: Repeatable = {},
): boolean {
  const { openRequests } = NetworkMgr;
  const wish = wishOf(route, body);
  if (openRequests.countOf(wish) >= most || !NetworkMgr.send(route, body)) return false;
  openRequests.add({ route, wish, mayRepeat: true, onEnd });
  return true;
}

export const isAsked = (route: RequestRoute): boolean => NetworkMgr.openRequests.latestOf(route) !== undefined;

/** Whether the answer that the player waits for is already that to this request. */
export const isAwaited = <R extends RequestRoute>(route: R, body: RequestBody<R>): boolean =>
  NetworkMgr.openRequests.latestOf(route) === wishOf(route, body);
