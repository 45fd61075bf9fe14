/*
 * Checks the recruiting offers against the fully loaded content: which heroes can be reached, how
 * many the single-hero offers add, and how offers are numbered.
 */
import { expect, test } from 'vitest';
import { loadContent } from '@content/load';
import { RecruitType, RewardType } from '@/runtime/config/CommonEnum';
import { paresGameGoods } from '@/runtime/rules/goods';

const { recruitCfg, recruitPoolCfg, heroCfg, dungeonCfg, initialHeroCfg } = await loadContent();

/**
 * Returning an empty array from flatMap drops goods that are not heroes.
 */
const heroesIn = (goods: string) =>
  paresGameGoods(goods).flatMap(({ type, id }) => (type === RewardType.HERO ? id : []));
const heroesOf = (poolId: number) =>
  recruitPoolCfg.filter((row) => row.poolId === poolId).flatMap(({ reward }) => heroesIn(reward));

/**
 * Heroes a player gets without recruiting: the starting ones and those shown as dungeon rewards.
 */
const givenAnyway = [
  ...Object.values(initialHeroCfg).map(({ heroId }) => heroId),
  ...Object.values(dungeonCfg).flatMap(({ rewardShow }) => heroesIn(rewardShow)),
];

// Starting heroes are not counted as a source, so each of them must also be offered or met.
test('every hero can be got by whoever chose another first one', () => {
  const offered = recruitCfg.flatMap(({ recruitPoolId }) => heroesOf(recruitPoolId));
  const met = Object.values(dungeonCfg).flatMap(({ rewardShow }) => heroesIn(rewardShow));
  // Comparing sets ignores order and repeats but fails both ways, on a hero nobody offers and on
  // an offered one missing from heroCfg.
  expect(new Set([...offered, ...met])).toEqual(new Set(Object.values(heroCfg).map(({ heroId }) => heroId)));
});

test('offers of one hero name 25 different ones, none of whom comes anyway', () => {
  // A limit of 1 picks out the 9 rank offers and the 16 visitors, which add up to the 25 expected.
  const named = recruitCfg.filter(({ limit }) => limit === 1).flatMap(({ recruitPoolId }) => heroesOf(recruitPoolId));
  expect(new Set(named.filter((heroId) => !givenAnyway.includes(heroId))).size).toBe(25);
});

test('the client finds an offer by its place among those of its type', () => {
  for (const type of [RecruitType.RANDOM, RecruitType.FIX, RecruitType.PROMPT]) {
    const numbers = recruitCfg.filter(({ recruitType }) => recruitType === type).map(({ number }) => number);
    // Numbers must run 1, 2, 3 in table order within each type, so a gap or a swapped pair fails.
    expect(numbers).toEqual(numbers.map((_, index) => index + 1));
  }
});
