import { mkdirSync, mkdtempSync, openSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { devNull, tmpdir } from 'node:os';
import { join } from 'node:path';
import { describe, expect, it, onTestFinished } from 'vitest';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ServerProcess } from '@testing/ServerProcess';
import { TestAccount } from '@testing/TestAccount';
import { TestPlayer } from '@testing/TestPlayer';
import { isStale } from './buildIfStale';

function temporaryFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'long-watch-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  return folder;
}

describe('the server process', () => {
  it('has kept all that it answered, sessions too, when it is killed, and makes no dev players', async () => {
    const server = new ServerProcess(['--no-client']);
    onTestFinished(() => server.dispose());
    await server.start();
    expect((await fetch(`${server.url}devPlayer`, { method: 'POST' })).status).toBe(404);
    const player = await TestPlayer.join(server, { name: 'Vega' });
    const tips = await player.request(RoutoType.SetGemCostTips, { 2: false });
    await server.kill();

    await server.start();
    expect((await player.reconnect()).gemCostTips).toEqual(tips);
    server.type('players');
    expect(await server.read(/(\d+) +Vega +\(online\)/)).toBe(String(player.uid));
  });

  it('goes on when there is no terminal to read from, nor to print to', async () => {
    // As `nohup` does.
    const server = new ServerProcess(['--no-client'], openSync(devNull, 'w'));
    onTestFinished(() => server.dispose());
    await server.start();
    server.closeTerminal();
    for (const phone of ['13800000001', '13800000002'])
      await new TestAccount({ url: server.url, codeFor: () => '' }, phone).requestCode('register');
  });

  it('builds the client when there is none, or a source has changed or gone since', () => {
    const project = temporaryFolder();
    const date = (path: string, seconds: number) => utimesSync(join(project, path), seconds, seconds);
    for (const folder of ['src', 'dist']) mkdirSync(join(project, folder));
    writeFileSync(join(project, 'src/a.ts'), '');
    expect(isStale(project)).toBe(true);

    writeFileSync(join(project, 'dist/index.html'), '');
    date('src', 1);
    date('src/a.ts', 1);
    date('dist/index.html', 2);
    expect(isStale(project)).toBe(false);
    date('src/a.ts', 3);
    expect(isStale(project)).toBe(true);
    rmSync(join(project, 'src/a.ts'));
    expect(isStale(project)).toBe(true);
  });
});
