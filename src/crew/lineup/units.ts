/*
 * Answers questions about the lineup: who stands in a cell, whom that unit faces, and how the two
 * troop types compare. Own units come from the player model and enemies from the dungeon's army
 * tables, but both end up as a Unit, so callers can treat the sides alike. Nothing is cached here;
 * each call looks its data up again.
 */
import type { CellIndex } from '@/battle/tables';
import type { Markup } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { LeaderRow, TroopRow } from '@/crew/tables';
import { CELLS, rowOfCell } from '@/runtime/rules/cells';
import { sumOf } from '@/runtime/rules/lists';
import { richCaption } from '@/runtime/text';
import { heroRows } from '@/ui/hero';
import { LineupText } from './LineupText';

/** Who stands in a cell, on either side. */
export interface Unit {
  heroId: number;
  level: number;
  soldierId: number;
  hero: Readonly<LeaderRow>;
  soldier: Readonly<TroopRow>;
}

export enum Restraint {
  None = 0,
  Win = 1,
  Lost = 2,
}

/** From the lineup in use. */
export function ownUnit(cell: CellIndex): Unit | null {
  const info = ModelMgr.PlayerModel.getHeroByCellIndex(cell);
  if (!info) return null;
  const { hero, soldier } = heroRows(info.heroId);
  // The player's troop follows from the hero's own row, whereas an enemy's troop id is given in
  // the army entry.
  return hero && soldier ? { heroId: info.heroId, level: info.level, soldierId: hero.soldierId, hero, soldier } : null;
}

export function enemyUnit(dungeonId: number, cell: CellIndex): Unit | null {
  const dungeon = ResTableMgr.row(ResTableNames.dungeonCfg, dungeonId);
  const army = ResTableMgr.row(ResTableNames.monsterArmyCfg, dungeon?.monsterArmyId);
  // An entry lists hero id, level and troop id in that order: for cell 2, index2 holding 12, 30, 5
  // gives hero 12 at level 30 with troop 5. Without an army, or with a short list, the gaps become
  // 0.
  const [heroId = 0, level = 0, soldierId = 0] = army?.[`index${cell}`].map(Number) ?? [];
  const hero = ResTableMgr.row(ResTableNames.monsterHeroCfg, heroId);
  const soldier = ResTableMgr.row(ResTableNames.monsterSoldierCfg, soldierId);
  return hero && soldier ? { heroId, level, soldierId, hero, soldier } : null;
}

/** The cell of the foremost enemy in the given cell's row. */
export const facedCell = (dungeonId: number, cell: number): CellIndex | undefined =>
  CELLS.find((other) => rowOfCell(other) === rowOfCell(cell) && enemyUnit(dungeonId, other));

export function restraintOf({ soldier }: Unit, cell: number, dungeonId: number): Restraint {
  // The first occupied cell of the row in CELLS order is the one faced, so the result depends on
  // how CELLS is sorted.
  const faced = facedCell(dungeonId, cell);
  const enemyType = faced && enemyUnit(dungeonId, faced)?.soldier.type;
  const pair = ResTableMgr.rows(ResTableNames.armsRestrainCfg).find(
    ({ type1, type2 }) => type1 === soldier.type && type2 === enemyType,
  );
  // An unlisted pair counts as even, like a factor of 1. A factor of 1.5 is a win and 0.7 a loss.
  if (!pair || pair.armsRestrain === 1) return Restraint.None;
  return pair.armsRestrain > 1 ? Restraint.Win : Restraint.Lost;
}

/** The troops of the lineup in use, and how many they are at full strength. */
export function ownTroops(): Markup {
  const placed = CELLS.flatMap((cell) => ModelMgr.PlayerModel.getHeroByCellIndex(cell) ?? []);
  const total = (field: 'troops' | 'troopsMax') => sumOf(placed, (hero) => hero[field]);
  return richCaption(LineupText.TroopCount, total('troops'), total('troopsMax'));
}

/** How many cells the player may fill. */
export function cellLimit(): number {
  const { FortressModel, PlayerModel } = ModelMgr;
  return FortressModel.getStarshipCfg(PlayerModel.getPlayerLevel())?.maxLineupHeros ?? 0;
}
