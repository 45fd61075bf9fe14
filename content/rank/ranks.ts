import { RankBonus } from '@/rank/MilitaryRankText';
import type { MilitaryRankRow } from '@/rank/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, listed, pictures, texts } from '@content/define';
import { alloy, blueGems, drop, energy, item, material, type Triple } from '@content/goods/notation';
import { references, to } from '@content/references';
import { APPRAISALS } from './appraisals';

// prettier-ignore
const ENTRIES: [name: string, exploit: number, science: number, percent: number][] = [
  ['下士', 8800, 1, 0], ['中士', 14600, 2, 0], ['上士', 21500, 3, 0], ['军士长', 29800, 4, 1],
  ['准尉', 39500, 5, 1], ['少尉', 51000, 6, 1], ['中尉', 64400, 7, 1], ['上尉', 80100, 8, 1],
  ['少校', 98300, 9, 3], ['中校', 119600, 10, 3], ['上校', 144100, 11, 3], ['大校', 172600, 12, 3],
  ['准将', 205400, 13, 3], ['少将', 243300, 14, 5], ['中将', 286800, 15, 5], ['上将', 336800, 16, 5],
  ['大将', 394100, 17, 5], ['副元帅', 459700, 18, 5], ['元帅', 550000, 20, 7], ['星海元帅', 600000, 25, 10],
];

const TOP_RANK_LOSS = 5000;
const FIRST_WITH_GOLD_FRAME = 14;
const [COFFEE, HOT_MEAL, MEMORY_CHIP, STABILISER] = [133, 134, 114, 1009];

const nameId = (id: number) => 9760100 + id;
const iconId = (id: number) => 9760100 + id;
const smallIconId = (id: number) => 9760200 + id;
const boxId = (id: number) => 9760000 + id;

/** A few remarks in a row: every promotion drops the driest and adds a warmer one. */
function appraisalsOf(id: number): string[] {
  const last = Math.ceil((id * APPRAISALS.length) / ENTRIES.length) + 2;
  return APPRAISALS.slice(Math.max(0, last - 7), last).map(({ appraiseId }) => String(appraiseId));
}

function supplyOf(id: number): Triple[] {
  const goods = [blueGems(15 + 5 * id), alloy(6000 * id), energy(3000 * id), item(id < 5 ? COFFEE : HOT_MEAL)];
  if (id >= 9) goods.push(id < 17 ? material(MEMORY_CHIP) : material(STABILISER));
  return goods;
}

export const RANKS = ENTRIES.map(([, exploit, science, percent], index): MilitaryRankRow => {
  const id = index + 1;
  const { Kinetic, Energy, Psionic, Command, Attack, Defence } = RankBonus;
  const flat = [Kinetic, Energy, Psionic, Command].map((bonus) => [bonus, String(science)]);
  const shares = percent > 0 ? [Attack, Defence].map((bonus) => [bonus, `${percent}%`]) : [];
  return {
    id,
    rankName: nameId(id),
    rankIcon: iconId(id),
    rankSmallIcon: smallIconId(id),
    militaryExploitNum: exploit,
    dailyReduce: id === ENTRIES.length ? TOP_RANK_LOSS : 0,
    appraiseId: appraisalsOf(id),
    property: Object.fromEntries([...flat, ...shares]),
    dailyRewardBox: boxId(id),
    headBg: id < FIRST_WITH_GOLD_FRAME ? 7001 : 7002,
    headBorder: id < FIRST_WITH_GOLD_FRAME ? 7003 : 7004,
  };
});

const badge = to.pictureOf(to.frame('Atlas/MilitaryRank'));
const headFrame = to.pictureOf(to.frame('Atlas/HeadFrame'));

export default [
  keyed(ResTableNames.militaryRankCfg, 'id', RANKS),
  texts(Object.fromEntries(ENTRIES.map(([name], index) => [nameId(index + 1), name]))),
  pictures({
    7001: 'HeadFrame_bg_01',
    7002: 'HeadFrame_bg_02',
    7003: 'HeadFrame_border_01',
    7004: 'HeadFrame_border_02',
  }),
  ...RANKS.flatMap(({ id }) => {
    const number = String(id).padStart(2, '0');
    return [
      pictures({ [iconId(id)]: `MilitaryRankIcon_${number}`, [smallIconId(id)]: `MilitaryRankIcon_small_${number}` }),
      listed(ResTableNames.dropCfg, drop(boxId(id), supplyOf(id))),
    ];
  }),
  references(ResTableNames.militaryRankCfg, {
    rankName: to.text,
    rankIcon: badge,
    rankSmallIcon: badge,
    appraiseId: to.row(ResTableNames.appraiseCfg),
    dailyRewardBox: to.row(ResTableNames.dropCfg, 'dropId'),
    headBg: headFrame,
    headBorder: headFrame,
  }),
];
