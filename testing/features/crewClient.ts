import type { HeroInfo } from '@/player/messages';
import { RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ownedHero } from '@server/features/crew/heroes';
import { giveGoods } from '@server/features/player/goods';
import { ModelClient, type ModelClientOptions } from '@testing/ModelClient';

/** The heroes aboard. The legendary medic is the first hero, and alone in the lineup. */
export const CREW = {
  normalShield: 1001,
  normalMedic: 1002,
  rareGunner: 1004,
  legendMedic: 1005,
  epicRaider: 1007,
};

export const STRANGER = 1011;

/** A player with a small crew, before any screen. */
export async function startCrewClient(options?: ModelClientOptions) {
  const game = await ModelClient.start(options);
  const recruits = Object.values(CREW).map((id) => ({ type: RewardType.HERO, id, num: 1 }));
  game.withPlayer((ctx) => giveGoods(ctx, recruits));
  await game.client.settle();

  const changeHero = (heroId: number, change: Partial<HeroInfo>) =>
    game.push(
      RoutoType.HeroInfoChange,
      game.withPlayer((ctx) => Object.assign(ownedHero(ctx, heroId), change)),
    );
  return { game, client: game.client, changeHero };
}
