import { setup } from '@/runtime/start/setup';
import type { RequestBody, RequestRoute } from './Messages';
import { NetworkMgr } from './NetworkMgr';

/**
 * For a request that a second tap must not repeat: it is not sent again until it is answered or refused, ten seconds
 * have passed or the link is lost. `masked` keeps all touches away meanwhile. Tells whether it was sent.
 */
export function askOnce<R extends RequestRoute>(route: R, body: RequestBody<R>, { masked = false } = {}): boolean {
  if (isAsked(route) || !NetworkMgr.send(route, body)) return false;
  NetworkMgr.openRequests.add(route, masked ? setup.hosts?.UIManager?.showCommonMaskPanel() : undefined);
  return true;
}

export const isAsked = (route: RequestRoute): boolean => NetworkMgr.openRequests.has(route);
