/*
 * Builds the experience that each hero level asks for and the gene levels that raise the level
 * cap. Each gene level is derived from its position in the list of material amounts.
 */
import { keyed } from '@content/define';
import { goodsText, material } from '@content/goods/notation';
import { references, to } from '@content/references';
import type { GeneLevelRow, HeroLevelRow } from '@/crew/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { oneTo } from '@/runtime/rules/lists';

const TOP_LEVEL = 60;
/** One for each hero quality, the lowest first. */
export const GENE_MATERIALS = [102, 103, 104, 105];
const MATERIALS_BY_GENE_LEVEL = [10, 20, 30, 40, 60, 90, 150];

/**
 * Level 1 asks for 400, level 2 for 520 and level 59 for 404,080. The top level has 0, as nothing
 * follows it.
 */
export function heroLevel(level: number): HeroLevelRow {
  const steps = level - 1;
  return { level, exp: level < TOP_LEVEL ? 400 + 120 * steps ** 2 : 0 };
}

function geneLevel(materials: number, index: number): GeneLevelRow {
  // Caps run from 30 to 60. Gene level 2 has cap 35 and asks for hero and college level 30, the
  // cap before it.
  const heroLevelLimit = 30 + 5 * index;
  const limitBefore = index === 0 ? 0 : heroLevelLimit - 5;
  return {
    geneLevel: index + 1,
    heroLevelLimit,
    upAfterHeroLevel: limitBefore,
    soldiersLevelUp: 10,
    cost: goodsText(...GENE_MATERIALS.map((id) => material(id, materials))),
    milicollegeLimit: Math.max(limitBefore, 1),
  };
}

export default [
  keyed(ResTableNames.heroLevelCfg, 'level', oneTo(TOP_LEVEL).map(heroLevel)),
  keyed(ResTableNames.geneLevelCfg, 'geneLevel', MATERIALS_BY_GENE_LEVEL.map(geneLevel)),
  references(ResTableNames.geneLevelCfg, { cost: to.goods }),
];
