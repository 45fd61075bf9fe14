/*
 * Fights a whole team battle while the content is being loaded and stores its record as the only
 * row of the battleTest table. Ten monster armies are built from BROODS and assembled with the
 * heroes, soldiers and skills into tables; generateTeamBattle then sets the three commanders
 * against them, and exhibitionRecord turns the outcome into a record, whose rewards are filled in
 * last. The result depends on the seed together with the armies and the assembled content.
 */
import heroes from '@content/crew/heroes';
import soldiers from '@content/crew/soldiers';
import { keyed, type Rows } from '@content/define';
import { assemble } from '@content/load';
import starshipLevels from '@content/player/starshipLevels';
import type { MonsterArmyRow, MonsterCell } from '@/battle/tables';
import { BattleType, FortressMonsterType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { monsterArmy, plainArmy } from '@server/battle/armies';
import { generateTeamBattle } from '@server/battle/generateTeamBattle';
import { exhibitionRecord } from '@server/battle/exhibitionRecord';
import effects from './effects';
import heroSkills from './heroSkills';
import monsters, { monsterCell, MonsterHero, headOfMonster, MONSTERS, nameOfMonster } from './monsters';
import monsterSoldiers from './monsterSoldiers';

const { Swarmer, Lancer, Spitter, Burrower, ShieldBeetle, Stinger, MortarBeetle, RoyalGuard, BroodMother, Queen } =
  MonsterHero;

/** With these armies it gives four duels on line 1, and on line 2 a streak to the cap and one more. */
const SEED = 2;
/**
 * Applies to leaders and followers alike. A change alters the fights, so the course described for
 * SEED has to be looked at again.
 */
const MONSTER_LEVEL = 12;

/** The second has the uid of a server's first account, which sees him as its own. */
const COMMANDERS = [
  { owner: { uid: -101, name: '夜航西飞', level: 20 }, crew: [1001, 1023, 1018, 1004, 1044, 0, 0, 1002] },
  { owner: { uid: 100_001, name: '长夜号', level: 40 }, crew: [1010, 1008, 1022, 1013, 1014, 1005, 0, 1030] },
  { owner: { uid: -102, name: '老沃的扳手', level: 26 }, crew: [1026, 1029, 1036, 0, 1012, 1038] },
];

const HERO_EXP = 600;
/**
 * The same array is given to each commander's reward below, so it must not be changed for one of
 * them alone.
 */
const SPOILS = [
  { type: RewardType.RESOURCE, id: ResourceId.ALLOY, num: 4800 },
  { type: RewardType.RESOURCE, id: ResourceId.ENERGY, num: 1900 },
];

/** Each a leader, and those who stand around him. */
const BROODS = [
  [Lancer, Swarmer],
  [Burrower, Spitter],
  [ShieldBeetle, Stinger],
  [MortarBeetle, Swarmer],
  [Stinger, Burrower],
  [Spitter, Lancer],
  [RoyalGuard, Spitter],
  [Swarmer, MortarBeetle],
  [BroodMother, ShieldBeetle],
  [Queen, Lancer],
] as const;

/**
 * The army takes its name, icon and outlook from the leader, who stands at index1 and index5; the
 * follower fills 2, 3, 4 and 6, and the last three cells stay empty. For the first brood that
 * makes two cells of Lancer and four of Swarmer.
 */
const armies = BROODS.map(([leader, follower], index): MonsterArmyRow => {
  // One follower cell is shared by four positions of the row, so the cells are not independent
  // copies.
  const [led, none]: [MonsterCell, MonsterCell] = [monsterCell(follower, MONSTER_LEVEL), []];
  return {
    monsterArmyId: index + 1,
    name: nameOfMonster(leader),
    Level: MONSTER_LEVEL,
    type: FortressMonsterType.TEAM,
    armyOutlookSoldierId: MONSTERS[leader].leads,
    zergIcon: headOfMonster(leader),
    index1: monsterCell(leader, MONSTER_LEVEL),
    index2: led,
    index3: led,
    index4: led,
    index5: monsterCell(leader, MONSTER_LEVEL),
    index6: led,
    index7: none,
    index8: none,
    index9: none,
  };
});

/**
 * Wrapped like a content module, so that assemble can take these armies along with the imported
 * ones.
 */
const monsterArmies = [keyed(ResTableNames.monsterArmyCfg, 'monsterArmyId', armies)];
/**
 * Has to come before the battle, because both plainArmy and monsterArmy draw on these tables, the
 * latter by the ids given above.
 */
const tables = assemble({
  heroes,
  soldiers,
  starshipLevels,
  heroSkills,
  effects,
  monsters,
  monsterSoldiers,
  monsterArmies,
});

/**
 * Three commanders face ten broods, and the order of both lists is the order in which the armies
 * are handed over.
 */
const outcome = generateTeamBattle(tables, {
  battleType: BattleType.DUNGEON_TEAM,
  seed: SEED,
  left: { name: '长夜小队', armies: COMMANDERS.map(({ owner, crew }) => plainArmy(tables, owner, crew)) },
  right: { name: '女王的巢群', armies: armies.map(({ monsterArmyId }) => monsterArmy(tables, monsterArmyId)) },
});

const record = exhibitionRecord(outcome);
// Only for show: playing a record gives nobody anything.
for (const reward of Object.values(record.actorRewards)) {
  reward.rewards = SPOILS;
  // Sets both fields to 600, so the experience gained equals the hero's experience shown.
  for (const hero of reward.heroRewardInfos) hero.addExp = hero.heroExp = HERO_EXP;
}

/**
 * satisfies checks the shape against Rows while the record keeps its own precise type.
 */
export default [{ table: ResTableNames.battleTest, rows: [{ key: '1', row: record }] }] satisfies Rows[];
