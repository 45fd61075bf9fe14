/*
 * Checks how hero heads, cards and the experience bar look after they are given data. Each test
 * starts a client, mounts one component and compares what its nodes show. Several cases run on the
 * same mounted component, so marks or effects left over from the case before would fail the next
 * one.
 */
import { expect, it } from 'vitest';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { CREW, startCrewClient } from '@testing/features/crewClient';
import { ModelClient } from '@testing/ModelClient';
import { mount } from '@testing/mount';
import { ArmyHeadItem, HeroHead } from './ArmyHeadItem';
import { ArmyHeadWithExpItem, ExpHead } from './ArmyHeadWithExpItem';
import { ArmyItem, HeroCard } from './ArmyItem';

it('marks a head that is ready for a breakthrough, or has had them all', async () => {
  const { client } = await ModelClient.start();
  const head = mount(ArmyHeadItem, <HeroHead />);
  // Level, gene level and the marks expected. At gene level 3 the mark appears at level 40 but not
  // at 39; at gene level 7 the other mark shows at level 12 as well as 60.
  const cases = [
    [40, 3, ['突破']],
    [39, 3, []],
    [12, 7, ['满阶']],
    [60, 7, ['满阶']],
    [30, 0, []],
  ] as const;
  for (const [level, geneLevel, marks] of cases) {
    head.refresh(1001, level, geneLevel);
    expect(client.texts(head.node)).toEqual([String(level), ...marks, '卓娅']);
  }
});

it('lets a card glow only while its hero is not locked', async () => {
  await startCrewClient();
  const card = mount(ArmyItem, <HeroCard />);
  const glows = (heroId: number) => {
    card.refresh([{ heroId, level: 0, new: false }], 0, AmryShowingPanelType.Illustrate);
    return card.qualityEffect.node.visible;
  };
  expect([1052, CREW.legendMedic].map(glows)).toEqual([false, true]);
});

it('gives a reused card the effect of its last hero only, however late the others load', async () => {
  const { client } = await ModelClient.start();
  const card = mount(ArmyItem, <HeroCard />);
  const effects = () => card.qualityEffect.node.children.filter(({ active }) => active).map(({ name }) => name);
  // Heroes loaded in a row, then the effects that may remain. After 1007 and 1001 none may be
  // active, so a late effect of 1007 would fail here.
  const cases = [
    [[1005, 1004], ['cardRare']],
    [[1007, 1001], []],
    [[1004, 1007], ['cardEpic']],
    [[1005], ['cardLegend']],
  ] as const;
  for (const [heroIds, shown] of cases) {
    // The loads follow each other without waiting, so they overlap until `play` lets them finish.
    for (const HeroID of heroIds) card.load({ HeroID });
    await client.play();
    expect(effects()).toEqual(shown);
  }
});

// `level` and `share` describe the hero after the gain, `from` and `to` the bar before and after
// its animation. Inside level 1, a gain of 200 moves it from 0.25 to 0.75, so 200 is half of that
// level's experience. At the top level the bar stays full although the share is 0.
it.each([
  { gain: 'none', level: 1, share: 0.25, addExp: 0, from: 0.25, to: 0.25, levelUp: false },
  { gain: 'inside a level', level: 1, share: 0.75, addExp: 200, from: 0.25, to: 0.75, levelUp: false },
  { gain: 'up to a new level', level: 2, share: 0, addExp: 100, from: 0.75, to: 0, levelUp: true },
  { gain: 'over several levels', level: 4, share: 0.5, addExp: 9000, from: 0, to: 0.5, levelUp: true },
  { gain: 'at the top level', level: 60, share: 0, addExp: 0, from: 1, to: 1, levelUp: false },
])('fills the experience bar for a gain $gain', async ({ level, share, addExp, from, to, levelUp }) => {
  const { client } = await ModelClient.start();
  const item = mount(ArmyHeadWithExpItem, <ExpHead />);
  const heroExp = share * (ResTableMgr.row(ResTableNames.heroLevelCfg, level)?.exp ?? 0);
  item.refreshItem({ heroId: 1001, level, heroExp, addExp }, true);
  // Read before any time is played, so this is the starting point of the animation.
  expect(item.bar.progress).toBeCloseTo(from);
  await client.play(0.9);
  expect([item.bar.progress, item.preview.progress]).toEqual([expect.closeTo(to), expect.closeTo(to)]);
  expect(item.node.find('jiesuanjiemian_jingyan') !== null).toBe(levelUp);
});
