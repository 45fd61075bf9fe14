import type { BattleRecord, BattleSite, HeroRewardInfo } from '@/battle/messages';
import type { HeroInfo } from '@/player/messages';
import { heroIdsOf } from '@/player/rules/lineup';
import { BattleCamp, LineupType, WinLevel, type BattleType } from '@/runtime/config/CommonEnum';
import { playerArmy, type Army } from '@server/battle/armies';
import type { BattleSetup, Casualties } from '@server/battle/generateBattle';
import { refuse, type PlayerStep } from '@server/core';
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

export interface Encounter extends Pick<BattleSetup, 'battleType' | 'openingBuffs'> {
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
    const { battleReport, casualties, atkTroopsResult, defTroopsResult } = outcome;
    const won = battleReport.result === WinLevel.LEFT_VICTORY;
    const { heroExp, rewards, firstRewards } = encounter.spoils(won);
    replaceTheDead(ctx, heroes, casualties[BattleCamp.LEFT]);
    const heroRewardInfos = heroes.map((hero) => rewardHero(ctx, hero, heroExp));
    giveGoods(ctx, [...(firstRewards ?? []), ...rewards]);
    const kills = defTroopsResult.hurtSoldier + defTroopsResult.deadSoldier;
    ctx.emit('deed', { kind: 'fought', battleType, won, enemy, troopsLost: atkTroopsResult.deadSoldier, kills });
    return { ...site, heroRewardInfos, rewards, firstRewards };
  });
}

/** The wounded return by themselves; gaps are filled from the reserve, front cells first, as far as it lasts. */
function replaceTheDead(ctx: PlayerStep, heroes: readonly HeroInfo[], casualties: readonly Casualties[]): void {
  for (const { heroId, deadSoldier } of casualties) ownedHero(ctx, heroId).troops -= deadSoldier;
  fillGaps(ctx, heroes);
}

/** Tells the gain that counted, which is less than `exp` at the level cap. */
function rewardHero(ctx: PlayerStep, hero: HeroInfo, exp: number): HeroRewardInfo {
  const before = lifetimeExp(ctx, hero);
  addHeroExp(ctx, hero, exp);
  return { heroId: hero.heroId, level: hero.level, heroExp: hero.exp, addExp: lifetimeExp(ctx, hero) - before };
}
