import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { RoutoType } from '@/runtime/net/RoutoType';
import { TestPlayer } from '@testing/TestPlayer';
import { isStale } from './buildIfStale';
import { PROJECT_DIR } from './settings';

function temporaryFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'long-watch-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  return folder;
}

async function launch(DATA_DIR: string, PORT: string) {
  const child = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts', '--no-client'], {
    cwd: PROJECT_DIR,
    env: { ...process.env, HOST: '127.0.0.1', PORT, DATA_DIR },
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  onTestFinished(() => void child.kill());
  let output = '';
  child.stdout.on('data', (text) => (output += text));
  const printed = (pattern: string) => vi.waitUntil(() => output.match(pattern)?.[1], { timeout: 25_000 });
  return { child, printed, port: await printed('port (\\d+)') };
}

describe('the server process', () => {
  it('has kept all that it answered, sessions too, when it is killed', async () => {
    const dataDir = temporaryFolder();
    const { child, printed, port } = await launch(dataDir, '0');
    const codeFor = (phone: string) => printed(`Code for ${phone}: (\\d+)`);
    const player = await TestPlayer.join({ url: `http://127.0.0.1:${port}/`, codeFor }, { name: 'Vega' });
    const tips = await player.request(RoutoType.SetGemCostTips, { 2: false });
    child.kill('SIGKILL');
    await once(child, 'exit');

    const again = await launch(dataDir, port);
    expect((await player.reconnect()).gemCostTips).toEqual(tips);
    again.child.stdin.write('players\n');
    expect(await again.printed('(\\d+) +Vega +\\(online\\)')).toBe(String(player.uid));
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
