import { CustomEvents } from '@/runtime/config/CustomEvents';
import { onEvent, type Wire } from '@/runtime/wiring';
import { NetworkMgr } from './NetworkMgr';

/** For what others change unheard: asks again after so many seconds, as long as the link stands. */
export const askEvery =
  (seconds: number, ask: () => void): Wire =>
  () => {
    let waited = 0;
    const tick = onEvent(CustomEvents.SecondOver, () => {
      waited = (waited + 1) % seconds;
      if (waited === 0 && NetworkMgr.isConnectedStatus()) ask();
    });
    return tick();
  };
