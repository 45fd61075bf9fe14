/*
 * Moves fortresses, lodes and posts from one holder to another and runs the timers that follow
 * from it. Every change of holder ends in `settleItem`, which rewrites the stored item, renews its
 * timers, pushes it and then emits `itemChangedHands`. Conquest, damage and abandonment differ
 * only in the terms they bring there. When a timer falls due, it calls back into this code to end
 * a tenure, lift protection or restore the item, so an item's times and its timers have to change
 * together.
 */
import { ActorStaticsType, MapCampType, MapItemType } from '@/runtime/config/CommonEnum';
import { COUNTERATTACK, LODE_TENURE, MENDING, NO_END, PROTECTION, REBUILDING } from '@/world/rules/holdings';
import { feature, integerArg, type Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { countStatic } from '@server/features/player/statics';
import { holdingsOf, mapItem, mapRow, maxDurability, pushItem, type Holder, type MapItem } from './items';

declare module '@server/core/registries' {
  interface WorldDues {
    tenureEnds: number;
    protectionEnds: number;
    itemRestored: number;
  }
  interface WorldHappenings {
    /** The item has its new holder already. */
    itemChangedHands: { id: number; from: Holder; to: Holder };
  }
}

type Terms = Partial<Pick<MapItem, 'since' | 'until' | 'protectedUntil' | 'durability' | 'restoredAt'>>;

const inSeconds = ({ now }: Step, seconds: number) => now + seconds * 1000;

/** What a conqueror finds. */
function termsOfConquest(step: Step, id: number, { camp }: Holder): Terms {
  const row = mapRow(step, id);
  const after = (seconds: number) => inSeconds(step, seconds);
  switch (row.type) {
    case MapItemType.MAP_FORTRESS:
      // The core starts with nothing left and is whole again only when `restore` runs after the
      // rebuilding.
      return { protectedUntil: after(PROTECTION.fortress), durability: 0, restoredAt: after(REBUILDING) };
    case MapItemType.MAP_LODE:
      return { protectedUntil: after(PROTECTION.lode), until: after(LODE_TENURE) };
    default:
      // A post won by a foreign camp gets a time for the counterattack. Back with its own camp it
      // has 0, and no counterattack is due.
      return { protectedUntil: after(PROTECTION.post), restoredAt: camp === row.camp ? 0 : after(COUNTERATTACK) };
  }
}

function keepTimes(step: Step, { id, until, protectedUntil, restoredAt }: MapItem): void {
  const times = [
    ['tenureEnds', until],
    ['protectionEnds', protectedUntil],
    ['itemRestored', restoredAt],
  ] as const;
  for (const [kind, at] of times) {
    // A time of 0 cancels the timer, so that one set under the former holder can't strike the new
    // one.
    if (at > 0) step.schedule(at, kind, id);
    else step.cancel(kind, id);
  }
}

/** Without `terms` the new holder finds it whole and unprotected, and may stay. */
export function settleItem(step: Step, id: number, { camp, legionId }: Holder, terms: Terms = {}): void {
  const item = mapItem(step, id);
  // Copied first, because `Object.assign` below overwrites the stored item itself.
  const from = { camp: item.camp, legionId: item.legionId };
  const whole = { until: NO_END, protectedUntil: 0, durability: maxDurability(step, id), restoredAt: 0 };
  // Later values win: `terms` override `whole` and even `since`, which bots use to date their
  // arrival back. A conquered lode, for example, gets its own `until` and `protectedUntil` but
  // keeps full durability.
  keepTimes(step, Object.assign(item, { camp, legionId, since: step.now, ...whole, ...terms }));
  // The item no longer names its former legion, whose members would otherwise not hear of the
  // loss.
  pushItem(step, id, from.legionId);
  step.emit('itemChangedHands', { id, from, to: { camp, legionId } });
}

/** To the winner of a war, under protection. `takers` are the uids of those who fought for it. */
export function handOverItem(step: Step, id: number, holder: Holder, takers: readonly number[] = []): void {
  settleItem(step, id, holder, termsOfConquest(step, id, holder));
  if (mapRow(step, id).type !== MapItemType.MAP_FORTRESS) return;
  for (const uid of takers) if (!isBot(uid)) countStatic(step.player(uid), ActorStaticsType.OCCUPY_FORTRESS_COUNT);
}

/** A blow to a core or a post, which the attacker gets once nothing is left of it. Tells whether it fell. */
export function damageItem(
  step: Step,
  id: number,
  damage: number,
  attacker: Holder,
  takers?: readonly number[],
): boolean {
  const item = mapItem(step, id);
  // A blow equal to what is left is enough: with 100 left, 100 takes the item and 99 leaves 1.
  if (damage >= item.durability) {
    handOverItem(step, id, attacker, takers);
    return true;
  }
  // Each blow that the item survives puts the mending off again, to `MENDING` seconds from now.
  keepTimes(step, Object.assign(item, { durability: item.durability - damage, restoredAt: inSeconds(step, MENDING) }));
  pushItem(step, id);
  return false;
}

/** A lode goes back to those who had it first; a fortress that humans have won stays theirs. */
export function abandonItem(step: Step, id: number): void {
  const { type, camp } = mapRow(step, id);
  settleItem(step, id, { camp: type === MapItemType.MAP_FORTRESS ? MapCampType.HUMEN : camp, legionId: 0 });
}

function restore(step: Step, id: number): void {
  const [item, { type, camp }] = [mapItem(step, id), mapRow(step, id)];
  // For a post in foreign hands this is the counterattack: it returns to its own camp, and
  // `settleItem` makes it whole.
  if (type === MapItemType.MAP_LIGATURES && item.camp !== camp) return abandonItem(step, id);
  Object.assign(item, { durability: maxDurability(step, id), restoredAt: 0 });
  pushItem(step, id);
}

function endProtection(step: Step, id: number): void {
  // `isProtected` goes by the clock, so the protection has already run out. The push is what tells
  // the clients.
  mapItem(step, id).protectedUntil = 0;
  pushItem(step, id);
}

export default feature({
  world: {
    due: { tenureEnds: abandonItem, protectionEnds: endProtection, itemRestored: restore },
    on: {
      legionDissolved(step, { legionId }) {
        // `holdingsOf` returns a new array, so giving items up inside the loop skips none.
        for (const { id } of holdingsOf(step, legionId)) abandonItem(step, id);
      },
    },
  },
  commands: {
    conquer: {
      usage: '<map item id>',
      about: "give a fortress, lode or post to the player's side",
      run({ step, player }, id) {
        const { id: itemId, type } = mapRow(step, integerArg(id));
        // Posts are held by a camp, not by a legion, hence the 0.
        const legionId = type === MapItemType.MAP_LIGATURES ? 0 : player.basicInfo.legionId;
        // The player is named as a taker, so a fortress also counts in his statistics.
        handOverItem(step, itemId, { camp: MapCampType.HUMEN, legionId }, [player.uid]);
      },
    },
  },
});
