/*
 * Asks for the boards through the same request a client sends, as a player named Vega, and checks
 * order, places and the bots' figures. Time stands still unless a test turns the clock, so times
 * and growth can be compared exactly. Console commands set levels, exploit and legions between two
 * looks at a board.
 */
import { expect, it, onTestFinished } from 'vitest';
import { RankType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { DAY_MS, GeneralError } from '@server/core';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TEST_START, TestServer } from '@testing/TestServer';

const { ACTOR_LEVEL, ACTOR_MILITARY_RANK, LEGION_LEVEL, ARENA_CHALLENGE } = RankType;

async function start() {
  const server = await TestServer.start({ realTime: standingClock });
  // Cleaning up is registered before the player joins, so the server is disposed of even if
  // joining fails.
  onTestFinished(() => server.dispose());
  const player = await TestPlayer.join(server, { name: 'Vega' });
  const board = async (value: RankType) => {
    const { rankList = [], myRank } = await player.request(RoutoType.GetRankList, { value });
    return { rankList, myRank };
  };
  return { server, player, board };
}

it('a newcomer follows the hundred with his true place; of one level, whoever reached it first leads', async () => {
  const { server, player, board } = await start();
  const first = await board(ACTOR_LEVEL);
  // Three hundred others stand before Vega. He gets a row of his own after the first hundred, with
  // his true place 301 instead of 101.
  expect(first.rankList.map(({ rank }) => rank)).toEqual([...oneTo(100), 301]);
  expect([first.myRank, first.rankList.at(-1)?.basicInfo?.name]).toEqual([301, 'Vega']);

  const rival = await TestPlayer.join(server, { name: 'Altair' });
  server.command(rival.uid, 'level 60');
  // The day between the two commands makes Altair's level time the earlier one, which decides
  // between two rows of level 60.
  server.switches.turnClock(DAY_MS);
  server.command(player.uid, 'level 60');
  const { rankList, myRank } = await board(ACTOR_LEVEL);
  // Vega is now among the first hundred, so no extra row is added and the list is back to 100.
  expect([rankList.length, myRank]).toEqual([100, 7]);
  expect(rankList.slice(5, 7)).toMatchObject([
    { param1: 'Altair', param2: 60, param3: TEST_START },
    { param1: 'Vega', param2: 60, param3: TEST_START + DAY_MS },
  ]);
});

it("the bots' exploit fits their ranks and grows, and a person can pass them all", async () => {
  const { server, player, board } = await start();
  const ranks = server.withPlayer(player.uid, ({ tables }) => Object.values(tables.militaryRankCfg));
  // The first rank whose threshold lies above the exploit is the one that fits it. With exactly
  // the threshold a commander already belongs to the next.
  const rankFor = (exploit: number) => ranks.find(({ militaryExploitNum }) => exploit < militaryExploitNum)?.id;
  const before = (await board(ACTOR_MILITARY_RANK)).rankList;
  server.switches.turnClock(3 * DAY_MS);
  const later = (await board(ACTOR_MILITARY_RANK)).rankList;
  for (const rows of [before, later]) {
    const exploits = rows.map(({ param3 }) => Number(param3));
    // Matching the ranks both before and after the three days shows that growing exploit does not
    // outrun the rank on a bot's card.
    expect(exploits.map(rankFor)).toEqual(rows.map(({ param2 }) => param2));
    expect(exploits).toEqual(exploits.toSorted((a, b) => b - a));
  }
  expect(later[0]?.param3).toBeGreaterThan(Number(before[0]?.param3));

  server.command(player.uid, `give resource ${ResourceId.EXPLOIT} 560000`);
  expect((await board(ACTOR_MILITARY_RANK)).rankList[0]).toMatchObject({ param1: 'Vega', param2: 20, param3: 560_000 });
});

it("the board of legions knows the player's own, and no other board is kept", async () => {
  const { server, player, board } = await start();
  const without = await board(LEGION_LEVEL);
  server.command(player.uid, 'legion found VEG');
  const { rankList, myRank } = await board(LEGION_LEVEL);
  // Without a legion no row is the player's own, and his place is 0. Founding one adds a single
  // row.
  expect([without.myRank, rankList.length]).toEqual([0, without.rankList.length + 1]);
  // Places count from one, the array from zero.
  expect(rankList[myRank - 1]).toMatchObject({ legionCode: 'VEG', param2: 1, param3: 'Vega' });
  await expect(board(ARENA_CHALLENGE)).rejects.toMatchObject({ statusCode: GeneralError.BadRequest });
});
