import { expect, it, onTestFinished } from 'vitest';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';

it('two friends in one world can both become veterans, each with a legion', async () => {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  const friends = [await TestPlayer.join(server), await TestPlayer.join(server)];
  for (const { uid } of friends) expect(server.console.run(`veteran @${uid}`)).toMatch('Done');
  const legions = friends.map(({ uid }) => server.withPlayer(uid, ({ player }) => player.basicInfo.legionId));
  expect(new Set([0, ...legions]).size).toBe(3);
});
