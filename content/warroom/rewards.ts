/*
 * Decides what a dungeon pays: goods for the first clear, goods for every clear and one random
 * find. rewardsOf is the entry; it asks firstClear, everyClear and finds for their goods, writes
 * those as drop rows and returns the columns that point to them. Amounts follow the bounty curve
 * by mile, multiplied by the worth of the rank.
 */
import { alloy, blueGems, drop, energy, goodsText, item, material, type Triple } from '@content/goods/notation';
import { RewardType } from '@/runtime/config/CommonEnum';
import type { DropRow } from '@/runtime/config/Tables';
import type { DungeonRow } from '@/warroom/tables';
import { bounty, lesson } from './curves';
import { inTurn, type Rank, type Stop } from './stops';

/**
 * Dungeon 101 counts from 101010, so its drops are 101011 and up. Six are used now: first clear,
 * every clear and four finds. Ten would still fit before the next dungeon's ids.
 */
const FIRST_DROP_ID = 100000;
const DROPS_PER_DUNGEON = 10;

/** The heroes whom the story meets, by the dungeon whose first clear brings them aboard. */
// prettier-ignore
const RECRUITS: Record<number, number> = {
  101: 1008, 102: 1001, 104: 1022, 107: 1024,
  202: 1004, 207: 1025, 211: 1035,
  302: 1017, 308: 1020, 312: 1040,
  401: 1016, 408: 1032, 412: 1014,
};

const WORTH: Record<Rank, number> = { normal: 1, elite: 1.5, boss: 2.5, timed: 4, team: 4 };

const [JAW, WING, CLAW, VENOM, STING] = [1101, 1102, 1103, 1104, 1105];
const [SHELL, EGG, SKULL, AMBER] = [1106, 1107, 1108, 1109];
const [COFFEE, HOT_MEAL, SALVAGE, SAMPLES, MEMORY_CHIP] = [133, 134, 212, 213, 114];
const [WEAPON_BOX, ARMOUR_BOX, PARTS_BOX, ELITE_LOCKER, FLEET_ARSENAL] = [207, 208, 209, 210, 211];

const [GENE_MAP, GENE_VOUCHER] = [101, 215];

/** By then the college stands. */
export const GENE_MAPS_FROM_CHAPTER = 2;
/** A while before the first breakthrough. */
const VOUCHERS_FROM_CHAPTER = 6;

const TROPHIES = [SHELL, EGG, SKULL, AMBER];
const FINDS: Record<Rank, number[]> = {
  normal: [JAW, WING, CLAW, VENOM],
  elite: [CLAW, VENOM, STING, EGG],
  boss: TROPHIES,
  timed: TROPHIES,
  team: TROPHIES,
};
/**
 * Pairs with FINDS by position and adds up to 100: an elite leaves CLAW at 45 and EGG at 5.
 */
const FIND_WEIGHTS = [45, 35, 15, 5] as const;

export const tens = (amount: number) => Math.round(amount / 10) * 10;

/**
 * Needs only the mile, so it can be asked without a whole stop.
 */
export const heroExpOf = ({ mile }: Pick<Stop, 'mile'>) => tens(lesson(mile));

/** Gene maps and vouchers for serum in turn. The vouchers grow as the price of a breakthrough does. */
function forTheCollege({ chapter, step }: Stop): Triple[] {
  // Even steps bring gene maps.
  if (step % 2 === 0) return chapter >= GENE_MAPS_FROM_CHAPTER ? [material(GENE_MAP, 10)] : [];
  // Odd steps bring vouchers: 1 in chapters 6 and 7, 2 in chapter 8 and 11 in chapter 20.
  return chapter >= VOUCHERS_FROM_CHAPTER ? [item(GENE_VOUCHER, Math.ceil(1.2 ** (chapter - 7)))] : [];
}

function equipmentBox({ chapter, step }: Stop): Triple {
  if (chapter >= 12) return item(FLEET_ARSENAL);
  // Elites stand on every fourth step, so the index is whole and moves on by one each time.
  // Chapter 1 gives weapons, armour and parts at steps 4, 8 and 12; chapter 2 starts with armour.
  return item(chapter >= 5 ? ELITE_LOCKER : inTurn([PARTS_BOX, WEAPON_BOX, ARMOUR_BOX], chapter + step / 4 - 1));
}

function firstClear(stop: Stop): Triple[] {
  const recruit = RECRUITS[stop.dungeonId];
  // A recruit replaces the usual first reward entirely, even the equipment box of an elite such as
  // 104.
  if (recruit) return [[RewardType.HERO, recruit, 1]];
  return {
    normal: [blueGems(10), ...forTheCollege(stop)],
    elite: [equipmentBox(stop)],
    boss: [blueGems(100), item(HOT_MEAL)],
    timed: [item(SALVAGE, 3), item(COFFEE)],
    team: [material(MEMORY_CHIP, 2)],
  }[stop.rank];
}

function everyClear({ mile, rank, chapter }: Stop): Triple[] {
  // The boss of chapter 1 has a bounty of 4500 times 2.5, which pays 11250 alloy and 5630 energy
  // after rounding to tens.
  const amount = bounty(mile) * WORTH[rank];
  const goods = [alloy(tens(amount)), energy(tens(amount * 0.5))];
  if (rank === 'elite' && chapter >= GENE_MAPS_FROM_CHAPTER) goods.push(material(GENE_MAP, 3));
  if (rank === 'team') goods.push(item(SAMPLES));
  return goods;
}

/** What is picked up on the field: one of these, by weight. */
function finds({ chapter, rank }: Stop): [Triple, weight: number][] {
  // One more of each find for every four chapters: 1 up to chapter 4, 2 from chapter 5, 5 in
  // chapter 20.
  return FINDS[rank].map((id, index) => [material(id, Math.ceil(chapter / 4)), inTurn(FIND_WEIGHTS, index)]);
}

type RewardColumns = Pick<DungeonRow, 'heroExp' | 'rewardShow' | 'firstSign' | 'dropFirst' | 'drop' | 'dropRandom'>;

export function rewardsOf(stop: Stop): { columns: RewardColumns; drops: DropRow[] } {
  const drops: DropRow[] = [];
  let dropId = FIRST_DROP_ID + stop.dungeonId * DROPS_PER_DUNGEON;
  // Each choice gets one id, shared by all its goods, and the returned list pairs that id with its
  // weight. Calling it also fills drops and moves dropId on, so the order of the calls below
  // settles the ids.
  const dropList = (...choices: [Triple[], weight: number][]) =>
    JSON.stringify(
      choices.map(([goods, weight]) => {
        drops.push(...drop(++dropId, goods));
        return [dropId, weight];
      }),
    );
  const first = firstClear(stop);
  const every = everyClear(stop);
  // Goods and signs must run in the same order, first clear before every clear. The start panel
  // has four slots and several ranks already fill them, so another good needs one to go.
  const columns: RewardColumns = {
    heroExp: heroExpOf(stop),
    rewardShow: goodsText(...first, ...every),
    firstSign: [...first.map(() => '1' as const), ...every.map(() => '0' as const)],
    dropFirst: dropList([first, 100]),
    drop: dropList([every, 100]),
    dropRandom: dropList(...finds(stop).map(([goods, weight]): [Triple[], number] => [[goods], weight])),
  };
  return { columns, drops };
}
