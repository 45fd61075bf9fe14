/*
 * Plays dungeon battles, records and news through a real test server and a client's link, and
 * checks the replies, the pushes and what is stored. Each test gets its own server, whose clock
 * moves only when the test turns it, so times can be compared to the millisecond. Most tests first
 * let `arriveAfter` prepare the player's road on the server and empty the link, then send requests
 * as a client would. The frames left on the link are then those of the requests under test.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { FieldBuff } from '@content/battle/fieldBuffs';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TEST_START, TestServer } from '@testing/TestServer';
import type { BattleRecord } from '@/battle/messages';
import {
  BattleType,
  DungeonTrackType,
  LineupType,
  ResourceId,
  RewardType,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { HOUR_MS } from '@/runtime/rules/time';
import { GeneralError, type PlayerStep } from '@server/core';
import { BattleError } from '@server/features/battle/BattleError';
import { addHeroExp, ownedHero } from '@server/features/crew/heroes';
import { lineupOf } from '@server/features/crew/lineups';
import { PlayerError } from '@server/features/player/PlayerError';
import { DungeonError } from './DungeonError';
import { clearRoadThrough } from './dungeons';

const HERO = 1023;

let server: TestServer;
let player: TestPlayer;

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock });
  player = await TestPlayer.join(server, { name: '守夜人', heroId: HERO });
});
afterEach(() => server.dispose());

/**
 * A refusal rejects the promise with its `statusCode`, which the tests of refusals match.
 */
const fight = (dungeonId: number) => player.request(RoutoType.DungeonBattle, { dungeonId });
/**
 * Read from the server's own state, so it doesn't depend on the client having applied a push.
 */
const stamina = () => server.withPlayer(player.uid, (ctx) => ctx.player.resources[ResourceId.PHYSICAL].cur);

/** With a hero whom nothing in chapter 1 can stop. */
async function arriveAfter(dungeonId: number, prepare?: (ctx: PlayerStep) => void): Promise<void> {
  server.withPlayer(player.uid, (ctx) => {
    clearRoadThrough(ctx, dungeonId);
    addHeroExp(ctx, ownedHero(ctx, HERO), 1e9);
    // Comes last, because the patches change what the steps above have laid down. A dungeon's
    // record must exist before `patchRecord` can change it.
    prepare?.(ctx);
  });
  // Takes the pushes of this preparation off the link, or they would turn up in `bodiesOf` beside
  // those of the fight.
  await player.link.drain();
}

describe('a dungeon battle', () => {
  it('costs stamina, pays its first rewards once, and pushes all that before the reply', async () => {
    expect(player.data.dungeons).toEqual({});
    const first = await fight(101);
    expect(first).toMatchObject({
      dungeonId: 101,
      battleReport: { battleType: BattleType.DONGEON, result: WinLevel.LEFT_VICTORY },
      heroRewardInfos: [{ heroId: HERO, level: 2 }],
      firstRewards: [{ type: RewardType.HERO }],
    });
    const own = [
      RoutoType.PushResourceChange,
      RoutoType.HeroInfoChange,
      RoutoType.PushItems,
      RoutoType.PushDungeonChange,
      RoutoType.PushDungeonTrack,
      RoutoType.PushGoodsPlanChange,
      RoutoType.PushPlanDataChange,
      RoutoType.DungeonBattle,
    ] as string[];
    // A set keeps the first appearance of each route, so a route pushed twice counts where it came
    // first. Routes missing from `own` are ignored, and the order of `own` is the order demanded.
    const routes = [...new Set(player.link.received.map((frame) => frame.routeName))];
    expect(routes.filter((route) => own.includes(route))).toEqual(own);
    expect(routes.at(-1)).toBe(RoutoType.DungeonBattle);

    const second = await fight(101);
    expect(second.firstRewards).toBeUndefined();
    expect(second.rewards).toHaveLength(3);
    // Only the second fight sends a count, keyed by dungeon. The first clear is told by
    // `PushDungeonChange` instead.
    expect(player.link.bodiesOf(RoutoType.PushDungeonCount)).toEqual([{ 101: 2 }]);

    // From here on the data comes from what the server stored, not from its memory or the client's
    // copy.
    await server.restart();
    const { dungeons, heroInfos, resources } = await player.reconnect();
    expect(dungeons).toEqual({ 101: { dungeonId: 101, pass: true, battleCount: 2, closeTime: 0 } });
    // The hero whom the player joined with, and the one from the first rewards.
    expect(Object.keys(heroInfos)).toHaveLength(2);
    // Two fights leave 58, and the single defeat further down leaves 59, which fits one point a
    // fight from 60. The standing clock lets none grow back.
    expect(resources[ResourceId.PHYSICAL].cur).toBe(58);
  });

  it('brings a recruit aboard at the level of those who have fought the whole way, with full troops', async () => {
    // Hero 1008 has to stand in the lineup to count as a veteran. Unlike `HERO`, he isn't handed
    // the 1e9 experience, so his level is a fair measure for the recruit.
    await arriveAfter(105, (ctx) => (lineupOf(ctx, LineupType.NORMAL).cells[5] = 1008));
    const { firstRewards } = await fight(107);
    // The last push about the recruit counts, as his level and troops may be sent more than once.
    const recruit = player.link.bodiesOf(RoutoType.HeroInfoChange).findLast(({ heroId }) => heroId === 1024);
    const veteran = server.withPlayer(player.uid, (ctx) => ownedHero(ctx, 1008));
    expect(firstRewards).toMatchObject([{ type: RewardType.HERO, id: 1024 }]);
    expect(recruit).toMatchObject({ level: veteran.level, troops: recruit?.troopsMax });
    // Guards the comparison above: two heroes who had both stayed at a low level would be equal as
    // well.
    expect(veteran.level).toBeGreaterThan(3);
  });

  it('gives material for a recruit who was pulled before, and him the road’s experience all the same', async () => {
    await arriveAfter(105);
    server.command(player.uid, 'give hero 1024');
    const { firstRewards } = await fight(107);
    // The hero is owned already, so the same first clear pays five of material 103 in his place.
    expect(firstRewards).toEqual([{ type: RewardType.EQUIP_MATERIAL, id: 103, num: 5 }]);
    expect(server.withPlayer(player.uid, (ctx) => ownedHero(ctx, 1024).level)).toBeGreaterThan(3);
  });

  it('that is lost costs the stamina, and gives and opens nothing', async () => {
    // Cell 2 holds the only fighter, as the empty lineup among the refusals shows. Hero 1035 thus
    // replaces the one with 1e9 experience, and the battle is lost.
    await arriveAfter(216, (ctx) => (lineupOf(ctx, LineupType.NORMAL).cells[2] = 1035));
    const record = await fight(217);
    expect(record).toMatchObject({ battleReport: { result: WinLevel.LEFT_FAIL }, rewards: [] });
    expect(record.heroRewardInfos).toMatchObject([{ addExp: 0 }]);
    expect(player.link.bodiesOf(RoutoType.PushDungeonChange)).toEqual([]);
    // A defeat changes no dungeon, yet it still makes the news.
    expect(player.link.bodiesOf(RoutoType.PushDungeonTrack)).toEqual([
      { trackId: DungeonTrackType.FAIL, args: ['守夜人', '2-16 南门巨影'] },
    ]);
    expect(stamina()).toBe(59);
  });

  it('opens the timed dungeon before it moves the main line; that one is fought once, under its rule', async () => {
    await arriveAfter(104);
    await fight(105);
    // One millisecond before 106 closes, the last moment at which it can be fought.
    server.switches.turnClock(8 * HOUR_MS - 1);
    const { battleReport } = await fight(106);
    // Searching the text finds the buff however deep it is nested. The closing comma keeps a
    // longer id with the same first digits from matching.
    expect(JSON.stringify(battleReport.beforeList)).toContain(`"buffId":${FieldBuff.Frenzy},`);
    // Winning 105 opens 106 first and is itself reported second. The third push is the victory in
    // 106, which keeps its closing time.
    expect(player.link.bodiesOf(RoutoType.PushDungeonChange)).toEqual([
      { dungeonId: 106, pass: false, battleCount: 0, closeTime: TEST_START + 8 * HOUR_MS },
      { dungeonId: 105, pass: true, battleCount: 1, closeTime: 0 },
      { dungeonId: 106, pass: true, battleCount: 1, closeTime: TEST_START + 8 * HOUR_MS },
    ]);
    // The clock still stands a millisecond before closing, so it is the count that refuses, not
    // the time.
    await expect(fight(106)).rejects.toMatchObject({ statusCode: DungeonError.NoFightsLeft });
  });

  // Each row has a name, a dungeon, the expected code and, if needed, a change that brings the
  // refusal about. Dungeon 106 closes at `TEST_START`, which is also the present, so the closing
  // moment itself is already too late.
  it.each<[string, number, number, ((ctx: PlayerStep) => void)?]>([
    ['an unknown dungeon', 199, GeneralError.NotFound],
    ['a dungeon behind a closed chapter', 501, DungeonError.NotOpen, ({ step }) => step.records('storyline').delete(0)],
    ['a team dungeon', 218, DungeonError.ForTeams],
    ['a timed dungeon that has closed', 106, DungeonError.TimeIsUp, patchRecord(106, { closeTime: TEST_START })],
    ['a used-up count', 101, DungeonError.NoFightsLeft, patchRecord(101, { battleCount: 99 })],
    ['a locked engine', 101, PlayerError.ResourceLocked, patchResource(ResourceId.ENGINE_LOAD, { lock: true })],
    ['no stamina', 101, PlayerError.NotEnoughStamina, patchResource(ResourceId.PHYSICAL, { cur: 0 })],
    ['an empty lineup', 101, BattleError.EmptyLineup, (ctx) => (lineupOf(ctx, LineupType.NORMAL).cells[2] = 0)],
  ])('is refused for %s, at no cost', async (_, dungeonId, statusCode, prepare) => {
    await arriveAfter(417, prepare);
    // Taken after the preparation, since one of the rows sets the stamina to 0.
    const before = stamina();
    await expect(fight(dungeonId)).rejects.toMatchObject({ statusCode });
    expect(stamina()).toBe(before);
  });
});

describe('records and news', () => {
  it('keep the first clear with the latest ten victories, and the latest fifty entries', async () => {
    await arriveAfter(114);
    const videoIds: number[] = [];
    while (videoIds.length < 12) videoIds.push((await fight(115)).battleReport.battleUuid);
    const { historys } = await player.request(RoutoType.DungeonHistorys, { value: 115 });
    // Of twelve victories the first and the latest ten remain, eleven in all, oldest first. The
    // one that drops out is the second, at index 1.
    expect(historys.map(({ videoId }) => videoId)).toEqual(videoIds.toSpliced(1, 1));
    expect(historys.filter(({ first }) => first)).toEqual([
      {
        videoId: videoIds[0],
        first: true,
        time: TEST_START,
        actors: [{ uid: player.uid, name: '守夜人', level: 1, headId: HERO }],
        leaderUid: player.uid,
      },
    ]);

    // The request for the histories has already given the bots their head start, which happens
    // once. These fights are therefore the newest entries, and the last of them ends the list.
    for (let more = 0; more < 10; more++) await fight(101);
    const { trackList } = await player.request(RoutoType.DungeonTrackList);
    expect(trackList).toHaveLength(50);
    expect(trackList.at(-1)).toEqual({ trackId: DungeonTrackType.PASS, args: ['守夜人', '1-1 偏离航线'] });
  });

  it('show bots on a new server, who also lose, and whose victories can be replayed', async () => {
    const { trackList } = await player.request(RoutoType.DungeonTrackList);
    const defeats = trackList.filter(({ trackId }) => trackId === DungeonTrackType.FAIL).length;
    expect(defeats).toBeGreaterThan(0);
    expect(defeats).toBeLessThan(trackList.length / 2);
    const { historys } = await player.request(RoutoType.DungeonHistorys, { value: 101 });
    expect(new Set(historys.map(({ leaderUid }) => leaderUid)).size).toBeGreaterThan(2);
    for (const { videoId } of historys) {
      // The reply carries the whole battle as JSON text in `value`.
      const video: BattleRecord = JSON.parse((await player.request(RoutoType.GetVideo, { value: videoId })).value);
      expect(video).toMatchObject({ dungeonId: 101, battleReport: { result: WinLevel.LEFT_VICTORY } });
    }
    // The bots have fought many times by now, but none of that has used up the numbers of the
    // player's battles.
    expect((await fight(101)).battleReport.battleUuid).toBe(1);
  });

  it('tell everybody of the bots for a while after a look, but not all night', async () => {
    const bystander = await TestPlayer.join(server);
    await player.request(RoutoType.DungeonTrackList);
    // Clears away the news of the head start, which the look above has set off.
    await bystander.link.drain();
    server.switches.turnClock(12 * HOUR_MS);
    const news = (await bystander.link.drain()).filter((frame) => frame.routeName === RoutoType.PushDungeonTrack);
    // One for each of the waits of 40, 120 and 300 seconds. A bot's fight schedules no other, so
    // the remaining hours stay quiet.
    expect(news).toHaveLength(3);
  });
});

/**
 * Changes the stored record in place. Without a record the patch lands on a throwaway object and
 * has no effect.
 */
function patchRecord(dungeonId: number, patch: object) {
  return (ctx: PlayerStep) => void Object.assign(ctx.player.dungeons[dungeonId] ?? {}, patch);
}

function patchResource(id: ResourceId, patch: object) {
  return (ctx: PlayerStep) => void Object.assign(ctx.player.resources[id], patch);
}
