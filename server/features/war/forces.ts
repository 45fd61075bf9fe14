import { BattleCamp, MapCampType, MapItemType } from '@/runtime/config/CommonEnum';
import type { Dice } from '@/runtime/rules/Dice';
import { format } from '@/runtime/rules/format';
import { textOf } from '@/runtime/rules/lookUps';
import { forcesIdOf, garrisonOf } from '@/war/rules/garrisons';
import { WarText } from '@/war/WarText';
import { monsterTeam, type Army } from '@server/battle/armies';
import { feature, type Step } from '@server/core';
import { findLegion, memberUids } from '@server/features/legion/legions';
import { botArmy, botCards, isBot } from '@server/features/people/bots';
import { armyOf, cardOf, type Card } from '@server/features/people/people';
import { mapItem } from '@server/features/world/items';
import { isCampWar, membersOf, rowOfItem, type War } from './wars';

declare module '@server/core/registries' {
  interface Glimpses {
    /** None in peace. */
    armyAtWar: Army | undefined;
  }
}

/** Those who answer a call to a post: a little above its garrison in level, and up to a few more in number. */
const VOLUNTEERS = { lead: 1, more: 5 };

export const hasTroops = (step: Step, uid: number): boolean => armyOf(step, uid).fighters.length > 0;

const nearest = (cards: readonly Card[], level: number, count: number) =>
  cards.toSorted((a, b) => Math.abs(a.level - level) - Math.abs(b.level - level)).slice(0, count);

export const isGarrison = (war: War, camp: BattleCamp): boolean =>
  camp === BattleCamp.RIGHT && war.sides[camp].legionId === 0;

/** The computer's defenders of an item. Its human forces are made up like the bots of their level. */
export function garrisonAt(step: Step, itemId: number): Army[] {
  if (mapItem(step, itemId).camp === MapCampType.MONSTE) return monsterTeam(step.tables, forcesIdOf(itemId)).armies;
  const { size, shipLevel } = garrisonOf(rowOfItem(step, itemId));
  const squadron = textOf(step.tables, WarText.Squadron);
  return nearest(botCards(step), shipLevel, size).map((card, index) => ({
    ...botArmy(step, card),
    // Below zero, so that no commander is ever taken for the owner.
    owner: { uid: -card.uid, name: format(squadron, index + 1), level: card.level },
    deadRate: 1,
  }));
}

/** As they stand now, in the order of their queue. */
export const armiesOf = (step: Step, war: War, camp: BattleCamp): Army[] =>
  isGarrison(war, camp)
    ? garrisonAt(step, war.itemId)
    : membersOf(step, war, camp).map(
        (uid) => (isBot(uid) ? undefined : step.glimpse('armyAtWar', uid)) ?? armyOf(step, uid),
      );

/** The bots who may come to a post, the best fitting first. */
export function volunteersFor(step: Step, itemId: number, dice: Dice): Card[] {
  const { size, shipLevel } = garrisonOf(rowOfItem(step, itemId));
  return nearest(botCards(step), shipLevel + VOLUNTEERS.lead, size + Math.round(dice.between(0, VOLUNTEERS.more)));
}

/** The bots who will come for a side. A legion guards a lode with no more than the lode's level is worth. */
export function botsFor(step: Step, war: War, camp: BattleCamp, dice: Dice): Card[] {
  if (isGarrison(war, camp)) return [];
  if (isCampWar(war)) return volunteersFor(step, war.itemId, dice);
  const legion = findLegion(step, war.sides[camp].legionId);
  const bots = (legion ? memberUids(legion) : []).filter(isBot).map((uid) => cardOf(step, uid));
  const row = rowOfItem(step, war.itemId);
  const { size, shipLevel } = garrisonOf(row);
  return camp === BattleCamp.RIGHT && row.type === MapItemType.MAP_LODE ? nearest(bots, shipLevel, size) : bots;
}

export default feature({
  glimpses: {
    armyAtWar({ step, player }) {
      const { legionWarId, campWarId } = player.battleIdInfo;
      return legionWarId || campWarId ? armyOf(step, player.uid) : undefined;
    },
  },
});
