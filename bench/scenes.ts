/*
 * Lists what the bench measures, and holds the roads, doors and actions that the entries need. A
 * road brings a phone's game to its starting point: it runs console commands, serves changed data
 * or pushes encoded frames, and taps its way to a screen. Helpers such as opening, frames, pushed
 * and heap combine a road with what to do there and mostly with a limit. The scenes written out
 * here measure by themselves and return rows with a value and an aim; of these, the sizes and the
 * tournament need no browser. The config tables are loaded once, on import, and shared by all.
 */
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { InspectableCanvas, TiledMapAsset } from '@/engine';
import { HULL } from '@/fortress/rules/durability';
import { NOBODY } from '@/fortress/rules/pages';
import { BattleWarType, MapCampType, TournamentTimeType } from '@/runtime/config/CommonEnum';
import { Encode } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { HOME_FORTRESS } from '@/world/rules/holdings';
import { loadContent } from '@content/load';
import { DAY_MS } from '@server/core';
import { botCards } from '@server/features/people/bots';
import { openTournament } from '@server/features/tournament/bouts';
import { openWar } from '@server/features/war/course';
import { enlist } from '@server/features/war/ranks';
import { settleItem } from '@server/features/world/holdings';
import { sampleBattle, sampleTeamBattle } from '@testing/features/battles';
import { crowd, newestLegion } from '@testing/features/legions';
import { promotionTo } from '@testing/features/recruiting';
import { LEGION_WAIT, VETERAN } from '@testing/features/wars';
import { standingClock, TestServer } from '@testing/TestServer';
import { bytes } from './bytes';
import { crowd as crowdedServer } from './crowd';
import { alike, frames, heap, idleSecond, opening, pushed, type Door, type Road, type Scene } from './measures';
import { music, withoutIdleTime } from './otherEngines';
import { answers } from './panels';
import { DIST, Phone } from './Phone';
import { startUp } from './startUp';
import { ways } from './ways';

/**
 * Awaited at the top level, so importing this module waits for the tables and fails if they can't
 * be loaded. Roads and scenes only read them.
 */
const tables = await loadContent();

/** A player on whom these commands of the server's console have run, after these taps from the home screen. */
const road =
  (commands: string[], ...taps: string[]): Road =>
  async ({ page, game, server }) => {
    await game.enter(server, { commands });
    // The screens' chunks, which a player gets during the splash that was skipped here.
    await page.waitForLoadState('networkidle');
    // The home screen has to be up before the first tap, as the taps start from there.
    await game.see('BtnBag');
    for (const target of taps) await game.tap(target);
    await game.settle();
  };

/**
 * The item that fills the bag. Its pile in the tables turns stacks into pieces: with a pile of 50,
 * 400 stacks take 20,000 pieces. An item without a pile counts as one piece a stack.
 */
const ITEM = 207;

/** On top of the few that a new player has. */
const stacks = (count: number) => [`give item ${ITEM} ${count * (tables.itemCfg[ITEM]?.pile ?? 1)}`];

const helpOf =
  (count: number): Road =>
  (phone) => {
    // Fills the help up to count entries with copies of real ones: from 10 entries, a count of 181
    // makes 171 copies. With as many entries as asked for, or more, none are added.
    const entries = Object.values(tables.helpEntryCfg);
    const copies = Array.from({ length: count - entries.length }, (_, index) => {
      // Starts high to stay clear of the real ids, since an equal id would replace an entry in the
      // merge below instead of adding one.
      const id = 1_000_000 + index;
      // Goes round all entries but the first: with 10 entries, indexes 0 to 8 copy entries 1 to 9,
      // and index 9 begins again at 1. The new id stands after the spread, so that it wins over
      // the copied one.
      return [id, { ...entries[1 + (index % (entries.length - 1))], id }];
    });
    const all = { ...tables.helpEntryCfg, ...Object.fromEntries(copies) };
    // Set up before the road enters the game, so that the longer table is there when the game asks
    // for it. The shared tables stay as they are.
    phone.serve('/Config/helpEntryCfg.json', 'application/json', JSON.stringify(all));
    return road([], '设置')(phone);
  };

const chatting =
  (...taps: string[]): Road =>
  (phone) => {
    // Runs before the player enters, so the messages are already there on arrival.
    phone.server.console.run('chatter 100');
    return road([], ...taps)(phone);
  };

/** Heroes whose units stand thirteen strong. */
const THIRTEENS = [1007, 1013, 1020, 1026, 1035, 1044, 1045, 1046, 1048];

/**
 * Nine heroes a side make 18 units of 13 figures, 234 in all. The record is pushed from the
 * server, so the battle starts without the player having to fight towards it.
 */
const crowdedBattle: Road = async (phone) => {
  await road([])(phone);
  const record = sampleBattle(tables, { left: THIRTEENS, right: THIRTEENS });
  phone.server.switches.sendFrame(Encode(RoutoType.DungeonBattle, record));
  await phone.game.see('BattleUI');
  await phone.game.skip(4);
};

const crowdedTeamBattle: Road = async (phone) => {
  await road([])(phone);
  // Each of the 20 members brings the same nine heroes, which makes 180 units a side.
  const team = Array.from({ length: 20 }, () => THIRTEENS);
  const record = sampleTeamBattle(tables, { left: team, right: team });
  phone.server.switches.sendFrame(Encode(RoutoType.pushDungeonTeamBattleReport, record));
  await phone.game.see('BattleUITeam');
  await phone.game.skip(4);
};

/**
 * The place on the map that the war is about: it is first given to the defender and then named in
 * the declaration.
 */
const CORE = 102;

/** At the list of wars, having joined one with 25 armies a side. */
const crowdedWar: Road = async (phone) => {
  const { game, server } = phone;
  // Founding a legion belongs to the entry, because the player's legionId is read below as the
  // attacker.
  const { uid } = await game.enter(server, { commands: [...VETERAN, 'legion found'] });
  server.withPlayer(uid, ({ step, player }) => {
    const [attacker, defender] = [player.basicInfo.legionId, 1];
    settleItem(step, CORE, { camp: MapCampType.HUMEN, legionId: defender });
    // Dated back by the whole waiting time, so that the war counts as declared long enough ago.
    const declared = { itemId: CORE, founderUid: uid, legionId: attacker, at: step.now - LEGION_WAIT };
    const war = openWar(step, { kind: BattleWarType.LEGION_WAR, ...declared });
    // Even indexes go to side 0 and odd ones to side 1, so 50 bots give 25 armies each.
    for (const [index, bot] of botCards(step).slice(0, 50).entries()) enlist(step, war, index % 2, bot.uid);
  });
  for (const target of ['BtnLegionWar', '加入战争']) await game.tap(target);
  // Appears once the player has joined; until then the road is not at its end.
  await game.see('已加入');
  await game.settle();
};

/**
 * Shared by the scene that times the opening of this room and by the road that measures frames
 * inside it.
 */
const WAR_ROOM: Door = { key: '点击进入战场', panel: 'LegionPreparePanel', back: 'BtnBack' };

const inCrowdedWarRoom: Road = async (phone) => {
  await crowdedWar(phone);
  await phone.game.tap(WAR_ROOM.key);
  await phone.game.see('PlayerWaitingPrefab');
  await phone.game.settle();
};

const gathering: Road = async (phone) => {
  await road(['road 217'], 'BtnDungeonPanel')(phone);
  // The dungeon's screen has to stand before the taps below, each of which needs what the one
  // before it opened.
  await phone.game.see('ImgProgressFloor');
  for (const target of ['BtnLast', '组队', 'BtnFight', '加入']) await phone.game.tap(target);
};

/**
 * Starts in a running battle and ends in one, the replay, so that it can be repeated without
 * taking the road again.
 */
async function playAndReplay({ game }: Phone): Promise<void> {
  // Has no limit of its own: it skips on until the panel with the result is there.
  while ((await game.all('SettlePanel')).length === 0) await game.skip(2);
  await game.tap('回放');
  await game.see('StartFlag');
}

const fullLegion: Road = async (phone) => {
  await road(['legion found'])(phone);
  // Comes after the founding, so that the newest legion is the player's own, and before the tap,
  // so that the panel opens on a full one.
  phone.server.game.step((step) => crowd(step, newestLegion(step), 200));
  await phone.game.tap('BtnLegion');
  await phone.game.settle();
};

/** Among houses that all have a protected ship. */
const shelteredShips: Road = async (phone) => {
  const { game, server } = phone;
  await road(['level 3'], 'BtnWorld', '归航要塞', '居住区')(phone);
  // The houses have to be on the screen before ships are pushed to them.
  await game.see('Cell1');
  // All ships share these fields and differ in number, name and place. The protection ends half a
  // day from the server's now, so no countdown runs out during the measurement.
  const ship = {
    ...NOBODY,
    level: 1,
    defenseValue: HULL,
    defenseMaxValue: HULL,
    protectEndTime: server.now() + DAY_MS / 2,
  };
  for (const index of oneTo(16)) {
    const aboriginesInfo = { ...ship, uid: index, name: `舰长${index}`, page: 1, index };
    // One frame for each house, numbered 1 to 16, as if that many neighbours had changed at once.
    server.switches.sendFrame(Encode(RoutoType.PushAborigineRefresh, { fortressId: HOME_FORTRESS, aboriginesInfo }));
  }
  // The last ship pushed; seeing its name tells that the frames have been handled.
  await game.see('舰长16');
  await game.settle();
};

/**
 * The same door serves the timed opening and the repeated one that watches the heap.
 */
const ROSTER: Door = { key: 'BtnTroops', panel: 'ArmyPanel', back: 'BtnBack' };

async function openAndCloseRoster({ game }: Phone): Promise<void> {
  await game.tap(ROSTER.key);
  // The panel is named along with the key, since BtnBack occurs in many panels. This leads back to
  // where the first tap started, so the pair can be repeated.
  await game.tap([ROSTER.panel, ROSTER.back]);
}

const worldSize: Scene = {
  name: 'size: the world map',
  // Reads its own name through this, so run has to be called on the scene and not as a loose
  // function.
  async run() {
    // Matches the whole path below DIST, in either case, so a file counts if its folder or its own
    // name contains the word.
    const files = readdirSync(DIST, { recursive: true, encoding: 'utf8' }).filter((file) =>
      /world.*\.(webp|json)$/i.test(file),
    );
    const bytes = files.reduce((sum, file) => sum + statSync(join(DIST, file)).size, 0);
    return [{ measure: this.name, unit: 'KB', ours: bytes / 1000, aim: { most: 4000 } }];
  },
};

const chapterSize: Scene = {
  name: 'size: the largest chapter',
  async run() {
    // Adds up what one chapter needs: its map, and the data and picture of each sheet that the map
    // lists. A map of 20,000 bytes with one sheet of 5,000 and 300,000 comes to 325 KB. A sheet
    // used by several chapters counts in full for each.
    const sizes = Object.values(tables.chapterCfg).map(({ bg }) => {
      const map = `${tables.resourceCfg[bg]?.pic}.json`;
      const { sheets }: TiledMapAsset['data'] = JSON.parse(readFileSync(join(DIST, map), 'utf8'));
      const files = [map, ...sheets.flatMap((sheet) => [`${sheet}.json`, `${sheet}.webp`])];
      return files.reduce((sum, file) => sum + statSync(join(DIST, file)).size, 0);
    });
    return [{ measure: this.name, unit: 'KB', ours: Math.max(...sizes) / 1000, aim: { most: 500 } }];
  },
};

const auditionFights: Scene = {
  name: "the first 32 fights of the tournament's audition",
  async run() {
    const server = await TestServer.start({ realTime: standingClock });
    // Moves the tournament on, one command at a time, until the audition is ready. This stays
    // outside the timing.
    while (server.game.step(openTournament)?.detailStage !== TournamentTimeType.AUDITION_READY) {
      server.console.run('tournament');
    }
    // Only the one command that leaves the ready stage is timed, as the audition's fights are
    // worked out in it.
    const start = performance.now();
    server.console.run('tournament');
    const ours = performance.now() - start;
    await server.dispose();
    return [{ measure: this.name, unit: 'ms', ours, aim: { most: 1000 } }];
  },
};

/** The keys of the home screen that lead into a room. */
// prettier-ignore
const ROOMS = [
  '舰桥', 'ResearchRoom', 'Barracks', 'TrainingRoom', 'EquipmentRoom', 'AuctionRoom',
  'BtnBag', 'BtnRecruit', 'BtnExplore', 'BtnArena', 'BtnDungeonPanel', 'BtnTask', 'BtnEmail', 'BtnRankingList',
  'BtnLegion', 'FortressResBtn',
];

const pictures: Scene = {
  name: 'memory: decoded pictures, after all officers and rooms',
  run(browser) {
    return Phone.lend(browser, async (phone) => {
      const { game, page } = phone;
      await road(['veteran', 'crew'], 'BtnTroops', 'ArmyItem')(phone);
      // The key to the next officer is gone at the last one, which ends the walk. Settling each
      // time lets the pictures arrive, so that they count.
      while ((await game.all('BtnRight')).length > 0) {
        await game.tap('BtnRight');
        await game.settle();
      }
      // Closes the officer first and then the roster below, which leaves the home screen for the
      // rooms.
      for (const panel of ['HeroDetailPanel', 'ArmyPanel']) await game.tap([panel, 'BtnBack']);
      for (const room of ROOMS) {
        // This key lies in a menu that has to be opened first; the other rooms are reached
        // straight from the home screen.
        if (room === 'BtnExplore') await game.tap('更多');
        await game.tap(room);
        await game.see('BtnBack');
        await game.settle();
        await game.tap('BtnBack');
      }
      const bytes = await page
        .locator('canvas')
        .evaluate(({ engine }: InspectableCanvas) => engine?.pictureMemory.bytes);
      // If the engine gives no figure, the value is NaN and not 0, which would look like a perfect
      // result. Bytes become decimal megabytes.
      return [{ measure: this.name, unit: 'MB', ours: (bytes ?? NaN) / 1e6, aim: { most: 200 } }];
    });
  },
};

/**
 * An opening's key is tapped where its road ends. Where the panel is one tab of several, back
 * names a neighbouring tab instead of a key that closes. The two scrolling scenes inside alike
 * carry no limit of their own, as they are there to be held against each other.
 */
export const SCENES: Scene[] = [
  startUp,
  bytes,

  answers,
  ways,
  withoutIdleTime,
  music,

  opening('home, complete, on the return from the star map', road(['veteran'], 'BtnWorld'), {
    key: 'BtnStarship',
    panel: 'StarshipPanel',
    back: 'BtnWorld',
    isWhole: true,
    most: 100,
  }),
  opening('the roster', road(['crew 11']), { ...ROSTER, most: 100 }),
  opening('the help, 181 entries', helpOf(181), { key: '帮助', panel: 'GameHelpPanel', back: 'BtnClose', most: 100 }),
  opening('a bag of 400', road(stacks(400)), { key: 'BtnBag', panel: 'BackpackPanel', back: 'BtnBack', most: 100 }),
  opening('the college', road(['crew', 'facility 202']), {
    key: 'TrainingRoom',
    panel: 'MilitaryCcollegePanel',
    back: 'BtnBack',
    most: 100,
  }),
  opening('the equipment room, 200 pieces', road(['facility 304', 'give equip 10001 188']), {
    key: 'EquipmentRoom',
    panel: 'EquipmentRoomPanel',
    back: 'BtnBack',
    most: 100,
  }),
  opening('the daily buff among the activities', road([], '活动'), {
    key: '每日增益',
    panel: 'ActivityBuffView',
    back: '每日签到',
    most: 30,
  }),
  opening('the words of a stone', road([], '活动'), {
    key: '拾字寻踪',
    panel: 'CollectWordView',
    back: '每日签到',
    most: 50,
  }),
  opening('a growth fund', road(['road 217'], '福利'), {
    key: '征程基金',
    panel: 'AchieveView',
    back: '补给包',
    most: 100,
  }),
  opening('the strategy, 25 events', road(['level 8', 'event 40101'], 'BtnWorld'), {
    key: 'StrategyUI',
    panel: 'StrategyPanel',
    back: 'BtnBack',
    most: 150,
  }),
  opening('the relics, ten teams', road([], '活动'), {
    key: '遗迹探险',
    panel: 'RelicExplorationView',
    back: '每日增益',
    most: 100,
  }),
  opening('the arena, 100 places', road(['level 6']), {
    key: 'BtnArena',
    panel: 'ArenaPanel',
    back: 'BtnBack',
    most: 150,
  }),

  opening('the table of the tournament', road(['tournament 30'], '活动', '个人争霸赛'), {
    key: '赛程表',
    panel: 'CompetitionTablePanel',
    back: 'BtnBack',
    most: 100,
  }),

  opening('the eve of a war, 50 armies', crowdedWar, { ...WAR_ROOM, most: 200 }),
  opening('a legion’s 200 members', fullLegion, {
    key: 'TabMembers',
    panel: 'LegionMemberPanel',
    back: '信息',
    most: 100,
  }),
  opening('the mailbox, 300 letters', road(['letters 300']), {
    key: 'BtnEmail',
    panel: 'EmailPanel',
    back: 'BtnBack',
    most: 100,
  }),
  opening('the rank lists, 100 places', road([]), {
    key: 'BtnRankingList',
    panel: 'RankPanel',
    back: 'BtnBack',
    most: 150,
  }),

  opening('the console', road([]), { key: '舰桥', panel: 'ConsolePanel', back: 'BtnBack', most: 100 }),
  pushed('all tiles of the console', road([], '舰桥'), { command: 'give resource 6 1', most: 2 }),
  opening('the technology tree', road(['facility 301 20', 'technology 1001 5']), {
    key: 'ResearchRoom',
    panel: 'TechnologyPanel',
    back: 'BtnBack',
    most: 150,
  }),

  opening('a channel of 100 messages', chatting(), {
    key: 'BtnChat',
    panel: 'MainChatPanel',
    back: 'BtnCloseChat',
    most: 100,
  }),
  pushed('a message in a full channel', chatting('BtnChat'), { command: 'chatter', most: 2 }),
  pushed('the twelve blocks of a campaign', road(['campaign 12'], '更多', 'BtnCampaign', '开始战役'), {
    command: 'expedition 50',
    most: 3,
  }),

  idleSecond('a fortress, 16 countdowns', shelteredShips, { most: 1 }),
  frames('home, idle', road([]), { most: 2 }),
  frames('home of a veteran, idle', road(['veteran']), { most: 2 }),
  frames('home, under the guide', road(['guide 11']), { most: 3 }),
  frames('the teams at a dungeon', gathering, { most: 3 }),
  alike(
    'frame: 10,000 rows beside 100',
    frames('scrolling 100 rows', road(stacks(100), 'BtnBag'), { drag: 'Entries' }),
    frames('scrolling 10,000 rows', road(stacks(10_000), 'BtnBag'), { drag: 'Entries' }),
  ),
  frames('scrolling the catalogue', road(['crew 11'], 'BtnTroops', '图鉴'), { drag: 'Cards', most: 4 }),
  frames('scrolling the college’s strip', road(['crew', 'facility 202'], 'TrainingRoom', '基因优化'), {
    drag: 'HeroSortView',
    most: 4,
  }),
  frames('the reveal of a hero', road([promotionTo(3)], 'BtnRecruit', '军衔招募', '免费招募'), { most: 4 }),
  frames('a chapter change', road(['road 117'], 'BtnDungeonPanel'), { taps: ['BtnLast', 'BtnNext'], most: 8 }),
  frames('dragging the world map', road(['veteran'], 'BtnWorld'), { drag: 'WorldMap', across: true, most: 2 }),
  frames('a battle of 18 × 13 figures', crowdedBattle, { most: 2 }),
  frames('a team battle of 20 members a side', crowdedTeamBattle, { most: 8 }),
  frames('the eve of a war, 50 armies', inCrowdedWarRoom, { most: 2 }),

  auditionFights,
  crowdedServer,

  heap('openings of the roster', road(['crew 11']), openAndCloseRoster, { warm: 30, times: 200 }),
  heap('battles', crowdedBattle, playAndReplay, { warm: 3, times: 10 }),

  pictures,
  chapterSize,
  worldSize,
];
