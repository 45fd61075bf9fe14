import { HOUR_MS } from '@/runtime/rules/time';
import { feature, type PlayerStep, type Step } from '@server/core';
import { isBot } from './bots';

declare module '@server/core/registries' {
  interface Records {
    /** By uid, when a person last came or went. */
    lastSeen: number;
  }
}

/** A bot comes back at hours of its own, and stays for a share of the time. */
const VISITS = { leastApart: 5 * HOUR_MS, mostApart: 30 * HOUR_MS, share: 0.4 };

const REACHED_AT_ONCE = 10;
const REACH_EVERY_MS = 20;

/** From 0 up to 1, far apart for neighbouring uids. */
const quirkOf = (uid: number, stride: number) => (uid * stride) % 1;

/** The bot's latest visit, which may be over, and the time at which it comes again. */
function visitOf(now: number, uid: number): { end: number; next: number } {
  const cycle = Math.round(VISITS.leastApart + (VISITS.mostApart - VISITS.leastApart) * quirkOf(uid, Math.SQRT2));
  const arrival = now - ((now + Math.round(cycle * quirkOf(uid, Math.E))) % cycle);
  return { end: arrival + Math.round(VISITS.share * cycle), next: arrival + cycle };
}

/** When a bot next leaves, or comes back. */
export function nextTurnOf({ now }: Step, uid: number): number {
  const { end, next } = visitOf(now, uid);
  return now < end ? end : next;
}

export const isOnline = (step: Step, uid: number): boolean =>
  isBot(uid) ? step.now < visitOf(step.now, uid).end : step.isInGame(uid);

/** Now, for one who is online. */
export function lastSeen(step: Step, uid: number): number {
  if (isBot(uid)) return Math.min(step.now, visitOf(step.now, uid).end);
  return step.isInGame(uid) ? step.now : (step.records('lastSeen').get(uid) ?? step.player(uid).player.loginTime);
}

/** The people who are in the game; bots are not among them. */
export const onlineUids = (step: Step): number[] => step.world.links().map(({ uid }) => uid);

/**
 * Reaches a few of them now, and the others one by one: nobody waits while a crowd is loaded. Whom the step is about, and
 * so has loaded already, comes first: he may act on what he is told.
 */
export function reachEach(
  step: Step,
  uids: readonly number[],
  now: (ctx: PlayerStep) => void,
  later: (at: number, uid: number) => void,
): void {
  const isLoaded = (uid: number) => step.loadedPlayer(uid) !== undefined;
  const inOrder = [...uids.filter(isLoaded), ...uids.filter((uid) => !isLoaded(uid))];
  for (const [index, uid] of inOrder.entries()) {
    if (index < REACHED_AT_ONCE) now(step.player(uid));
    else later(step.now + index * REACH_EVERY_MS, uid);
  }
}

const see = ({ step, player, now }: PlayerStep) => void step.records('lastSeen').set(player.uid, now);

export default feature({ on: { login: see, left: see } });
