import { ResTableNames } from '@/runtime/config/ResTableNames';
import { HOUR, MINUTE } from '@/runtime/rules/time';
import type { ExploreTaskRow } from '@/starship/explore/tables';
import { constants, keyed, pictures, texts, type Rows } from '@content/define';
import { goodsText, item, material, type Triple } from '@content/goods/notation';
import { references, to } from '@content/references';
import { SITES, type Site } from './sites';

export const EXPLORING = {
  ExploreTaskInitial: 7,
  ExploreTaskMax: 10,
  /** Seconds from one offer to the next. */
  ExploreTaskTime: HOUR,
  ExploreTaskQueueMax: 2,
  ExploreDroneSuccessRate: 500,
  ExploreDailyFriendHelpMax: 5,
  /** A day's helps of one friend, the chance that each adds, and what it gains by a level of his hangar. */
  ExploreHelpsPerFriend: 2,
  ExploreFriendRate: 500,
  ExploreFriendRatePerLevel: 50,
};

const FIRST_TASK = 1001;
const [NAMES, FAILURES, ICONS] = [9711000, 9711100, 9711000];
const [SERUM_C, SERUM_B, SERUM_A, SERUM_S, MEMORY_CHIP] = [102, 103, 104, 105, 114];
const [RAW_GEM, SALVAGE, SAMPLES] = [136, 212, 213];

/** A site's five tasks. The chance is the least of its grade; `worth` multiplies what the site yields. */
// prettier-ignore
const STEPS: [grade: number, minutes: number, chance: number, worth: number, ...finds: Triple[]][] = [
  [1, 10, 7500, 1, material(SERUM_C)],
  [1, 20, 7500, 2, material(SERUM_C, 2)],
  [2, 45, 5500, 3, material(SERUM_B, 2), item(SALVAGE)],
  [3, 90, 4000, 6, material(SERUM_A, 2), item(SAMPLES)],
  [4, 180, 2000, 12, material(SERUM_S, 2), material(MEMORY_CHIP, 2), item(RAW_GEM, 3)],
];

function rowsOf(site: Site, siteIndex: number): Rows[] {
  const taskIcon = ICONS + siteIndex;
  const tasks = STEPS.flatMap(([taskQuality, minutes, chance, worth, ...finds], step) => {
    const index = siteIndex * STEPS.length + step;
    const [reward2 = '', reward3 = '', reward4 = ''] = finds.map((find) => goodsText(find));
    const row: ExploreTaskRow = {
      id: FIRST_TASK + index,
      taskName: NAMES + index,
      failure: FAILURES + index,
      taskQuality,
      taskIcon,
      exploreTime: minutes * MINUTE,
      // Spread out, so that offers which came together don't all go together.
      effectiveTime: (6 + (index % 7)) * HOUR,
      successRate: chance + 500 * (index % 3),
      reward1: goodsText(site.yields(worth)),
      reward2,
      reward3,
      reward4,
    };
    const name = site.names[step] ?? '';
    return [
      keyed(ResTableNames.exploreTaskCfg, 'id', [row]),
      texts({ [row.taskName]: name, [row.failure]: `“${name}”探索失败：${site.mishap}` }),
    ];
  });
  return [...tasks, pictures({ [taskIcon]: `explore_icon_${String(siteIndex + 1).padStart(2, '0')}` })];
}

export default [
  ...SITES.flatMap(rowsOf),
  constants(Object.fromEntries(Object.entries(EXPLORING).map(([key, value]) => [key, String(value)]))),
  references(ResTableNames.exploreTaskCfg, {
    taskName: to.text,
    failure: to.text,
    taskIcon: to.pictureOf(to.frame('Atlas/Explore')),
    reward1: to.goods,
    reward2: to.goods,
    reward3: to.goods,
    reward4: to.goods,
  }),
];
