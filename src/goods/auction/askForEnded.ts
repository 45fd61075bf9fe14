import { CustomEvents } from '@/runtime/config/CustomEvents';
import { isAsked } from '@/runtime/net/askOnce';
import type { RequestRoute } from '@/runtime/net/Messages';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent, type Wire } from '@/runtime/wiring';
import type { AuctionGoodsRow } from './AuctionModel';

/** The server's clock may be a little behind ours. */
const GRACE_MS = 1000;

/** Nobody is told when a lot ends, so its list is asked for anew: once for each end, even if the lot stays. */
export const askForEnded =
  (route: RequestRoute, lots: () => readonly AuctionGoodsRow[], ask: () => void): Wire =>
  () => {
    let askedAt = 0;
    const tick = onEvent(CustomEvents.SecondOver, () => {
      const now = TimeMgr.now() * 1000 - GRACE_MS;
      if (!lots().some(({ overTime }) => overTime > askedAt && overTime <= now)) return;
      if (!NetworkMgr.isConnectedStatus() || isAsked(route)) return;
      askedAt = now;
      ask();
    });
    return tick();
  };
