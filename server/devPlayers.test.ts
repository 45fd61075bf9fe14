import { randomUUID } from 'node:crypto';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { TestServer } from '@testing/TestServer';
import { startDevServer } from './devServer';
import { PROJECT_DIR } from './settings';

test("a dev page's player gets the commands for players, and no others", async () => {
  const server = await TestServer.start();
  onTestFinished(() => server.dispose());
  const ask = (query: string) => fetch(`${server.url}devPlayer?${query}`, { method: 'POST' });

  const { uid } = await (await ask('run=level+20&run=crew+2')).json();
  const { basicInfo, heroInfos } = server.withPlayer(uid, ({ player }) => player);
  expect([basicInfo.level, Object.keys(heroInfos).length]).toEqual([20, 3]);
  expect((await ask('run=clock+2h')).status).toBe(400);
});

test('the dev server keeps dev players and the store from the network that it listens to', async () => {
  // Inside the project, as under `npm run dev`.
  const folder = `test-results/${randomUUID()}`;
  const server = await TestServer.start({ dataDir: join(PROJECT_DIR, folder) });
  onTestFinished(() => server.dispose());
  const callers: unknown[] = [];
  server.addHttpRoute(({ headers }) => {
    callers.push(headers['x-forwarded-for']);
    return false;
  });
  const { vite, url } = await startDevServer({ host: '127.0.0.1', port: 0, server });
  onTestFinished(() => vite.close());
  const ask = async (headers = {}) => (await fetch(`${url}devPlayer`, { method: 'POST', headers })).status;

  expect([await ask(), callers]).toEqual([200, ['127.0.0.1']]);
  expect(await ask({ 'X-Forwarded-For': '127.0.0.1, 192.0.2.7' })).toBe(404);
  expect((await fetch(`${url}${folder}/game.mdb`)).status).toBe(403);
});
