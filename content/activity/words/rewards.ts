/*
 * Turns the three daily stages into reward rows, name texts and drops. All are numbered from the
 * same index, so a row, its name and its goods stay together when STAGES grows or changes order.
 */
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, listed, texts } from '@content/define';
import { blueGems, drop, orders, type Triple } from '@content/goods/notation';
import { coffee, geneMaps, hotMeal, memoryChips, salvage } from '@content/plans/goods';
import { references, to } from '@content/references';

/** What the first, second and third task of a day pay. */
const STAGES: [name: string, ...Triple[]][] = [
  ['初译奖励', blueGems(10), coffee(), geneMaps(5)],
  ['续译奖励', blueGems(20), hotMeal(), memoryChips(2)],
  ['全译奖励', blueGems(40), orders(5), memoryChips(3), salvage()],
];
/**
 * The index is added to both: the second stage has id 2, name 3350002 and drop 71202.
 */
const [FIRST_NAME, FIRST_DROP] = [3350001, 71201];

export default [
  keyed(
    ResTableNames.wordCollectRewardCfg,
    'id',
    STAGES.map((_, index) => ({ id: index + 1, name: FIRST_NAME + index, rewardDrop: FIRST_DROP + index })),
  ),
  texts(Object.fromEntries(STAGES.map(([name], index) => [FIRST_NAME + index, name]))),
  listed(
    ResTableNames.dropCfg,
    STAGES.flatMap(([, ...goods], index) => drop(FIRST_DROP + index, goods)),
  ),
  references(ResTableNames.wordCollectRewardCfg, {
    name: to.text,
    rewardDrop: to.row(ResTableNames.dropCfg, 'dropId'),
  }),
];
