/*
 * Keeps track of who collects at which resource place of a fortress, and builds the pages that
 * show it. The claims lie in one list per fortress, which `claimsIn` hands out for callers to
 * change in place. Reading also cleans up: bots' claims drop out once their time is over, while a
 * player's stays until it is removed explicitly, because he still has to be paid.
 * `sendBotsToCollect` tops up the bots' claims and pushes the page of each type that gained some.
 */
import type { FortressResInfo, ResAreaPage } from '@/fortress/messages';
import { UNCLAIMED } from '@/fortress/rules/collecting';
import { byIndex } from '@/fortress/rules/pages';
import { locationsOf, resourceAt } from '@/fortress/rules/places';
import type { FortressResourceRow } from '@/fortress/tables';
import { FortressResBuffType, FortressResType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { Dice } from '@/runtime/rules/Dice';
import { enumValues } from '@/runtime/rules/enums';
import { pickOne } from '@/runtime/rules/lists';
import { feature, fillMissing, GeneralError, refuse, type Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { hasOnlookers, pushToOnlookers } from './onlookers';
import { residentUids } from './residents';

/** Somebody's collection at a place. */
export interface Claim extends Pick<FortressResInfo, 'index' | 'uid' | 'endTime' | 'selectEndTime' | 'buffType'> {
  type: FortressResType;
  startTime: number;
  /** When somebody saw the place change hands, or else `startTime`. */
  takenAt: number;
}

declare module '@server/core/registries' {
  interface Records {
    /** By fortress. */
    claims: Claim[];
  }
}

/** In each area. */
const BOT_CLAIMS = 5;
/** A bot that is found at work has done at most this share of it. */
const MOST_DONE = 0.8;

export const RES_TYPES = enumValues(FortressResType);

/** What is changed in place is stored. A bot's collection is over with its time; nothing else comes of it. */
export function claimsIn(step: Step, fortressId: number): Claim[] {
  const records = step.records('claims');
  const claims = records.get(fortressId) ?? [];
  const running = claims.filter(({ uid, endTime }) => !isBot(uid) || endTime > step.now);
  // When a bot's claim has run out, a new array takes the place of the old one, so fetch the list
  // anew instead of holding on to it for later: additions to the old array would be lost.
  return records.set(fortressId, running.length < claims.length ? running : claims);
}

/**
 * An index from a request that fits no place of the fortress ends here in NotFound.
 */
export const resourceOf = (step: Step, fortressId: number, { type, index }: Pick<Claim, 'type' | 'index'>) =>
  resourceAt(step.tables, fortressId, type, index) ?? refuse(GeneralError.NotFound);

/**
 * A `selectEndTime` of 0 is long past, so no effect can be chosen until a choice is offered.
 */
export const newClaim = (
  place: Pick<Claim, 'uid' | 'type' | 'index'>,
  { maxTime }: FortressResourceRow,
  startTime: number,
  takenAt = startTime,
): Claim => ({
  ...place,
  startTime,
  takenAt,
  endTime: startTime + maxTime,
  selectEndTime: 0,
  buffType: FortressResBuffType.NONE,
});

/**
 * Name and legion are looked up for each page instead of being kept in the claim, so they follow
 * the collector's card.
 */
function collectorOf(step: Step, { uid, endTime, selectEndTime, buffType }: Claim): typeof UNCLAIMED {
  const { name: actorName, legionId } = cardOf(step, uid);
  return { uid, actorName, legionId, endTime, selectEndTime, buffType };
}

export function resPage(step: Step, fortressId: number, type: FortressResType): ResAreaPage {
  const claims = claimsIn(step, fortressId).filter((claim) => claim.type === type);
  // The places come from the tables and not from the claims, so a free place is listed too, as
  // UNCLAIMED.
  const infos = locationsOf(step.tables, fortressId).map(({ num: index }): FortressResInfo => {
    const claim = claims.find((each) => each.index === index);
    const fortressResId = resourceOf(step, fortressId, { type, index }).id;
    return { resType: type, page: 1, index, fortressResId, ...(claim ? collectorOf(step, claim) : UNCLAIMED) };
  });
  return { type, areaActorIndex: byIndex(infos) };
}

export function pushResPage(step: Step, fortressId: number, type: FortressResType): void {
  pushToOnlookers(step, fortressId, RoutoType.PushResPage, resPage(step, fortressId, type));
}

/** The bots have no timers: whoever looks in finds some of them at work, as if they had begun a while ago. */
export function sendBotsToCollect(step: Step, fortressId: number): void {
  // The seed is the time in whole seconds plus the fortress: 12,500 ms and fortress 7 give 19.
  // Within the same second, a fortress starts from the same series of rolls.
  const dice = new Dice(Math.floor(step.now / 1000) + fortressId);
  const random = () => dice.next();
  const claims = claimsIn(step, fortressId);
  const bots = residentUids(step, fortressId).filter(isBot);
  const isWatched = hasOnlookers(step, fortressId);
  for (const type of RES_TYPES) {
    // A function and not a list, because each round adds a claim: the bot and the place just used
    // must be gone from the next choice.
    const ofType = () => claims.filter((claim) => claim.type === type);
    const before = claims.length;
    for (let count = ofType().filter(({ uid }) => isBot(uid)).length; count < BOT_CLAIMS; count++) {
      // Idle is judged within the type, so one bot may hold a claim of each type at the same time.
      const idle = bots.filter((uid) => !ofType().some((claim) => claim.uid === uid));
      const free = locationsOf(step.tables, fortressId).filter(
        ({ num }) => !ofType().some(({ index }) => index === num),
      );
      // Bots never take one of the last five free places: with six free one more bot is sent, with
      // five none.
      if (idle.length === 0 || free.length <= BOT_CLAIMS) break;
      const place = { uid: pickOne(idle, random), type, index: pickOne(free, random).num };
      const resource = resourceOf(step, fortressId, place);
      // With a `maxTime` of 100 minutes and a roll of 0.5, the bot began 40 minutes ago and has 60
      // to go. As it has done at most 80 percent, a new claim is not over at once and outlasts the
      // clean-up in `claimsIn` when the page is built.
      const startTime = step.now - Math.round(resource.maxTime * MOST_DONE * random());
      // If somebody is watching, the place changes hands before his eyes now, whatever the
      // invented start says; the short protection after a change of hands counts from `takenAt`.
      claims.push(newClaim(place, resource, startTime, isWatched ? step.now : startTime));
    }
    if (claims.length > before) pushResPage(step, fortressId, type);
  }
}

export default feature({
  records: { claims: (claims) => claims.forEach((claim) => fillMissing(claim, { takenAt: claim.startTime })) },
});
