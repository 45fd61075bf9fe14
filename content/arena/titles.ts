/*
 * Defines the ladder of arena titles with their badges, the stars needed to climb, the title a
 * player falls back to, and the reward for each. ENTRIES is the single source: the position plus
 * one is the titleId, and both the rows and the drops are derived from it, joined through
 * rewardId. TITLES is also exported, so that the guide can count the titles.
 */
import { STARS_PER_TITLE } from '@/arena/rules/ladder';
import type { ArenaRow } from '@/arena/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, listed, texts } from '@content/define';
import { alloy, blueGems, drop, energy, item, material, type Triple } from '@content/goods/notation';
import { references, to } from '@content/references';

const [ROOKIE, ELITE, ACE, OVERLORD] = [560004, 560005, 560006, 560007];
const [FIRST, SECOND, THIRD] = [560101, 560102, 560103];
/**
 * No title follows the last one, so it gets this star target in place of STARS_PER_TITLE.
 */
const ENDLESS = 9999;
const [WEAPON_BOX, ARMOUR_BOX, PARTS_BOX, SAMPLES, WEAPON_CHOICE, GENE_CHOICE] = [207, 208, 209, 213, 216, 215];
const [ELITE_LOCKER, STABILISER, ARMOUR_CHOICE, CAPTAINS_KEY] = [210, 1009, 217, 218];

// prettier-ignore
const ENTRIES: [name: number, level: number, badge: string, nextSeasonTitle: number, prize: Triple][] = [
  [ROOKIE, FIRST, '02', 1, item(WEAPON_BOX)],
  [ROOKIE, SECOND, '02', 2, item(ARMOUR_BOX)],
  [ROOKIE, THIRD, '02', 3, item(PARTS_BOX)],
  [ELITE, FIRST, '03', 3, item(SAMPLES)],
  [ELITE, SECOND, '03', 3, material(STABILISER, 2)],
  [ELITE, THIRD, '03', 3, item(WEAPON_CHOICE)],
  [ACE, FIRST, '05', 4, item(GENE_CHOICE)],
  [ACE, SECOND, '05', 4, item(ELITE_LOCKER)],
  [ACE, THIRD, '05', 4, item(ARMOUR_CHOICE)],
  [OVERLORD, 0, '07', 5, item(CAPTAINS_KEY)],
];

/**
 * Titles 1 to 10 take drops 40001 to 40010.
 */
const rewardId = (titleId: number) => 40000 + titleId;

/**
 * nextSeasonTitle is itself a titleId written by hand: titles 4 to 6 fall back to 3, 7 to 9 to 4,
 * and 10 to 5. A title inserted into ENTRIES moves the ids after it, and these numbers have to be
 * adjusted with them. The last title has 0 as titleUnderName, because it has no steps.
 */
export const TITLES = ENTRIES.map(([titleName, titleUnderName, badge, nextSeasonTitle], index): ArenaRow => ({
  titleId: index + 1,
  titleName,
  titleUnderName,
  animationName: `tianti_xunzhangchenghao_${badge}`,
  nextTitleStar: index + 1 < ENTRIES.length ? STARS_PER_TITLE : ENDLESS,
  nextSeasonTitle,
  titleReward: rewardId(index + 1),
  titleIcon: `arena_icon_title${badge}`,
}));

const drops = ENTRIES.flatMap(([, , , , prize], index) => {
  const titleId = index + 1;
  // The common goods grow evenly with the title, and only the prize is chosen by hand: title 1
  // gives 50 gems, 10000 alloy and 5000 energy, title 10 gives 230, 100000 and 50000.
  return drop(rewardId(titleId), [blueGems(30 + 20 * titleId), alloy(10000 * titleId), energy(5000 * titleId), prize]);
});

export default [
  keyed(ResTableNames.arenaCfg, 'titleId', TITLES),
  listed(ResTableNames.dropCfg, drops),
  texts({ [ROOKIE]: '新锐', [ELITE]: '精英', [ACE]: '王牌', [OVERLORD]: '霸主' }),
  texts({ [FIRST]: '一阶', [SECOND]: '二阶', [THIRD]: '三阶' }),
  references(ResTableNames.arenaCfg, {
    titleName: to.text,
    titleUnderName: to.text,
    nextSeasonTitle: to.row(ResTableNames.arenaCfg),
    titleReward: to.row(ResTableNames.dropCfg, 'dropId'),
    titleIcon: to.frame('Atlas/arena'),
  }),
];
