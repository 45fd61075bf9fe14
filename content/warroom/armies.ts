import { headOfMonster, MONSTERS, MonsterHero, monsterCell, sciencesOf } from '@content/battle/monsters';
import { keyed, type Rows } from '@content/define';
import type { CellIndex, MonsterArmyRow, MonsterCell } from '@/battle/tables';
import { byScience, WHOLE } from '@/crew/rules/heroProps';
import { FortressMonsterType, HeroQuality, PropType, SoldierType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { oneTo, sumOf } from '@/runtime/rules/lists';
import { armySize, crewSize, heroLevelAfter, pressure, scienceBonus } from './curves';
import { inTurn, type Rank, type Stop } from './stops';

const { ARMORED_TROOPS, ASSAULT_TROOPS, FIREPOWER_TROOPS } = SoldierType;
const { Swarmer, Lancer, Spitter, Burrower, ShieldBeetle, Stinger, MortarBeetle } = MonsterHero;
const { RoyalGuard, BroodMother, Queen, FrostLancer, PsionicQueen } = MonsterHero;

/** All that decides an army, be it a dungeon's or not. */
export type Foe = Pick<Stop, 'dungeonId' | 'mile' | 'rank' | 'chapter' | 'land'>;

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

/** How a monster's troops and skills weigh beside the others', as measured in battles against mixed crews. */
const MENACE: Record<MonsterHero, number> = {
  [Swarmer]: 0.87,
  [Burrower]: 0.9,
  [Stinger]: 0.96,
  [ShieldBeetle]: 0.96,
  [BroodMother]: 1,
  [Lancer]: 1.03,
  [RoyalGuard]: 1.03,
  [FrostLancer]: 1.12,
  [Spitter]: 1.15,
  [MortarBeetle]: 1.17,
  [Queen]: 1.3,
  [PsionicQueen]: 1.35,
};

const FILL_ORDER: readonly CellIndex[] = [2, 1, 3, 5, 4, 6, 8, 7, 9];

const ESCORTS = 3;
/** Of an ordinary dungeon's army. With their leader, the escorts are then a little less than three commanders. */
const ESCORT_SIZE = 0.55;

const RANKS: Record<Rank, { pressure: number; type: FortressMonsterType; leaderCell: CellIndex; lead: number }> = {
  normal: { pressure: 1, type: FortressMonsterType.ORDINARY, leaderCell: 2, lead: 0 },
  timed: { pressure: 0.98, type: FortressMonsterType.ORDINARY, leaderCell: 2, lead: 0 },
  elite: { pressure: 1.02, type: FortressMonsterType.ELITE, leaderCell: 2, lead: 1 },
  boss: { pressure: 1.06, type: FortressMonsterType.BOSS, leaderCell: 5, lead: 2 },
  team: { pressure: 1.13, type: FortressMonsterType.TEAM, leaderCell: 5, lead: 2 },
};

/**
 * Soon after the lesson on the lineup, a crew left as it stands mostly loses here, and one that answers the enemy
 * mostly wins: the insects' kinds beat the first two officers where the guide has put them.
 */
const TRIAL = { dungeonId: 108, kindsOn: 1, size: 1.4 };

const isTrial = ({ dungeonId }: Foe) => dungeonId === TRIAL.dungeonId;

export const mainKindOf = (foe: Foe): Kind => inTurn(KINDS, foe.mile + (isTrial(foe) ? TRIAL.kindsOn : 0));

export const answerTo = (kind: Kind): Kind => inTurn(KINDS, KINDS.indexOf(kind) + 1);

function commonAt(foe: Foe, cell: CellIndex): MonsterHero {
  const { chapter, mile } = foe;
  const flank = inTurn(inTurn(FLANKS, mile), cell - 1);
  const { common } = BROODS[inTurn(KINDS, KINDS.indexOf(mainKindOf(foe)) + flank)];
  return inTurn(common, (mile + cell) % Math.min(chapter, common.length));
}

export function leaderOf(stop: Foe): MonsterHero {
  const { rank, chapter, land } = stop;
  if (rank === 'boss') return inTurn(BOSSES, chapter - 1);
  if (rank === 'team') return inTurn([Queen, BroodMother, RoyalGuard], chapter);
  if (rank !== 'elite') return commonAt(stop, RANKS[rank].leaderCell);
  const { champion } = BROODS[mainKindOf(stop)];
  return champion === Lancer && land === 'ice' ? FrostLancer : champion;
}

/** A squad's weight in a battle. Twice the troops count for far more than twice the attack and defence. */
function might(quality: HeroQuality, level: number, bonus: number): number {
  const { command, commandGrowth, kinetic, kineticGrowth } = sciencesOf(quality);
  const grown = (base: number, growth: number) => base + growth * (level - 1) + bonus;
  return grown(command, commandGrowth) * Math.sqrt(10 + grown(kinetic, kineticGrowth));
}

/** Monsters of the expected crew's level and sciences, with as many troops as the curves leave room for. */
function muster(stop: Foe, size: number) {
  const { mile, rank } = stop;
  const { leaderCell, lead } = RANKS[rank];
  const crewLevel = heroLevelAfter(mile - 1);
  const bonus = scienceBonus(mile);
  const squads = FILL_ORDER.slice(0, Math.floor(armySize(mile))).map((cell) => ({
    cell,
    hero: cell === leaderCell ? leaderOf(stop) : commonAt(stop, cell),
    level: Math.floor(crewLevel) + (cell === leaderCell ? lead : 0),
  }));
  // An epic monster is about a match for a hero of its level.
  const budget = crewSize(mile) * might(HeroQuality.EPIC, crewLevel, bonus) * pressure(mile) * RANKS[rank].pressure;
  const share =
    (size * budget) / sumOf(squads, ({ hero, level }) => MENACE[hero] * might(MONSTERS[hero].quality, level, bonus));
  return { squads, bonuses: { ...byScience(() => bonus), [PropType.MAX_TROOPS_PER]: Math.round((share - 1) * WHOLE) } };
}

/** The armies of a team dungeon: smaller ones of the dungeons just before it, and last its leader's. */
function forcesOf(stop: Foe, name: number): MonsterArmyRow[] {
  const escorts = oneTo(ESCORTS).map((number): Foe => ({
    ...stop,
    rank: 'normal',
    dungeonId: stop.dungeonId * 100 + number,
    mile: stop.mile - ESCORTS + number,
  }));
  return [
    ...escorts.map((escort) => armyOf(escort, name, ESCORT_SIZE)),
    armyOf({ ...stop, dungeonId: stop.dungeonId * 100 }, name),
  ];
}

export function armyOf(stop: Foe, name: number, size = isTrial(stop) ? TRIAL.size : 1): MonsterArmyRow {
  const { squads, bonuses } = muster(stop, size);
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
    zergIcon: headOfMonster(leaderOf(stop)),
    bonuses,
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

export function enemyRows(stop: Foe, name: number): Rows[] {
  const army = armyOf(stop, name);
  if (stop.rank !== 'team') return [keyed(ResTableNames.monsterArmyCfg, 'monsterArmyId', [army])];
  const { monsterArmyId: monsterForcesId, Level: level, armyOutlookSoldierId, zergIcon: headPortrait } = army;
  const forces = forcesOf(stop, name);
  const armies = forces.map(({ monsterArmyId }) => monsterArmyId);
  return [
    keyed(ResTableNames.monsterArmyCfg, 'monsterArmyId', forces),
    keyed(ResTableNames.monsterForcesCfg, 'monsterForcesId', [
      { monsterForcesId, name, level, armyOutlookSoldierId, headPortrait, armies },
    ]),
  ];
}
