import type { HeroInfo, PropMap } from '@/player/messages';
import type { AllTables } from '@/runtime/config/Tables';
import { paresGameGoods, parseList, type CommonGoodsInfo } from '@/runtime/rules/goods';

/** Reads `geneOptimizeMax` or `geneOptimizeMin`. */
export const geneBounds = (text: string | undefined): PropMap =>
  Object.fromEntries(parseList(text).filter(Array.isArray));

export const isEmptyGroup = (group: PropMap): boolean => Object.keys(group).length === 0;

/** The price of the next optimisation, after so many on this day. */
export function optimizationPrice(tables: Pick<AllTables, 'geneOptimizeCfg'>, doneToday: number): CommonGoodsInfo[] {
  const rows = Object.values(tables.geneOptimizeCfg);
  return paresGameGoods((rows[doneToday] ?? rows.at(-1))?.cost);
}

/** What the hero's next breakthrough asks for and what he has after it; null at the top gene level. */
export function nextBreach(tables: Pick<AllTables, 'geneLevelCfg' | 'heroCfg'>, hero: HeroInfo) {
  const now = tables.geneLevelCfg[hero.geneLevel];
  const next = tables.geneLevelCfg[hero.geneLevel + 1];
  const quality = tables.heroCfg[hero.heroId]?.quality;
  if (!now || !next || !quality) return null;
  return {
    needs: { heroLevel: now.heroLevelLimit, collegeLevel: next.milicollegeLimit },
    price: paresGameGoods(next.cost).slice(quality - 1, quality),
    after: {
      geneLevel: next.geneLevel,
      level: next.upAfterHeroLevel,
      soldierLevel: hero.soldierLevel + now.soldiersLevelUp,
    },
  };
}

export type Breach = NonNullable<ReturnType<typeof nextBreach>>;
