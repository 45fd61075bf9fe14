/*
 * Estimates the odds of a dungeon by fighting it many times over and returning the fraction won.
 * Both entry points set up a rested army on the left and the dungeon's monsters on the right, then
 * leave the counting to one shared function that runs through the seeds from 1 upwards. Different
 * heroes are thus measured over the same seeds, which keeps their shares comparable.
 */
import type { HeroInfo } from '@/player/messages';
import { BattleType, WinLevel } from '@/runtime/config/CommonEnum';
import { oneTo } from '@/runtime/rules/lists';
import type { DungeonRow } from '@/warroom/tables';
import { monsterTeam, playerArmy } from '@server/battle/armies';
import { generateBattle } from '@server/battle/generateBattle';
import { generateTeamBattle } from '@server/battle/generateTeamBattle';
import { cellsOf, strongest } from '@server/career/lineup';
import type { PlayerStep } from '@server/core';
import { encounterAt } from '@server/features/warroom/encounter';

/** The share of battles that these heroes would win there, at full strength. Nothing changes by it. */
export function chanceAt(
  ctx: PlayerStep,
  dungeon: DungeonRow,
  heroes: HeroInfo[],
  battles = 20,
  cells = cellsOf(heroes),
): number {
  // All that the encounter holds besides the enemy is passed on as rules. The sides and the seed
  // are laid over it, so they win if a name occurs twice.
  const { enemy: right, ...rules } = encounterAt(ctx.tables, dungeon);
  const left = restedArmy(ctx, heroes, cells);
  return shareWon(battles, (seed) => generateBattle(ctx.tables, { ...rules, left, right, seed }));
}

/** The same for three like the player at a team dungeon. */
export function chanceOfThreeAt(ctx: PlayerStep, { monsterArmyId, buff }: DungeonRow, battles: number): number {
  const army = restedArmy(ctx, strongest(ctx));
  // The three copies are alike but for the owner's uid, 1 to 3, which tells them apart.
  const left = { name: '', armies: oneTo(3).map((uid) => ({ ...army, owner: { ...army.owner, uid } })) };
  const rules = { battleType: BattleType.DUNGEON_TEAM, openingBuffs: JSON.parse(buff) };
  const right = monsterTeam(ctx.tables, monsterArmyId);
  return shareWon(battles, (seed) => generateTeamBattle(ctx.tables, { ...rules, left, right, seed }));
}

function restedArmy({ tables, player }: PlayerStep, heroes: HeroInfo[], cells = cellsOf(heroes)) {
  // Copies the heroes, so that filling up their troops leaves the player's own records as they
  // are.
  const rested = Object.fromEntries(heroes.map((hero) => [hero.heroId, { ...hero, troops: hero.troopsMax }]));
  return playerArmy(tables, player.basicInfo, cells, rested);
}

/**
 * Anything but a victory of the left counts as not won: 13 victories in 20 battles give 0.65. With
 * 0 battles the result is NaN.
 */
const shareWon = (battles: number, fight: (seed: number) => { battleReport: { result: WinLevel } }) =>
  oneTo(battles).filter((seed) => fight(seed).battleReport.result === WinLevel.LEFT_VICTORY).length / battles;
