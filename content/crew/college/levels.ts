/*
 * Generates the sixty levels of the military college, with the prices of gene optimization and the
 * refunds for cancelled training. Experience, energy and the worst gene bonus are given at a few
 * levels and interpolated between them; the other columns are formulas of the level. The prices
 * are written as goods texts, which the references at the end declare as such.
 */
import { constants, keyed } from '@content/define';
import { alloy, blueGems, energy, goodsText, material } from '@content/goods/notation';
import { references, to } from '@content/references';
import type { MilitaryCollegeRow } from '@/crew/college/tables';
import { SCIENCES } from '@/crew/rules/heroProps';
import { FacilityType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { oneTo } from '@/runtime/rules/lists';
import { HOUR } from '@/runtime/rules/time';

const TOP_LEVEL = 60;
const TOP_GENE_LEVEL = 7;
const GENE_MAP = 101;

/** Level → value. The levels between lie on straight lines. */
type Curve = Record<number, number>;

const EXP: Curve = { 1: 2300, 10: 13_000, 20: 26_600, 30: 42_100, 40: 59_700, 50: 79_700, 60: 102_200 };
const THOUSANDS_OF_ENERGY: Curve = { 1: 7, 2: 10, 10: 43, 20: 101, 30: 181, 40: 292, 50: 444, 60: 649 };
const WORST_GENE: Curve = { 1: -5, 10: -11, 20: -15, 30: -20, 40: -25, 50: -30, 60: -30 };

/**
 * Takes the nearest given levels on both sides and rounds to the step. Experience at level 15 lies
 * midway between 13,000 and 26,600, so it is 19,800.
 */
function valueAt(curve: Curve, level: number, step = 1): number {
  const levels = Object.keys(curve).map(Number);
  const from = levels.findLast((given) => given <= level) ?? level;
  const until = levels.find((given) => given > level) ?? Infinity;
  // At the last given level and beyond there is no upper point: until is Infinity, high falls back
  // to low, and the result is the last value. Below the first given level the result is 0.
  const [low = 0, high = low] = [curve[from], curve[until]];
  return Math.round((low + ((high - low) * (level - from)) / (until - from)) / step) * step;
}

const boundsText = (bound: number) => JSON.stringify(SCIENCES.map((science) => [science, bound]));

/**
 * Rises by 16 for five levels, rounded up: 12 at level 1, 24 at level 5 and 200 at level 60.
 */
export const bestGene = (level: number): number => 8 + Math.ceil((16 * level) / 5);

export function collegeLevel(level: number): MilitaryCollegeRow {
  const thousands = valueAt(THOUSANDS_OF_ENERGY, level);
  // Stays 1 up to level 29, becomes 2 at level 30 and gains one for every five levels until 7 at
  // level 55. The gene levels in growth.ts ask for the same college levels, so change both
  // together.
  const geneLevelLimit = Math.min(Math.max(Math.floor(level / 5) - 4, 1), TOP_GENE_LEVEL);
  return {
    facilityId: FacilityType.MILITARY_ACADEMY,
    level,
    heroExp: valueAt(EXP, level, 100),
    cost: goodsText(energy(thousands * 1000), alloy(Math.ceil(thousands / 2) * 1000)),
    costAssemble: goodsText(blueGems(5 * level)),
    heroExpAssemble: 2,
    geneLevelLimit,
    geneOptimizeMax: boundsText(bestGene(level)),
    geneOptimizeMin: boundsText(valueAt(WORST_GENE, level)),
    completeCost: goodsText(blueGems(20 * geneLevelLimit)),
  };
}

/**
 * The refund bands include both ends and cover 0 to 100 without a gap for whole numbers.
 */
export default [
  keyed(ResTableNames.militaryCollegeCfg, 'level', oneTo(TOP_LEVEL).map(collegeLevel)),
  keyed(
    ResTableNames.geneOptimizeCfg,
    'num',
    [5, 5, 5, 10, 10, 10].map((maps, index) => ({ num: index + 1, cost: goodsText(material(GENE_MAP, maps)) })),
  ),
  keyed(ResTableNames.returnProportionCfg, 'cancelLower', [
    { cancelLower: 0, cancelUpper: 20, returnProportion: 80 },
    { cancelLower: 21, cancelUpper: 50, returnProportion: 60 },
    { cancelLower: 51, cancelUpper: 80, returnProportion: 50 },
    { cancelLower: 81, cancelUpper: 100, returnProportion: 40 },
  ]),
  constants({ TrainingTime: String(2 * HOUR), HeroMaxLevel: String(TOP_LEVEL) }),
  references(ResTableNames.militaryCollegeCfg, { cost: to.goods, costAssemble: to.goods, completeCost: to.goods }),
  references(ResTableNames.geneOptimizeCfg, { cost: to.goods }),
];
