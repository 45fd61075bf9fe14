import type { HeroRecruitInfo } from '@/goods/messages';
import { RewardType } from '@/runtime/config/CommonEnum';
import { paresGameGoods } from '@/runtime/rules/goods';
import { constantOf } from '@/runtime/rules/lookUps';
import { GeneralError, refuse, type PlayerStep } from '@server/core';
import { giveGoods, type Goods } from '@server/features/player/goods';

/** What a hero becomes who is aboard already: the gene material of his quality. */
export function materialFor({ tables }: PlayerStep, heroId: number): Goods {
  const { quality } = tables.heroCfg[heroId] ?? refuse(GeneralError.NotFound);
  const byQuality = paresGameGoods(constantOf(tables, 'HeroDoubleGoods'));
  const { type, id, num } = byQuality[quality - 1] ?? refuse(GeneralError.NotFound);
  return { type, id, num };
}

/** The goods as they will arrive, for whoever tells the player of them. */
export function withoutDoubles(ctx: PlayerStep, goods: readonly Goods[]): Goods[] {
  const aboard = new Set(Object.keys(ctx.player.heroInfos).map(Number));
  function arrive(hero: Goods): Goods {
    if (aboard.has(hero.id)) return materialFor(ctx, hero.id);
    aboard.add(hero.id);
    return { ...hero, num: 1 };
  }
  return goods.flatMap((entry) =>
    entry.type === RewardType.HERO ? Array.from({ length: entry.num }, () => arrive(entry)) : entry,
  );
}

/** Gives the goods, and returns the card that shows them. */
export function giveCard(ctx: PlayerStep, { type, id, num }: Goods): HeroRecruitInfo {
  const reward = { type, id, num };
  const decompose = type === RewardType.HERO && id in ctx.player.heroInfos;
  const decomposeRewards = decompose ? [materialFor(ctx, id)] : [];
  giveGoods(ctx, decompose ? decomposeRewards : [reward]);
  return { reward, decompose, decomposeRewards };
}
