/*
 * Checks the numbers that sciencesAt and heroProps work out, starting from one sample hero with
 * plain soldiers at level 1. Most cases change one part of that squad through propsOf and compare
 * the result with a fixed number or with the unchanged squad.
 */
import { expect, test } from 'vitest';
import { PLAIN_STATS } from '@content/crew/soldiers';
import { PropType } from '@/runtime/config/CommonEnum';
import { heroProps, sciencesAt, type Squad } from './heroProps';

const hero = {
  kinetic: 16,
  kineticGrowth: 2.63,
  energy: 10,
  energyGrowth: 2,
  psionic: 5,
  psionicGrowth: 1,
  command: 14,
  commandGrowth: 1,
};

/**
 * Fields given here replace the defaults. Of the conversion "19.23" only 19 counts.
 */
const propsOf = (squad: Partial<Squad>) => heroProps({ hero, soldier: PLAIN_STATS, level: 1, ...squad }, '19.23');

// Level 0 counts as level 1. At level 3 the sum is 16 + 2 × 2.63 = 21.26, rounded up to 22; at
// level 51 it is 16 + 50 × 2.2 = 126 exactly, which must not be rounded up to 127.
test.each([
  { level: 0, kineticGrowth: 2.63, science: 16 },
  { level: 1, kineticGrowth: 2.63, science: 16 },
  { level: 3, kineticGrowth: 2.63, science: 22 },
  { level: 51, kineticGrowth: 2.2, science: 126 },
])('growth $kineticGrowth gives $science at level $level', ({ level, kineticGrowth, science }) => {
  expect(sciencesAt({ ...hero, kineticGrowth }, level)[PropType.KINETIC_SCIENCE]).toBe(science);
});

test('each point of command leads the whole part of the conversion', () => {
  // Command is 14 at level 1 and 24 at level 11, so the troops are 14 × 19 = 266 and 24 × 19 =
  // 456.
  expect([1, 11].map((level) => propsOf({ level })[PropType.TROOPS_MAX])).toEqual([266, 456]);
});

test.each<[string, Partial<Squad>, PropType[]]>([
  [
    'kinetic science',
    { hero: { ...hero, kinetic: 20 } },
    [PropType.KINETIC_SCIENCE, PropType.KINETIC_ATTACK, PropType.KINETIC_DEFENSE],
  ],
  [
    'energy science',
    { hero: { ...hero, energy: 20 } },
    [PropType.ENERGY_SCIENCE, PropType.ENERGY_ATTACK, PropType.ENERGY_DEFENCE],
  ],
  ['psionic science', { hero: { ...hero, psionic: 20 } }, [PropType.PSIONIC_SCIENCE, PropType.PSIONIC_ATTACK]],
  [
    'command',
    { hero: { ...hero, command: 20 } },
    [PropType.COMMAND_SCIENCE, PropType.TROOPS_MAX, PropType.KINETIC_DEFENSE, PropType.ENERGY_DEFENCE],
  ],
  ['a gene', { genes: { [PropType.PSIONIC_SCIENCE]: 3 } }, [PropType.PSIONIC_ATTACK]],
  [
    'a bonus to a science',
    { bonuses: [{ [PropType.PSIONIC_SCIENCE]: 3 }] },
    [PropType.PSIONIC_SCIENCE, PropType.PSIONIC_ATTACK],
  ],
  ['a shield', { soldier: { ...PLAIN_STATS, shieldLevel: 1 } }, [PropType.ENERGY_DEFENCE]],
  [
    'the soldier level',
    { soldierLevel: 11 },
    [
      PropType.KINETIC_ATTACK,
      PropType.KINETIC_DEFENSE,
      PropType.ENERGY_ATTACK,
      PropType.ENERGY_DEFENCE,
      PropType.PSIONIC_ATTACK,
    ],
  ],
])('%s raises its own numbers and no others', (_, squad, raised) => {
  const plain = new Map(Object.entries(propsOf({})));
  const higher = Object.entries(propsOf(squad)).filter(([prop, value]) => value > (plain.get(prop) ?? 0));
  // The order counts too: Object.entries yields integer keys in ascending order, so each expected
  // list must follow the numeric values of PropType.
  expect(higher.map(([prop]) => Number(prop))).toEqual(raised);
});

test('bonuses add up before their shares count, and no gene takes a science below 1', () => {
  const more = { [PropType.TROOPS_MAX]: 17, [PropType.MAX_TROOPS_PER]: 500 };
  // 266 + 2 × 17 = 300, and two shares of 500 make 1000 ten-thousandths, so 300 × 1.1 = 330.
  expect(propsOf({ bonuses: [more, more] })[PropType.TROOPS_MAX]).toBe(330);
  // 14 - 30 would be -16; it is held at 1, which leads 1 × 19 troops.
  expect(propsOf({ genes: { [PropType.COMMAND_SCIENCE]: -30 } })[PropType.TROOPS_MAX]).toBe(19);
});
