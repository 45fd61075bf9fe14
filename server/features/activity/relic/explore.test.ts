import { expect, it } from 'vitest';
import type { ExpeditionCardRow } from '@/activity/relic/tables';
import { ExpeditionEventType, HeroQuality } from '@/runtime/config/CommonEnum';
import { Dice } from '@/runtime/rules/Dice';
import { oneTo, sumOf } from '@/runtime/rules/lists';
import cards from '@content/activity/relic/cards';
import events from '@content/activity/relic/events';
import { assemble } from '@content/load';
import { explore } from './explore';

const JOURNEYS = 400;
const tables = assemble({ cards, events });
const kinds = oneTo(8);

const cardAt = (skillType: number, quality: HeroQuality) => {
  const card = Object.values(tables.expeditionCardCfg).find(
    (row) => row.skillType === skillType && row.quality === quality,
  );
  if (!card) throw new Error(`No card of kind ${skillType} and quality ${quality}`);
  return card;
};

/** Journeys with this card and two plain ones of other kinds. */
function journeysWith(card: ExpeditionCardRow) {
  const dice = new Dice(7);
  const others = kinds.filter((kind) => kind !== card.skillType).slice(0, 2);
  const team = [card, ...others.map((kind) => cardAt(kind, HeroQuality.NORMAL))];
  const luck = { tables, random: () => dice.next() } as Parameters<typeof explore>[0];
  return oneTo(JOURNEYS).map(() => explore(luck, team).rounds);
}

it.each(kinds)('a better card of kind %i pays', (skillType) => {
  const [plain, rare, epic, legend] = [HeroQuality.NORMAL, HeroQuality.RARE, HeroQuality.EPIC, HeroQuality.LEGEND].map(
    (quality) => sumOf(journeysWith(cardAt(skillType, quality)).flat(), ({ rewards = [] }) => rewards.length),
  );
  expect([plain, rare, epic, legend]).toEqual([plain, rare, epic, legend].sort((a = 0, b = 0) => a - b));
});

it.each(kinds)('the skill of kind %i pays, whatever stars its card brings', (skillType) => {
  const card = cardAt(skillType, HeroQuality.LEGEND);
  // Twice as much of a find counts as one more.
  const [idle = 0, skilled] = [{ ...card, parameter: [0, 0] as const }, card].map((each) =>
    sumOf(journeysWith(each).flat(), ({ rewards = [] }) => sumOf(rewards, ({ num }) => 1 + Math.log2(num))),
  );
  expect(skilled).toBeGreaterThan(1.03 * idle);
});

it('begins with a find, meets nothing twice, and ends without stars or with a boss', () => {
  for (const rounds of journeysWith(cardAt(1, HeroQuality.NORMAL))) {
    const types = rounds.map(({ eventId }) => tables.expeditionEventCfg[eventId]?.eventType);
    expect(types[0]).toBe(ExpeditionEventType.TREASURE_BOX);
    expect(rounds[0]?.rewards).toHaveLength(1);
    expect(new Set(rounds.map(({ eventId }) => eventId)).size).toBe(rounds.length);
    expect(rounds.slice(0, -1).every(({ star }) => star > 0)).toBe(true);
    expect(types.indexOf(ExpeditionEventType.BOSS)).toBe(rounds.length === 10 ? 9 : -1);
    expect(rounds.length === 10 || rounds.at(-1)?.star === 0).toBe(true);
  }
});
