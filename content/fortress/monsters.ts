/*
 * Creates the swarms that commanders hunt around the fortresses: groups with their armies, names
 * and loot, and the places where they stand. GROUPS is one template for all fortresses; foeOf
 * scales it to the fortress's level range, and GRADES adds lives, cost and rewards. groupRows
 * writes the groups, then `places` spreads them over two pages of ground and points to them
 * through groupIdOf. Both sides must therefore count groups the same way.
 */
import { MonsterHero, MONSTERS } from '@content/battle/monsters';
import { INSECTS } from '@content/battle/monsterSoldiers';
import { keyed, listed, texts } from '@content/define';
import { ARMOURY } from '@content/goods/armoury';
import { alloy, energy, piece, type Triple } from '@content/goods/notation';
import { references, to } from '@content/references';
import { enemyRows, leaderOf, type Foe } from '@content/warroom/armies';
import { bounty } from '@content/warroom/curves';
import { heroExpOf, tens } from '@content/warroom/rewards';
import { inTurn } from '@content/warroom/stops';
import { FORTRESSES } from '@content/world/atlas';
import type { MonsterGroupRow } from '@/fortress/tables';
import { BattleParticipationType, FortressMonsterType, ItemQuality } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { MINUTE_MS } from '@/runtime/rules/time';
import { dropRows, FIGHT_POINTERS, Find, foeOf, idIn, type Odds } from './fights';
import { locationOf, numberOf, sceneOf, type Fortress } from './inside';
import { MONSTER_PLACES } from './places';

/**
 * Chosen so that adding a hero's id gives its text id: Swarmer lands on 9820050 and the others
 * keep their distance from it. A hero 50 or more above Swarmer would reach the ids of the first
 * fortress, which begin at 9820100.
 */
const HABIT_TEXTS = 9820050 - MonsterHero.Swarmer;
/** Where each fortress's own ids begin. */
const SERIALS = { armies: 10, alloy: 20, energy: 30, piece: 40 };

/**
 * The terms that groups of one rank share. The keys of GRADES double as the rank handed to foeOf.
 */
interface Grade {
  type: FortressMonsterType;
  /** The defeats that one can take. */
  lives: number;
  /**
   * Military orders spent on an attack; a team's nest costs none.
   */
  orders: number;
  /**
   * Goes into the ground rows as refreshTime in milliseconds, so 5 becomes 300,000.
   */
  minutesAway: number;
  /** Of alloy or energy, in bounties. */
  worth: number;
  /**
   * Drops shared by all fortresses, added to the group's own loot without new drop rows.
   */
  finds: Odds;
}

// prettier-ignore
const GRADES = {
  normal: {
    type: FortressMonsterType.ORDINARY, lives: 3, orders: 1, minutesAway: 5, worth: 0.6,
    finds: [[Find.Patch, 20], [Find.Claw, 20]],
  },
  elite: {
    type: FortressMonsterType.ELITE, lives: 3, orders: 2, minutesAway: 20, worth: 1.2,
    finds: [[Find.RepairBox, 15], [Find.GeneMaps, 30], [Find.Shell, 10]],
  },
  boss: {
    type: FortressMonsterType.BOSS, lives: 5, orders: 3, minutesAway: 60, worth: 2,
    finds: [[Find.Nanites, 15], [Find.Egg, 25], [Find.MemoryChip, 10]],
  },
  team: {
    type: FortressMonsterType.TEAM, lives: 2, orders: 0, minutesAway: 120, worth: 1.5,
    finds: [[Find.RepairBox, 15], [Find.Samples, 15], [Find.MemoryChip, 10]],
  },
} satisfies Record<string, Grade>;

/**
 * Weights of the loot made for one fortress, listed beside the grade's finds. Their sum is not
 * held to 100: a normal group's list comes to 100, a boss's to 114.
 */
const ODDS = { alloy: 35, energy: 25, piece: 4 };

/** Each fortress has these groups. */
const GROUPS: [rank: keyof typeof GRADES, stay: number][] = [
  ['normal', 0],
  ['normal', 0.15],
  ['elite', 0.25],
  ['team', 0],
  ['normal', 0.45],
  ['normal', 0.6],
  ['elite', 0.7],
  ['boss', 0.8],
];

/**
 * The groups by page and place. The middle belongs to the nest and, further out, to the boss. The fifth place has an
 * ordinary monster, since a badge there would cover the line beneath the first.
 */
const PAGES = [
  [1, 2, 2, 1, 1, 3, 1, 0, 0, 0, 0],
  [5, 6, 6, 5, 5, 7, 6, 4, 4, 4, 4],
];

// prettier-ignore
const BOSS_NAMES = [
  '断角', '灯下影', '青鬃', '蚀月', '赤沙暴君', '噬星', '熔喉', '沉锚', '血瞳之主',
  '霜牙', '左镰', '右镰', '不熄', '孢雨之母', '拦晓', '千声', '白骨将军', '永夜亲王',
] as const;

/**
 * The Record type demands a line for every MonsterHero, so a new hero does not compile until it
 * has one.
 */
const HABITS: Record<MonsterHero, string> = {
  [MonsterHero.Swarmer]: '成群结队地啃食要塞外围的电缆。单个不值一提，可它们从不单个出现。',
  [MonsterHero.Lancer]: '伏在运输线两旁，专挑掉队的车下手。巡逻队只见过它留下的切口。',
  [MonsterHero.Spitter]: '隔着半里地就能把酸液吐上城墙。维修班恨它胜过一切。',
  [MonsterHero.Burrower]: '在地基下面打洞。食堂的汤开始晃的时候，就是它来了。',
  [MonsterHero.ShieldBeetle]: '走得很慢，但从没有什么让它停下来过。别的虫子都躲在它身后。',
  [MonsterHero.Stinger]: '黄昏时贴着地面飞来，嗡嗡声会让雷达误以为在下雨。',
  [MonsterHero.MortarBeetle]: '背上驮着一门活的臼炮，每天准时朝要塞打上三发。',
  [MonsterHero.RoyalGuard]: '离开了王巢的禁卫，仍按旧日的路线巡逻，不许任何东西通过。',
  [MonsterHero.BroodMother]: '它停在哪里，哪里就是巢。再放任几天，这一带就没法住人了。',
  [MonsterHero.Queen]: '一位尚未称王的年轻女王，正在为自己挑选领地。',
  [MonsterHero.FrostLancer]: '从冰原一路南下，走过的地方连夜结霜。',
  [MonsterHero.PsionicQueen]: '靠近它的哨兵都说，听见有人在叫自己的小名。',
};

/** Each fortress's boss and nest guard a fine piece of their own. */
function prizeOf(fortress: Fortress, turn: number): Triple {
  const topTier = Math.max(...ARMOURY.map(({ tier }) => tier));
  // Spreads the tiers evenly along the atlas, rounding up: with five tiers, a fortress 30% of the
  // way along gets tier 2 and the last one tier 5. Numbers start at 1, so the result is never 0.
  const tierHere = Math.ceil((numberOf(fortress) * topTier) / FORTRESSES.length);
  // Takes the four epic or better pieces whose tier is nearest. The sort is stable, so ties keep
  // the armoury's order. Tier 1 has no epic piece, so a fortress of that tier draws on tier 2.
  const [first, ...others] = ARMOURY.filter(({ quality }) => quality >= ItemQuality.EPIC)
    .sort((a, b) => Math.abs(a.tier - tierHere) - Math.abs(b.tier - tierHere))
    .slice(0, 4);
  // Besides guarding against an empty armoury, this narrows `first`, so inTurn receives a list
  // known to hold a piece.
  if (!first) throw new Error('The armoury has no fine piece');
  return piece(inTurn([first, ...others], numberOf(fortress) + turn).equipId);
}

/**
 * A nest borrows the fortress's name with 要塞 swapped for 虫巢, a boss takes a name from the list by
 * fortress number, and other groups are called after the insect their leader commands.
 */
function nameOf(fortress: Fortress, foe: Foe): string {
  if (foe.rank === 'team') return fortress.name.replace('要塞', '虫巢');
  return foe.rank === 'boss' ? inTurn(BOSS_NAMES, numberOf(fortress) - 1) : INSECTS[MONSTERS[leaderOf(foe)].leads].name;
}

/**
 * Ids run on from fortress to fortress, eight apiece: the second has 9 to 16. Adding a group
 * shifts the ids of all later fortresses.
 */
const groupIdOf = (fortress: Fortress, group: number) => (numberOf(fortress) - 1) * GROUPS.length + group + 1;

const groupRows = (fortress: Fortress) =>
  GROUPS.flatMap(([rank, stay], group) => {
    const { type, lives, orders, worth, finds } = GRADES[rank];
    // The eight armies take serials 10 to 17. An eleventh group would reach 20, where the alloy
    // drops begin.
    const foe = foeOf(fortress, SERIALS.armies + group, rank, stay);
    // Energy is 0.6 of this: for a bounty of 1000, a boss's worth of 2 means 2000 alloy and 1200
    // energy before `tens` is applied.
    const amount = bounty(foe.mile) * worth;
    const loot: [keyof typeof ODDS, Triple][] = [
      ['alloy', alloy(tens(amount))],
      ['energy', energy(tens(amount * 0.6))],
    ];
    if (rank === 'boss' || rank === 'team') loot.push(['piece', prizeOf(fortress, group)]);
    // The kind picks both the serial range and the weight, so a new kind of loot needs an entry in
    // SERIALS and in ODDS.
    const dropIdOf = (kind: keyof typeof ODDS) => idIn(fortress, SERIALS[kind] + group);
    // The lower bound of 1 in heroExp keeps a normal group's worth of 0.6 from cutting the
    // experience, while a boss's 2 doubles it.
    const row: MonsterGroupRow = {
      monsterId: groupIdOf(fortress, group),
      monsterGroupId: groupIdOf(fortress, group),
      monsterType: type,
      participation: rank === 'team' ? BattleParticipationType.TEAM : BattleParticipationType.SINGLE,
      monsterArmyId: foe.dungeonId,
      picture: INSECTS[MONSTERS[leaderOf(foe)].leads].body.model,
      attackableCount: lives,
      costMilitaryOrders: orders,
      describe: HABIT_TEXTS + leaderOf(foe),
      scene: sceneOf(fortress),
      heroExp: tens(heroExpOf(foe) * Math.max(1, worth)),
      dropRandom: JSON.stringify([...loot.map(([kind]) => [dropIdOf(kind), ODDS[kind]]), ...finds]),
    };
    // The army's id serves as the id of its name text too, which is why enemyRows gets it twice.
    return [
      keyed(ResTableNames.fortressMonsterGroupCfg, 'monsterId', [row]),
      texts({ [foe.dungeonId]: nameOf(fortress, foe) }),
      ...enemyRows(foe, foe.dungeonId),
      ...loot.map(([kind, goods]) => dropRows(dropIdOf(kind), goods)),
    ];
  });

/**
 * Two pages of eleven places make 22 rows per fortress. PAGES holds indexes into GROUPS counted
 * from 0, whereas page and index in the table count from 1.
 */
const places = FORTRESSES.flatMap((fortress) =>
  PAGES.flatMap((groups, page) =>
    MONSTER_PLACES.map((place, index) => {
      // A page that lists fewer groups than there are places is filled up with group 0, an
      // ordinary one.
      const group = groups[index] ?? 0;
      const [rank = 'normal'] = GROUPS[group] ?? [];
      return {
        groundId: numberOf(fortress),
        page: page + 1,
        index: index + 1,
        monsterGroupId: groupIdOf(fortress, group),
        refreshTime: GRADES[rank].minutesAway * MINUTE_MS,
        location: locationOf(place),
      };
    }),
  ),
);

/**
 * The ground rows' own id is a running number over all fortresses, so the second one starts at 23.
 * Refer to a ground by groundId instead.
 */
export default [
  ...FORTRESSES.flatMap(groupRows),
  listed(
    ResTableNames.fortressMonsterGroundCfg,
    places.map((place, index) => ({ id: index + 1, ...place })),
  ),
  ...Object.entries(HABITS).map(([hero, habit]) => texts({ [HABIT_TEXTS + Number(hero)]: habit })),
  references(ResTableNames.fortressMonsterGroundCfg, { monsterGroupId: to.row(ResTableNames.fortressMonsterGroupCfg) }),
  references(ResTableNames.fortressMonsterGroupCfg, {
    ...FIGHT_POINTERS,
    picture: to.asset('Atlas/BigTextures/WarRoomMapIcon/'),
    describe: to.text,
  }),
];
