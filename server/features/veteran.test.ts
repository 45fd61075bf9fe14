import { expect, it, onTestFinished } from 'vitest';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';

it('two friends in one world can both become veterans, one of them away, each with all functions and a legion', async () => {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  const friends = [await TestPlayer.join(server), await TestPlayer.join(server)];
  await friends[0]?.link.close();
  for (const { uid } of friends) expect(server.console.run(`veteran @${uid}`)).toMatch('Done');
  const players = friends.map(({ uid }) => server.withPlayer(uid, ({ player }) => player));
  expect(new Set([0, ...players.map(({ basicInfo }) => basicInfo.legionId)]).size).toBe(3);
  const functionIds = Object.keys(server.options.tables.functionUnlockCfg);
  expect(players.map((player) => Object.keys(player.functionIds))).toEqual([functionIds, functionIds]);
});
