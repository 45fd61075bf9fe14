import { listed, type Rows } from '@content/define';
import { drop, item, material, type Triple } from '@content/goods/notation';
import { to } from '@content/references';
import type { Foe } from '@content/warroom/armies';
import { curve } from '@content/warroom/curves';
import type { Rank } from '@content/warroom/stops';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { numberOf, type Fortress } from './inside';

const FIRST_ID = 9820000;
const IDS_PER_FORTRESS = 100;

/** The mile of the war room's road whose common enemies a commander of this ship level beats with some ease. */
const mileAtLevel = curve([1, 8], [3, 24], [5, 44], [10, 60], [20, 84], [30, 112], [55, 230], [60, 250]);

/** Of armies, texts and drops: each fortress has a hundred. */
export const idIn = (fortress: Fortress, serial: number): number =>
  FIRST_ID + numberOf(fortress) * IDS_PER_FORTRESS + serial;

/** `stay` runs from 0, a match for those who have just come, to 1, for those about to move on. */
export function foeOf(fortress: Fortress, serial: number, rank: Rank, stay: number): Foe {
  const { levelLower, upgradeMaxLevel } = fortress;
  return {
    dungeonId: idIn(fortress, serial),
    mile: Math.round(mileAtLevel(levelLower + stay * (upgradeMaxLevel - levelLower))),
    rank,
    // From the third chapter on the road knows every species.
    chapter: numberOf(fortress) + 2,
    land: 'hive',
  };
}

/** The drops that are the same in every fortress. */
export enum Find {
  Patch = 9820001,
  RepairBox,
  Nanites,
  Claw,
  Sting,
  Shell,
  Egg,
  Amber,
  GeneMaps,
  MemoryChip,
  Samples,
  Particles,
}

const FINDS: Record<Find, Triple> = {
  [Find.Patch]: item(115),
  [Find.RepairBox]: item(116),
  [Find.Nanites]: item(117),
  [Find.Claw]: material(1103),
  [Find.Sting]: material(1105),
  [Find.Shell]: material(1106),
  [Find.Egg]: material(1107),
  [Find.Amber]: material(1109),
  [Find.GeneMaps]: material(101, 2),
  [Find.MemoryChip]: material(114),
  [Find.Samples]: item(213),
  [Find.Particles]: item(129),
};

export type Odds = readonly (readonly [dropId: number, weight: number])[];

export const dropRows = (dropId: number, goods: Triple): Rows => listed(ResTableNames.dropCfg, drop(dropId, [goods]));

export const FIGHT_POINTERS = {
  monsterArmyId: to.enemy,
  scene: to.asset('Atlas/BigTextures/Scene/'),
  dropRandom: to.drops,
};

export default Object.entries(FINDS).map(([dropId, goods]) => dropRows(Number(dropId), goods));
