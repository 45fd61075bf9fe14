/*
 * Tests battles between teams, where people are settled with one by one while bots and monsters
 * gain nothing. The cases prepare the players, fight inside withPlayer, then check the shared
 * record, the copies by uid and the players' own data. The common spoils function pays a winner
 * 410 experience, 5 particles and 2 more as first rewards, and a loser 10 experience.
 */
import { afterAll, expect, test } from 'vitest';
import { required } from '@/runtime/rules/records';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';
import { BattleType, ResourceId, WinLevel } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { monsterArmy } from '@server/battle/armies';
import { ownedHero, raiseHero } from '@server/features/crew/heroes';
import { botCards } from '@server/features/people/bots';
import { resourceGoods } from '@server/features/player/resources';
import { fightTeamBattle, type TeamEncounter } from './fightTeamBattle';

const HERO = 1005;
const server = await TestServer.start();
afterAll(() => server.dispose());

const join = () => TestPlayer.join(server, { heroId: HERO });
const particles = (count: number) => [resourceGoods(ResourceId.PARTICLE, count)];

const spoils: TeamEncounter['spoils'] = (_ctx, won) =>
  won ? { heroExp: 410, rewards: particles(5), firstRewards: particles(2) } : { heroExp: 10, rewards: [] };

test('the people of both camps are settled with, and each is told of his own camp', async () => {
  const [attacker, defender] = [await join(), await join()];
  const { botUid, record, recordsByUid } = server.withPlayer(attacker.uid, ({ step, player }) => {
    // Starting from 0, the later push must show exactly the 5 + 2 = 7 particles won.
    step.player(defender.uid).player.resources[ResourceId.PARTICLE].cur = 0;
    // In the tests of the single battle a defeat at level 1 leaves no dead and one at level 11
    // does, which the checks below need.
    player.basicInfo.level = 11;
    player.resources[ResourceId.TROOPS].cur = 100;
    const { uid: botUid } = required(botCards(step).at(-1), 'bot');
    const left = { name: '攻方', uids: [attacker.uid] };
    const right = { name: '守方', uids: [botUid, defender.uid] };
    return { botUid, ...fightTeamBattle(step, { battleType: BattleType.LEGION_LODE, left, right, spoils }) };
  });
  expect(record.result).toBe(WinLevel.LEFT_FAIL);
  // The bot is left out, and the left camp comes first.
  expect([...recordsByUid.keys()]).toEqual([attacker.uid, defender.uid]);
  // The attacker's copy also has a firstRewards key, undefined after his defeat, which toEqual
  // ignores.
  expect(recordsByUid.get(attacker.uid)).toEqual(record);
  expect(Object.values(record.actorRewards)).toMatchObject([{ heroRewardInfos: [{ addExp: 10 }], rewards: [] }]);

  const { actorRewards, firstRewards } = required(recordsByUid.get(defender.uid), 'record');
  expect(firstRewards).toEqual(particles(2));
  // Whole-number keys of an object come out in ascending order, so the defender precedes the bot
  // although he queued second.
  expect(Object.values(actorRewards)).toMatchObject([
    {
      uid: defender.uid,
      headId: HERO,
      heroRewardInfos: [{ heroId: HERO, level: 2, addExp: 410 }],
      rewards: particles(5),
    },
    { uid: botUid, rewards: [] },
  ]);
  expect(await defender.link.next(RoutoType.PushResourceChange)).toMatchObject({ [ResourceId.PARTICLE]: { cur: 7 } });

  const dead = record.battleReport.campResults[0].memberKills[attacker.uid]?.actualDeadSoldier ?? 0;
  // Without this, a missing entry would count as 0 and the check of the reserve would prove
  // little.
  expect(dead).toBeGreaterThan(0);
  expect((await attacker.reconnect()).resources[ResourceId.TROOPS].cur).toBe(100 - dead);
});

test('whoever holds his best officers back gains nothing, and his dead stay dead', async () => {
  const player = await join();
  server.command(player.uid, 'level 11', 'crew', 'exp 100000');
  const [record, lost] = server.withPlayer(player.uid, (ctx) => {
    const hero = ownedHero(ctx, HERO);
    // Back at level 1, the hero in the lineup is weak beside the rest of the crew, so his might
    // falls below LEAST_PART of greatestMight.
    Object.assign(hero, { level: 1, exp: 0 });
    raiseHero(ctx, hero);
    // With an empty reserve the dead cannot be replaced, so the drop in troops equals their
    // number.
    ctx.player.resources[ResourceId.TROOPS].cur = 0;
    // Read before the fight, because settling changes this same hero object.
    const before = hero.troops;
    const left = { name: '小队', uids: [player.uid] };
    const fought = fightTeamBattle(ctx.step, {
      battleType: BattleType.DUNGEON_TEAM,
      left,
      right: { name: '虫群', armies: [monsterArmy(ctx.tables, 101)] },
      spoils,
    });
    return [fought.record, before - hero.troops];
  });
  expect(record.actorRewards[player.uid]).toMatchObject({
    heroRewardInfos: [{ heroId: HERO, addExp: 0 }],
    rewards: [],
    onlyWatched: true,
  });
  expect(lost).toBeGreaterThan(0);
  expect(lost).toBe(record.battleReport.campResults[0].memberKills[player.uid]?.actualDeadSoldier);
});

test('whoever has lost all his troops gains nothing, but is not told that he has held his officers back', async () => {
  const player = await join();
  const { record } = server.withPlayer(player.uid, (ctx) => {
    // The reserve is emptied too, so that settling cannot refill him. His might still passes the
    // LEAST_PART check, and it is the lack of fighters that leaves him with NO_SPOILS.
    ownedHero(ctx, HERO).troops = ctx.player.resources[ResourceId.TROOPS].cur = 0;
    const left = { name: '小队', uids: [player.uid] };
    const right = { name: '虫群', armies: [monsterArmy(ctx.tables, 101)] };
    return fightTeamBattle(ctx.step, { battleType: BattleType.DUNGEON_TEAM, left, right, spoils });
  });
  expect(record.actorRewards[player.uid]).toMatchObject({ rewards: [], onlyWatched: false });
});

test('a battle against monsters is kept for replays', async () => {
  const player = await join();
  const { record } = server.withPlayer(player.uid, ({ step, tables }) =>
    fightTeamBattle(step, {
      battleType: BattleType.DUNGEON_TEAM,
      left: { name: '小队', uids: [player.uid], maxMembers: 6 },
      right: { name: '虫群', armies: [monsterArmy(tables, 101)] },
      site: { dungeonId: 218 },
      spoils,
    }),
  );
  const { value } = await player.request(RoutoType.GetVideo, { value: record.battleReport.battleUuid });
  // JSON drops keys whose value is undefined, and toEqual treats them as absent, so the two still
  // match.
  expect(JSON.parse(value)).toEqual(record);
  // The right side names no maxMembers and is reported with 1.
  expect(record).toMatchObject({ dungeonId: 218, battleReport: { campInfos: [{ maxMembers: 6 }, { maxMembers: 1 }] } });
});
