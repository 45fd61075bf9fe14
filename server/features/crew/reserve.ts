/*
 * Moves troops from the player's reserve into the heroes of his normal lineup, whenever the
 * reserve grows or he gets goods with troops among them. `fillGaps` changes the heroes and charges
 * the reserve but pushes nothing; `reinforceLineup` pushes those who gained.
 */
import type { HeroInfo } from '@/player/messages';
import { heroIdsOf } from '@/player/rules/lineup';
import { LineupType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, type PlayerStep } from '@server/core';
import { takePrice, type Goods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { ownedHero } from './heroes';
import { lineupOf } from './lineups';

/** Fills the heroes' gaps from the reserve, in their order, as far as it lasts. Returns those who got any, unpushed. */
export function fillGaps(ctx: PlayerStep, heroes: readonly HeroInfo[]): HeroInfo[] {
  // Read once, since the reserve is charged only after the loop; `drafted` keeps track of what is
  // already given away. With 100 in reserve and gaps of 70 and 50, the first hero gets 70, the
  // second 30, and a third would get 0.
  const reserve = ctx.player.resources[ResourceId.TROOPS].cur;
  const reinforced: HeroInfo[] = [];
  let drafted = 0;
  for (const hero of heroes) {
    const recruits = Math.min(hero.troopsMax - hero.troops, reserve - drafted);
    hero.troops += recruits;
    drafted += recruits;
    if (recruits > 0) reinforced.push(hero);
  }
  takePrice(ctx, [resourceGoods(ResourceId.TROOPS, drafted)]);
  return reinforced;
}

const isTroops = ({ type, id }: Goods) => type === RewardType.RESOURCE && id === ResourceId.TROOPS;

/** Troops that arrive, from wherever, go to the lineup first. */
function reinforceLineup(ctx: PlayerStep): void {
  const lineup = heroIdsOf(lineupOf(ctx, LineupType.NORMAL)).map((heroId) => ownedHero(ctx, heroId));
  for (const hero of fillGaps(ctx, lineup)) ctx.push(RoutoType.HeroInfoChange, hero);
}

export default feature({
  on: {
    reserveGrew: reinforceLineup,
    deed(ctx, deed) {
      if (deed.kind === 'got' && deed.goods.some(isTroops)) reinforceLineup(ctx);
    },
  },
});
