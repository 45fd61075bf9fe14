/*
 * Plays the rank rules through a test server, with console commands for gains and real requests
 * for battles and boxes. It covers how exploit is earned, how it becomes ranks and boxes, when a
 * rank strengthens the heroes, and what a new day takes and brings. Tests that depend on days turn
 * the server's clock themselves.
 */
import { expect, it, onTestFinished } from 'vitest';
import { ActorStaticsType, PropType, ResourceId, SupplyType, UnlockConditionType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { DAY_MS, GeneralError } from '@server/core';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';
import { RankError } from './RankError';
import ranks from './ranks';

const { DAILY, MILITARY_RANK_UPGRADE: UPGRADE } = SupplyType;

/**
 * Each test gets its own server, disposed of when the test ends. The commands given here run after
 * the player has joined.
 */
async function start(...commands: string[]) {
  const server = await TestServer.start();
  onTestFinished(() => server.dispose());
  const player = await TestPlayer.join(server);
  const run = (...lines: string[]) => server.command(player.uid, ...lines);
  run(...commands);
  return {
    server,
    player,
    run,
    earn: (exploit: number) => run(`give resource ${ResourceId.EXPLOIT} ${exploit}`),
    stored: () => server.withPlayer(player.uid, (ctx) => ctx.player),
  };
}

it('only a victory over the insects brings exploit and counts in the report', async () => {
  const { player, run, stored } = await start('level 6');
  const report = () => {
    const { resources, statics } = stored();
    const { DEFEAT_ZERG_ARMY_COUNT, ZERG_KILL } = ActorStaticsType;
    return [resources[ResourceId.EXPLOIT].cur, statics[DEFEAT_ZERG_ARMY_COUNT], statics[ZERG_KILL]];
  };
  const { defTroopsResult } = await player.request(RoutoType.DungeonBattle, { dungeonId: 101 });
  // The 87 is 80 for the victory plus 7 for an enemy of level 1.
  const afterVictory = [87, 1, defTroopsResult.deadSoldier];
  expect(report()).toEqual(afterVictory);

  // Neither this dungeon nor the arena may move any of the three numbers, so the report is
  // compared with the same values again.
  run('road 315');
  await player.request(RoutoType.DungeonBattle, { dungeonId: 316 });
  await player.request(RoutoType.ArenaChallengr);
  expect(report()).toEqual(afterVictory);
});

it('one gain may bring several ranks, each with its box, and the condition follows', async () => {
  const { server, player, earn, stored } = await start();
  const judge = ranks.conditions?.[UnlockConditionType.MILITARY_RANK];
  const holds = () => server.withPlayer(player.uid, (ctx) => [3, 4].map((rankId) => judge?.(ctx, rankId, 0)));
  // One short of the 8800 that leads to rank 2, so nothing may change yet.
  earn(8799);
  expect([stored().militaryRankInfo.ifNew, holds()]).toEqual([false, [false, false]]);
  // The total of 14600 passes two thresholds at once: rank 3 is reached, and the box of rank 2
  // must not be skipped. The daily box of rank 1 has been there since the player was created.
  earn(14600 - 8799);
  const { militaryRankInfo, basicInfo } = stored();
  expect([militaryRankInfo.ifNew, basicInfo.militaryRank, holds()]).toEqual([true, 3, [true, false]]);
  expect(militaryRankInfo.supplies.map(({ type, militaryRank }) => [type, militaryRank])).toEqual([
    [DAILY, 1],
    [UPGRADE, 2],
    [UPGRADE, 3],
  ]);
});

it("a rank counts in the heroes' values once the ranks are open", async () => {
  const { run, earn, stored } = await start();
  const value = (type: PropType) => stored().heroInfos[1005]?.mainProps[type] ?? 0;
  const command = value(PropType.COMMAND_SCIENCE);
  earn(550_000);
  // Measured after the gain but before the opening, so the later comparison shows what the opening
  // alone adds.
  const attack = value(PropType.ENERGY_ATTACK);
  expect(value(PropType.COMMAND_SCIENCE)).toBe(command);
  run('open 5');
  expect(value(PropType.COMMAND_SCIENCE)).toBe(command + 25);
  expect(value(PropType.ENERGY_ATTACK)).toBeGreaterThan(attack * 1.1);
});

it('a box opens once, and the next day brings one for the present rank unless one still waits', async () => {
  const { server, player, run, earn, stored } = await start();
  const take = (type: SupplyType, militaryRank: number) => player.request(RoutoType.TakeSupply, { type, militaryRank });
  // The box is already held, but a closed function refuses before the boxes are looked at.
  await expect(take(DAILY, 1)).rejects.toMatchObject({ statusCode: GeneralError.NotOpenYet });
  run('open 5');
  await take(DAILY, 1);
  earn(8800);
  // Rank 2 still has its unopened upgrade box, so this day brings no daily one and the request
  // below is refused.
  server.switches.turnClock(DAY_MS);
  await expect(take(DAILY, 2)).rejects.toMatchObject({ statusCode: RankError.NoSupply });

  const gems = stored().resources[ResourceId.BLUE_GEM].cur;
  await take(UPGRADE, 2);
  await expect(take(UPGRADE, 2)).rejects.toMatchObject({ statusCode: RankError.NoSupply });
  // A gain of exactly 25 shows that the refused second attempt paid nothing.
  expect(stored().resources[ResourceId.BLUE_GEM].cur).toBe(gems + 25);
  // Three days still leave one box: the first replaces the opened upgrade box of rank 2, and that
  // new box then blocks the others. The opened box of rank 1 stays, since restocking touches just
  // the present rank.
  server.switches.turnClock(3 * DAY_MS);
  expect(stored().militaryRankInfo.supplies).toEqual([
    { type: DAILY, militaryRank: 1, reward: true },
    { type: DAILY, militaryRank: 2, reward: false },
  ]);
});

// Rank 19 loses nothing. Rank 20 loses 10,000 over the two days and keeps its rank, although
// 541,000 would no longer be enough to reach it.
it.each([
  [549_999, 549_999, 19],
  [551_000, 541_000, 20],
])('after two days %i exploit is %i, at rank %i', async (earned, left, rankId) => {
  const { server, earn, stored } = await start();
  earn(earned);
  server.switches.turnClock(2 * DAY_MS);
  const { resources, militaryRankInfo } = stored();
  expect([resources[ResourceId.EXPLOIT].cur, militaryRankInfo.militaryRankId]).toEqual([left, rankId]);
});
