import { expect, onTestFinished, test } from 'vitest';
import { TestServer } from '@testing/TestServer';

test("a dev page's player gets the commands for players, and no others", async () => {
  const server = await TestServer.start();
  onTestFinished(() => server.dispose());
  const ask = (query: string) => fetch(`${server.url}devPlayer?${query}`, { method: 'POST' });

  const { uid } = await (await ask('run=level+20&run=crew+2')).json();
  const { basicInfo, heroInfos } = server.withPlayer(uid, ({ player }) => player);
  expect([basicInfo.level, Object.keys(heroInfos).length]).toEqual([20, 3]);
  expect((await ask('run=clock+2h')).status).toBe(400);
});
