/*
 * Chooses which heroes fight and where they stand. The basic measure is troops: strongest cuts
 * that ranking to the size of the lineup, while answering rearranges it against a particular
 * enemy. field then carries a chosen order into the player's lineup by single moves, and attack
 * joins the two before it starts the battle. Heroes are passed around as the objects of the
 * player's record, and their order in a list stands for their cells.
 */
import type { HeroInfo, LineupInfo } from '@/player/messages';
import { heroIdsOf } from '@/player/rules/lineup';
import { LineupType, SoldierType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { NO_CELL } from '@/runtime/rules/cells';
import { sumOf } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import type { DungeonRow } from '@/warroom/tables';
import { Rulebook } from '@server/battle/Rulebook';
import type { PlayerStep } from '@server/core';
import { lineupOf } from '@server/features/crew/lineups';
import { LINEUP_CELLS } from '@server/features/people/bots';
import { encounterAt } from '@server/features/warroom/encounter';
import { ask, beats } from './ask';

const ROWS = 3;
/**
 * Added to the restraint mark in the front row, so it is a small share of the troops and mainly
 * settles close cases.
 */
const WORTH_IN_FRONT: Partial<Record<SoldierType, number>> = {
  [SoldierType.ARMORED_TROOPS]: 0.02,
  [SoldierType.FIREPOWER_TROOPS]: -0.02,
};

/**
 * Cells beyond the end of the list get 0, which stands for empty.
 */
export const cellsOf = (heroes: readonly HeroInfo[]): LineupInfo['cells'] =>
  Object.fromEntries(LINEUP_CELLS.map((cell, index) => [cell, heroes[index]?.heroId ?? 0]));

const byTroops = ({ player }: PlayerStep) => Object.values(player.heroInfos).sort((a, b) => b.troopsMax - a.troopsMax);

/** Puts them into the lineup, in this order, and all others out of it. */
export function field(ctx: PlayerStep, heroes: readonly HeroInfo[]): void {
  const wanted = cellsOf(heroes);
  const lineup = lineupOf(ctx, LineupType.NORMAL);
  const move = (heroId: number, cellTo: number) =>
    ask(ctx, RoutoType.LineupCellHero, { lineupId: LineupType.NORMAL, heroId, cellTo });
  // Heroes who are not wanted leave first, so that their cells are free before the others move in.
  for (const heroId of heroIdsOf(lineup)) if (!Object.values(wanted).includes(heroId)) move(heroId, NO_CELL);
  for (const cell of LINEUP_CELLS) {
    const heroId = wanted[cell];
    // Compared with the lineup as it stands after the moves before, and skipped if the hero is
    // already there.
    if (heroId && lineup.cells[cell] !== heroId) move(heroId, cell);
  }
}

/** The heroes with the most troops, as many as the ship can field. */
export const strongest = (ctx: PlayerStep): HeroInfo[] =>
  byTroops(ctx).slice(0, ctx.tables.starshipLvCfg[ctx.player.basicInfo.level]?.maxLineupHeros);

/** Chosen and placed by what the lineup editor shows: troops, and the restraint marks. Armour goes in front. */
export function answering(ctx: PlayerStep, dungeon: DungeonRow): HeroInfo[] {
  const { tables } = ctx;
  const rulebook = new Rulebook(tables);
  const { fighters } = encounterAt(tables, dungeon).enemy;
  // Cells that differ by a multiple of three share a column, so own cell 1 faces enemy cells 1, 4
  // and 7. The first match in the list of fighters counts.
  const facing = LINEUP_CELLS.map((own) => fighters.find(({ cell }) => (cell - own) % ROWS === 0));
  const size = strongest(ctx).length;
  const worthAt = (index: number, { heroId, troopsMax }: HeroInfo) => {
    // Places beyond the lineup are worth nothing. This lets a swap bring in a hero with fewer
    // troops if he does better against the enemy in that column.
    if (index >= size) return 0;
    const { type } = required(tables.soldiersCfg[tables.heroCfg[heroId]?.soldierId ?? 0], 'a soldier');
    // Without an enemy in the column the mark is 1. With a mark of 1.1, 1000 armoured troops are
    // worth 1120 in front and 1100 further back.
    const enemy = facing[index];
    const mark = enemy ? rulebook.restraint(type, enemy.soldier.type) : 1;
    return troopsMax * (mark + (index < ROWS ? (WORTH_IN_FRONT[type] ?? 0) : 0));
  };
  // Makes one swap and starts over until none helps. Each swap must raise the total worth, so no
  // order comes back and the recursion ends. The result is an order that no single swap improves,
  // which need not be the best of all.
  const afterBestSwaps = (order: HeroInfo[]): HeroInfo[] => {
    for (const [i, a] of order.entries()) {
      const j = order.findIndex((b, k) => worthAt(i, b) + worthAt(k, a) > worthAt(i, a) + worthAt(k, b));
      if (j >= 0) return afterBestSwaps(order.with(i, required(order[j], 'a hero')).with(j, a));
    }
    return order;
  };
  // The whole crew takes part in the swaps; only afterwards is the list cut to the lineup.
  return afterBestSwaps(byTroops(ctx)).slice(0, size);
}

/** One try with the lineup that answers the enemy best. */
export function attack(ctx: PlayerStep, dungeon: DungeonRow): boolean {
  // The battle request names only the dungeon, so the lineup must be in place before it.
  field(ctx, answering(ctx, dungeon));
  return beats(ctx, RoutoType.DungeonBattle, { dungeonId: dungeon.dungeonId });
}

/**
 * The average level: 40, 38 and 36 give 38. An empty list gives NaN, and any comparison with that
 * is false.
 */
export const levelOf = (heroes: readonly HeroInfo[]): number => sumOf(heroes, ({ level }) => level) / heroes.length;
