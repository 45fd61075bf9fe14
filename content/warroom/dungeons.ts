/*
 * Builds everything that a dungeon needs in the tables: its row, name, description, enemies and
 * drops. Each stop passes through dungeonRows, which gathers the story, rewards, special rules and
 * enemy from their own modules and joins them by the dungeon's id. The references at the end
 * declare where each column points, so a new column that holds an id needs an entry there.
 */
import { MONSTERS } from '@content/battle/monsters';
import { INSECTS } from '@content/battle/monsterSoldiers';
import { keyed, listed, pictures, texts } from '@content/define';
import { stamina } from '@content/goods/notation';
import { references, to } from '@content/references';
import { DungeonType } from '@/runtime/config/ClientEnum';
import { ParticipateType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { DungeonRow } from '@/warroom/tables';
import { enemyRows, leaderOf } from './armies';
import type { Land } from './atlas';
import { conditionsOf } from './chapters';
import { rewardsOf } from './rewards';
import { rulesOf } from './specialRules';
import { DIFFICULTIES, STOPS, type Stop } from './stops';
import { episodeOf } from './story';

/**
 * Dungeon 101 gets name 9510101 and description 9520101. Ids must stay below 10000, or names would
 * run into the descriptions.
 */
const NAME_TEXTS = 9510000;
const DESCRIBE_TEXTS = 9520000;
const ICON_PICTURES = 80000;
/**
 * Eight hours, in seconds.
 */
const TIME_LIMIT = 8 * 3600;
const FIGHT_LIMIT = 99;

const SCENES: Record<Land, string> = {
  desert: 'huangmo_map',
  ice: 'field-ice',
  jungle: 'field-jungle',
  city: 'field-city',
  hive: 'field-hive',
};

/** Where the story goes indoors or into orbit. */
const SCENES_OFF_THE_LAND: [first: number, last: number, scene: string][] = [
  [601, 607, 'field-corridor'],
  [608, 610, 'field-hangar'],
  [611, 616, 'field-corridor'],
  [810, 816, 'field-corridor'],
  [1112, 1116, 'field-hangar'],
  [1610, 1617, 'field-orbital'],
];

/**
 * Both ends of a range count, and the first match wins: 607 plays in the corridor, 608 in the
 * hangar, and 617 falls back to the scene of its land.
 */
const sceneOf = ({ dungeonId, land }: Stop) =>
  SCENES_OFF_THE_LAND.find(([first, last]) => dungeonId >= first && dungeonId <= last)?.[2] ?? SCENES[land];

/**
 * A main dungeon is opened by the one a mile before it, across chapters too, so the first of
 * chapter 2 needs the boss of chapter 1. A side dungeon shares the mile of its opener and looks up
 * that very mile. The first mile finds nothing and gets 0.
 */
function openerOf({ kind, mile }: Stop): number {
  const openerMile = kind === 'main' ? mile - 1 : mile;
  return STOPS.find((stop) => stop.kind === 'main' && stop.mile === openerMile)?.dungeonId ?? 0;
}

function dungeonRows(stop: Stop) {
  const { dungeonId, chapter, kind, step } = stop;
  // The first entry is the name and the rest become the description. A dungeon without a story
  // throws here and stops the build of the content.
  const [name, ...lines] = episodeOf(dungeonId);
  const { columns, drops } = rewardsOf(stop);
  const rules = rulesOf(stop);
  const isTimed = kind === 'timed';
  // The event gate sits on the first step alone, as the later steps cannot be reached without it.
  // The serial number counts steps and not ids: 107 follows the timed 106 and reads 1-6. The enemy
  // army goes by the dungeon's own id.
  const row: DungeonRow = {
    dungeonId,
    chapter,
    unlock: [openerOf(stop)],
    unlockId: step === 1 ? conditionsOf(chapter) : [],
    serial: kind === 'main' ? stop.mile : 0,
    type: isTimed ? DungeonType.Dynamic : DungeonType.Static,
    participation: kind === 'team' ? ParticipateType.MULTI : ParticipateType.SINGLE,
    timeLimit: isTimed ? TIME_LIMIT : 0,
    difficulty: DIFFICULTIES[stop.rank],
    serialNumber: { main: `${chapter}-${step}`, timed: '', team: '组队' }[kind],
    name: NAME_TEXTS + dungeonId,
    describe: DESCRIBE_TEXTS + dungeonId,
    icon: ICON_PICTURES + MONSTERS[leaderOf(stop)].leads,
    coordinate: [String(stop.x), String(stop.y)],
    scene: sceneOf(stop),
    cost: JSON.stringify(stamina(1)),
    monsterArmyId: dungeonId,
    ...columns,
    groupDropRandom: '[]',
    buff: JSON.stringify(rules.map((rule) => rule.buff)),
    buffDes: rules.map((rule) => rule.textId),
    num: isTimed ? 1 : FIGHT_LIMIT,
  };
  // The enemy is given the dungeon's name text, so both read the same without a second text.
  return [
    keyed(ResTableNames.dungeonCfg, 'dungeonId', [row]),
    texts({ [row.name]: name, [row.describe]: lines.join('\n') }),
    ...enemyRows(stop, row.name),
    listed(ResTableNames.dropCfg, drops),
  ];
}

const toHead = to.pictureOf(to.frame('Atlas/MonsterHead'));
const enemyPointers = { name: to.text, armyOutlookSoldierId: to.row(ResTableNames.monsterSoldierCfg) };

/**
 * Icons are made once per insect and not per dungeon; a row picks the one that its leading monster
 * stands for.
 */
export default [
  ...STOPS.flatMap(dungeonRows),
  pictures(
    Object.fromEntries(Object.entries(INSECTS).map(([id, { body }]) => [ICON_PICTURES + Number(id), body.model])),
  ),
  references(ResTableNames.dungeonCfg, {
    chapter: to.row(ResTableNames.chapterCfg),
    unlock: to.row(ResTableNames.dungeonCfg),
    unlockId: to.row(ResTableNames.unlockCfg),
    name: to.text,
    describe: to.text,
    icon: to.pictureOf(to.asset('Atlas/BigTextures/WarRoomMapIcon/')),
    scene: to.asset('Atlas/BigTextures/Scene/'),
    cost: to.goods,
    monsterArmyId: to.enemy,
    rewardShow: to.goods,
    dropFirst: to.drops,
    drop: to.drops,
    dropRandom: to.drops,
    buffDes: to.text,
  }),
  references(ResTableNames.monsterArmyCfg, { ...enemyPointers, zergIcon: toHead }),
  references(ResTableNames.monsterForcesCfg, {
    ...enemyPointers,
    headPortrait: toHead,
    armies: to.row(ResTableNames.monsterArmyCfg),
  }),
];
