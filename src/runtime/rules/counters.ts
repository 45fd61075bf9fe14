import type { ActorCountInfo } from '@/player/messages';

/** The `maxCount` of a counter that only counts. */
export const UNLIMITED = -1;

/** Of its allowance, that is: bought uses don't count. A missing counter has none. */
export const hasUsesLeft = (counter: ActorCountInfo | undefined): boolean =>
  counter !== undefined && (counter.maxCount === UNLIMITED || counter.count < counter.maxCount);
