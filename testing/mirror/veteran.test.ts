import { expect, it, onTestFinished } from 'vitest';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { TestClient } from '@testing/TestClient';
import { standingClock, TestServer } from '@testing/TestServer';
import { compare } from './mirror';

it('a player who is made a veteran, even twice, sees all that he has', async () => {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  const { client, player } = await TestClient.enter({ server });
  const logins = client.record(CustomEvents.GetRoleData);
  for (const time of ['first', 'second']) {
    logins.length = 0;
    server.command(player.uid, 'veteran');
    await client.until(() => logins.length, 'the client to come back by itself');
    await client.settle();
    compare(client, player.uid, time);
  }
  const { functionIds, basicInfo } = server.withPlayer(player.uid, (ctx) => ctx.player);
  expect(Object.keys(functionIds)).toEqual(Object.keys(server.options.tables.functionUnlockCfg));
  expect(basicInfo.legionId).toBeGreaterThan(0);
  expect(server.logged.filter((line) => /failed|does not fit/.test(line))).toEqual([]);
});
