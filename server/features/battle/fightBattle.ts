import type { BattleRecord, BattleReward, BattleSite, HeroRewardInfo } from '@/battle/messages';
import type { HeroInfo } from '@/player/messages';
import { heroIdsOf } from '@/player/rules/lineup';
import {
  BattleCamp,
  InteriorType,
  LineupType,
  RewardType,
  WinLevel,
  type BattleType,
} from '@/runtime/config/CommonEnum';
import { sumOf } from '@/runtime/rules/lists';
import { playerArmy, type Army } from '@server/battle/armies';
import type { BattleSetup, Casualties } from '@server/battle/generateBattle';
import { refuse, type PlayerStep } from '@server/core';
import type { Deeds } from '@server/core/registries';
import { materialFor } from '@server/features/crew/doubles';
import { addHeroExp, lifetimeExp, ownedHero } from '@server/features/crew/heroes';
import { lineupOf } from '@server/features/crew/lineups';
import { fillGaps } from '@server/features/crew/reserve';
import { giveGoods } from '@server/features/player/goods';
import { BattleError } from './BattleError';
import { recordBattle } from './records';

declare module '@server/core/registries' {
  interface Deeds {
    /** `troopsLost` are the own dead; `kills` the enemy's dead and wounded. */
    fought: { battleType: BattleType; won: boolean; enemy: Army; troopsLost: number; kills: number };
  }
}

export interface Spoils extends Pick<BattleRecord, 'rewards' | 'firstRewards'> {
  /** For each hero of the lineup. */
  heroExp: number;
}

export const NO_SPOILS: Spoils = { heroExp: 0, rewards: [] };

interface Encounter extends Pick<BattleSetup, 'battleType' | 'openingBuffs'> {
  enemy: Army;
  /** `NORMAL` unless another is named. */
  lineupId?: LineupType;
  site?: BattleSite;
  /** Asked once, after the battle. */
  spoils(won: boolean): Spoils;
}

/** The player attacks. Troops, experience and goods are changed and pushed; the record is for the reply. */
export function fightBattle(ctx: PlayerStep, encounter: Encounter): BattleRecord {
  const { enemy, lineupId = LineupType.NORMAL, battleType, openingBuffs, site } = encounter;
  const lineup = lineupOf(ctx, lineupId);
  const heroes = heroIdsOf(lineup).map((heroId) => ownedHero(ctx, heroId));
  if (heroes.length === 0) refuse(BattleError.EmptyLineup);
  const left = playerArmy(ctx.tables, ctx.player.basicInfo, lineup.cells, ctx.player.heroInfos);
  if (left.fighters.length === 0) refuse(BattleError.NoTroops);

  return recordBattle(ctx.step, { left, right: enemy, battleType, openingBuffs }, (outcome) => {
    const { battleReport, casualties, defTroopsResult } = outcome;
    const won = battleReport.result === WinLevel.LEFT_VICTORY;
    const kills = defTroopsResult.hurtSoldier + defTroopsResult.deadSoldier;
    const share = { heroes, casualties: casualties[BattleCamp.LEFT], spoils: encounter.spoils(won) };
    return { ...site, ...settleFor(ctx, share, { battleType, won, enemy, kills }) };
  });
}

/** What a battle has cost and brought one player. */
interface Share {
  /** His lineup. */
  heroes: readonly HeroInfo[];
  casualties: readonly Casualties[];
  spoils: Spoils;
}

/**
 * Changes and pushes his troops, experience and goods, and returns what a record tells of that. Who has only watched has
 * done no `deed`.
 */
export function settleFor(ctx: PlayerStep, share: Share, deed?: Omit<Deeds['fought'], 'troopsLost'>) {
  const { heroes, casualties } = share;
  const { heroExp, rewards } = share.spoils;
  const firstRewards = share.spoils.firstRewards?.map((reward) => asReceived(ctx, reward));
  replaceTheDead(ctx, heroes, casualties);
  const heroRewardInfos = heroes.map((hero) => rewardHero(ctx, hero, heroExp));
  giveGoods(ctx, [...(firstRewards ?? []), ...rewards]);
  const troopsLost = sumOf(casualties, (each) => each.deadSoldier);
  if (deed) ctx.emit('deed', { kind: 'fought', ...deed, troopsLost });
  return { heroRewardInfos, rewards, firstRewards };
}

/** The result greets every hero among the first rewards as new: one who is aboard is told as the material he becomes. */
const asReceived = (ctx: PlayerStep, reward: BattleReward): BattleReward =>
  reward.type === RewardType.HERO && ctx.player.heroInfos[reward.id] ? materialFor(ctx, reward.id) : reward;

/** The wounded return by themselves; gaps are filled from the reserve, front cells first, as far as it lasts. */
function replaceTheDead(ctx: PlayerStep, heroes: readonly HeroInfo[], casualties: readonly Casualties[]): void {
  for (const { heroId, deadSoldier } of casualties) ownedHero(ctx, heroId).troops -= deadSoldier;
  fillGaps(ctx, heroes);
}

/** Tells the gain that counted, which is less than `exp` at the level cap. */
function rewardHero(ctx: PlayerStep, hero: HeroInfo, exp: number): HeroRewardInfo {
  const bonus = ctx.player.props[InteriorType.HERO_EXP_UP] ?? 0;
  const before = lifetimeExp(ctx, hero);
  addHeroExp(ctx, hero, Math.round(exp * (1 + bonus / 10_000)));
  const addExp = lifetimeExp(ctx, hero) - before;
  return { heroId: hero.heroId, level: hero.level, heroExp: hero.exp, addExp, expBuffAddition: bonus > 0 };
}
