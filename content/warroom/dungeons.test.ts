/*
 * Checks the loaded content as a whole: the order of the main line, names, promised rewards,
 * recruits and levels. The tables are loaded once and shared by all tests, which only read them.
 * Most tests collect the offenders and compare them with an empty list, so a failure shows what is
 * wrong and not just that something is.
 */
import { expect, test } from 'vitest';
import { loadContent } from '@content/load';
import { DungeonDifficultyType, DungeonType } from '@/runtime/config/ClientEnum';
import { ParticipateType, RewardType } from '@/runtime/config/CommonEnum';
import { paresGameGoods, parseDropList } from '@/runtime/rules/goods';
import { oneTo } from '@/runtime/rules/lists';
import { groupBy } from '@/runtime/rules/records';
import { heroLevelAfter, shipLevel } from './curves';

const tables = await loadContent();
const { dungeonCfg, chapterCfg, textCfg, dropCfg, heroCfg, soldiersCfg, initialHeroCfg } = tables;
const dungeons = Object.values(dungeonCfg);

test('the main line runs through all chapters without a gap, with one timed and one team dungeon beside each', () => {
  // Side dungeons carry serial 0 and drop out here.
  const mainLine = dungeons.filter(({ serial }) => serial);
  expect(mainLine.map(({ serial }) => serial)).toEqual(oneTo(320));
  // 320 on the main line, 20 timed ones and 19 for teams, as chapter 1 has none of the latter.
  expect(dungeons).toHaveLength(359);
  for (const { chapter, dungeonId } of Object.values(chapterCfg)) {
    const id = (number: number) => chapter * 100 + number;
    // The timed dungeon takes number 6, which pushes the sixteenth main step, the boss, to 17.
    expect(dungeonId).toBe(id(17));
    expect(dungeonCfg[id(6)]).toMatchObject({ serial: 0, type: DungeonType.Dynamic, unlock: [id(5)], num: 1 });
    if (chapter > 1)
      expect(dungeonCfg[id(18)]).toMatchObject({ participation: ParticipateType.MULTI, unlock: [id(17)] });
  }
});

test('every dungeon has a name of its own that fits its bar', () => {
  const names = dungeons.map(({ name }) => textCfg[name]?.text ?? '');
  expect(names.filter((name, index) => name.length > 6 || names.indexOf(name) !== index)).toEqual([]);
});

test('the start panel promises what the drops hold, in its four slots', () => {
  const drops = groupBy(dropCfg, (row) => row.dropId);
  // Resolves a drop list to the goods behind its ids. The weights are left out, since only the
  // contents are compared.
  const held = (list: string) =>
    parseDropList(list).flatMap(([dropId]) => drops.get(dropId)?.map((row) => [row.itemType, row.itemId, row.num]));
  for (const { rewardShow, firstSign, dropFirst, drop } of dungeons) {
    const shown = paresGameGoods(rewardShow).map(({ type, id, num }) => [type, id, num]);
    // The n-th sign belongs to the n-th good shown, '1' for the first clear and '0' for every
    // clear. Order counts too, as both sides are compared as lists.
    expect(shown.filter((_, index) => firstSign[index] === '1')).toEqual(held(dropFirst));
    expect(shown.filter((_, index) => firstSign[index] === '0')).toEqual(held(drop));
    expect(shown.length).toBeLessThanOrEqual(4);
  }
});

test('first clears bring heroes that nobody has yet: in chapter 1 one of each kind of troops', () => {
  const recruits = dungeons.flatMap(({ chapter, rewardShow }) =>
    paresGameGoods(rewardShow).flatMap(({ type, id }) => (type === RewardType.HERO ? [{ chapter, id }] : [])),
  );
  // Heroes whom a player starts with count as well, so no first clear may bring one of them.
  const everyone = [...recruits.map(({ id }) => id), ...Object.values(initialHeroCfg).map(({ heroId }) => heroId)];
  expect(new Set(everyone).size).toBe(everyone.length);
  const firstKinds = recruits
    .filter(({ chapter }) => chapter === 1)
    .map(({ id }) => soldiersCfg[heroCfg[id]?.soldierId ?? 0]?.type);
  expect(firstKinds.sort()).toEqual([1, 2, 3, 4]);
});

test('the enemy’s level never falls from one common dungeon to the next, and a boss reads highest so far', () => {
  // Two marks are kept: the level of the last normal dungeon, and the highest level of any so far.
  // Elites must reach the first, bosses the second. An elite does not raise the first mark, so the
  // normal dungeon after it may be easier.
  const seen = { common: 0, any: 0 };
  for (const { serialNumber, difficulty, monsterArmyId } of dungeons.filter(({ serial }) => serial)) {
    const level = tables.monsterArmyCfg[monsterArmyId]?.Level ?? 0;
    expect(level, serialNumber).toBeGreaterThanOrEqual(
      difficulty === DungeonDifficultyType.Boss ? seen.any : seen.common,
    );
    if (difficulty === DungeonDifficultyType.Normal) seen.common = level;
    seen.any = Math.max(seen.any, level);
  }
});

test('no mile expects a hero level that the college of its ship cannot allow', () => {
  const allowedAt = (mile: number) => {
    // The ship's level lies between whole numbers on most miles, and a college row exists only for
    // whole ones, so 2.5 reads row 2. A missing row allows level 0, which makes the mile fail.
    const college = tables.militaryCollegeCfg[Math.floor(shipLevel(mile))];
    return tables.geneLevelCfg[college?.geneLevelLimit ?? 0]?.heroLevelLimit ?? 0;
  };
  expect(oneTo(320).filter((mile) => heroLevelAfter(mile) > allowedAt(mile))).toEqual([]);
});
