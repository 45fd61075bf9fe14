import { MONSTERS, MonsterHero, monsterCell, sciencesOf } from '@content/battle/monsters';
import type { CellIndex, MonsterArmyRow, MonsterCell } from '@/battle/tables';
import { sciencesAt } from '@/crew/rules/heroProps';
import { FortressMonsterType, HeroQuality, PropType, SoldierType } from '@/runtime/config/CommonEnum';
import { oneTo, sumOf } from '@/runtime/rules/lists';
import { armySize, crewSize, heroLevelAfter, pressure } from './curves';
import { inTurn, type Rank, type Stop } from './stops';

const { ARMORED_TROOPS, ASSAULT_TROOPS, FIREPOWER_TROOPS } = SoldierType;
const { Swarmer, Lancer, Spitter, Burrower, ShieldBeetle, Stinger, MortarBeetle } = MonsterHero;
const { RoyalGuard, BroodMother, Queen, FrostLancer, PsionicQueen } = MonsterHero;

/** Each kind of troops beats the one before it. */
const KINDS = [FIREPOWER_TROOPS, ASSAULT_TROOPS, ARMORED_TROOPS] as const;

export type Kind = (typeof KINDS)[number];

/** The plainest come first: the road shows one more of them with each of its first chapters. */
const BROODS: Record<Kind, { common: [MonsterHero, ...MonsterHero[]]; champion: MonsterHero }> = {
  [ASSAULT_TROOPS]: { common: [Swarmer, Stinger, Lancer], champion: Lancer },
  [ARMORED_TROOPS]: { common: [Burrower, ShieldBeetle], champion: ShieldBeetle },
  [FIREPOWER_TROOPS]: { common: [Spitter, MortarBeetle], champion: MortarBeetle },
};

// prettier-ignore
const BOSSES = [
  BroodMother, ShieldBeetle, RoyalGuard, Queen, FrostLancer,
  RoyalGuard, Lancer, Queen, Stinger, BroodMother,
  MortarBeetle, RoyalGuard, FrostLancer, BroodMother, RoyalGuard,
  Queen, MortarBeetle, Queen, FrostLancer, PsionicQueen,
] as const;

/** The kinds of the upper, middle and lower row, as steps through `KINDS` from the army's main kind. */
type Flanks = [number, number, number];

const FLANKS: [Flanks, ...Flanks[]] = [
  [1, 0, 2],
  [1, 0, 0],
  [2, 0, 1],
  [0, 0, 2],
  [2, 0, 0],
];

const FILL_ORDER: readonly CellIndex[] = [2, 1, 3, 5, 4, 6, 8, 7, 9];

/** With their leader, a match for three or four commanders. */
const ESCORTS = 3;

/** A power of two, for the search by halves. */
const MOST_PROMOTIONS = 2048;

const RANKS: Record<Rank, { pressure: number; type: FortressMonsterType; leaderCell: CellIndex; lead: number }> = {
  normal: { pressure: 1, type: FortressMonsterType.ORDINARY, leaderCell: 2, lead: 0 },
  timed: { pressure: 0.98, type: FortressMonsterType.ORDINARY, leaderCell: 2, lead: 0 },
  elite: { pressure: 1, type: FortressMonsterType.ELITE, leaderCell: 2, lead: 1 },
  boss: { pressure: 1.05, type: FortressMonsterType.BOSS, leaderCell: 5, lead: 2 },
  team: { pressure: 1.1, type: FortressMonsterType.TEAM, leaderCell: 5, lead: 2 },
};

export const mainKindOf = ({ mile }: Stop): Kind => inTurn(KINDS, mile);

export const answerTo = (kind: Kind): Kind => inTurn(KINDS, KINDS.indexOf(kind) + 1);

function commonAt({ chapter, mile }: Stop, cell: CellIndex): MonsterHero {
  const flank = inTurn(inTurn(FLANKS, mile), cell - 1);
  const { common } = BROODS[inTurn(KINDS, mile + flank)];
  return inTurn(common, (mile + cell) % Math.min(chapter, common.length));
}

export function leaderOf(stop: Stop): MonsterHero {
  const { rank, chapter, land } = stop;
  if (rank === 'boss') return inTurn(BOSSES, chapter - 1);
  if (rank === 'team') return inTurn([Queen, BroodMother, RoyalGuard], chapter);
  if (rank !== 'elite') return commonAt(stop, RANKS[rank].leaderCell);
  const { champion } = BROODS[mainKindOf(stop)];
  return champion === Lancer && land === 'ice' ? FrostLancer : champion;
}

/** A squad's weight in a battle. Twice the troops count for far more than twice the attack and defence. */
function might(quality: HeroQuality, level: number): number {
  const sciences = sciencesAt(sciencesOf(quality), level);
  return sciences[PropType.COMMAND_SCIENCE] * Math.sqrt(10 + sciences[PropType.KINETIC_SCIENCE]);
}

/** The dungeon's monsters, promoted one after the other for as long as they stay within the curves. */
function muster(stop: Stop) {
  const { mile, rank } = stop;
  const { leaderCell, lead } = RANKS[rank];
  // An epic monster is about a match for a hero of its level.
  const crewMight = crewSize(mile) * might(HeroQuality.EPIC, heroLevelAfter(mile - 1));
  const budget = crewMight * pressure(mile) * RANKS[rank].pressure;
  const cells = FILL_ORDER.slice(0, Math.floor(armySize(mile)));
  const after = (promotions: number) =>
    cells.map((cell, index) => ({
      cell,
      hero: cell === leaderCell ? leaderOf(stop) : commonAt(stop, cell),
      level: Math.ceil((promotions - index) / cells.length) + 1 + (cell === leaderCell ? lead : 0),
    }));
  const mightAfter = (promotions: number) =>
    sumOf(after(promotions), ({ hero, level }) => might(MONSTERS[hero].quality, level));

  let promotions = 0;
  for (let stride = MOST_PROMOTIONS / 2; stride >= 1; stride /= 2) {
    if (mightAfter(promotions + stride) <= budget) promotions += stride;
  }
  return after(promotions);
}

/** The armies of a team dungeon: escorts as strong as the dungeons just before it, and last its leader's. */
export function forcesOf(stop: Stop, name: number): MonsterArmyRow[] {
  const escorts = oneTo(ESCORTS).map((number): Stop => ({
    ...stop,
    rank: 'normal',
    dungeonId: stop.dungeonId * 100 + number,
    mile: stop.mile - ESCORTS + number,
  }));
  return [...escorts, { ...stop, dungeonId: stop.dungeonId * 100 }].map((each) => armyOf(each, name));
}

export function armyOf(stop: Stop, name: number): MonsterArmyRow {
  const squads = muster(stop);
  const at = (cell: CellIndex): MonsterCell => {
    const squad = squads.find((each) => each.cell === cell);
    return squad ? monsterCell(squad.hero, squad.level) : [];
  };
  return {
    monsterArmyId: stop.dungeonId,
    name,
    Level: Math.max(...squads.map((squad) => squad.level)),
    type: RANKS[stop.rank].type,
    armyOutlookSoldierId: MONSTERS[leaderOf(stop)].leads,
    index1: at(1),
    index2: at(2),
    index3: at(3),
    index4: at(4),
    index5: at(5),
    index6: at(6),
    index7: at(7),
    index8: at(8),
    index9: at(9),
  };
}
