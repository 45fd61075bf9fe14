import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Node } from '@/engine';
import { startHeadless } from '@/engine/headless';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { compareVersions, describeFile } from '@/runtime/rules/manifest';
import { setup } from '@/runtime/start/setup';
import { fakeHosts } from '@testing/FakeHosts';
import { TestServer } from '@testing/TestServer';
import { downloadedFile } from './downloadedFile';
import { HotUpdateChecker, type HotUpdateProcessData } from './HotUpdateChecker';

const network = fetch;
const FILES = { 'index.html': '<p>', 'Config/textCfg.json': '{}', 'big.webp': 'pixels' };

/** Cache storage, local storage and service worker of a browser, with the real worker's look-up. */
class Browser {
  readonly caches = new Map<string, Map<string, Response>>();
  readonly saved = new Map<string, string>();
  workerPaths?: string[];

  constructor(private readonly origin: string) {
    vi.stubGlobal('caches', {
      keys: async () => [...this.caches.keys()],
      delete: async (name: string) => this.caches.delete(name),
      match: async (path: string, { cacheName = '' }) => this.caches.get(cacheName)?.get(path)?.clone(),
      open: async (name: string) => {
        const files = this.caches.set(name, new Map()).get(name);
        return { put: async (path: string, file: Response) => files?.set(path, file) };
      },
    });
    vi.stubGlobal('localStorage', {
      getItem: (key: string) => this.saved.get(key) ?? null,
      setItem: (key: string, value: string) => this.saved.set(key, value),
      removeItem: (key: string) => this.saved.delete(key),
    });
  }

  /** Loads the page anew and returns its text. */
  async load(): Promise<string> {
    const paths = this.workerPaths;
    const serviceWorker = {
      controller: paths,
      register: async (url: string) => (this.workerPaths = new URLSearchParams(url.split('?').at(-1)).getAll('path')),
      getRegistration: async () => ({ unregister: () => (this.workerPaths = undefined) }),
    };
    const fetchAs =
      (mode: RequestMode, searchPaths: string[] = []) =>
      async (path: string) => {
        const url = new URL(path, this.origin).href;
        return (searchPaths.length > 0 && (await downloadedFile({ url, mode }, searchPaths))) || network(url);
      };
    vi.stubGlobal('navigator', { serviceWorker });
    // What the worker itself fetches does not pass through it.
    vi.stubGlobal('fetch', fetchAs('cors'));
    const page = await fetchAs('navigate', paths)('/');
    vi.stubGlobal('fetch', fetchAs('cors', paths));
    return page.text();
  }
}

let distDir: string;
let server: TestServer;
let browser: Browser;

function buildClient(build: string): void {
  mkdirSync(join(distDir, 'Config'), { recursive: true });
  for (const [path, text] of Object.entries(FILES)) writeFileSync(join(distDir, path), text);
  const files = Object.fromEntries(
    Object.entries(FILES).map(([path, text]) => [path, describeFile(Buffer.from(text))]),
  );
  writeFileSync(join(distDir, 'version.json'), JSON.stringify({ version: '1.0.2', build, files }));
}

const check = () => new Promise((resolve) => HotUpdateChecker.checkUpdata((...answer) => resolve(answer)));

/** Downloads the update that was found, and tells how that ended. */
async function download() {
  const progress: HotUpdateProcessData[] = [];
  EventMgr.on(CustomEvents.HotUpdateProcessChanged, (step) => progress.push(step), progress);
  const ending = await new Promise((resolve) => {
    const { UIManager } = fakeHosts().createHosts();
    setup.game = { restartGame: () => resolve('restart'), endGame: () => resolve('end') };
    setup.hosts = {
      UIManager: { ...UIManager, showHoverPanel: (type, ..._data) => resolve(type) },
      createEndScreen: () => new Node(),
      reload: () => {},
    };
    HotUpdateChecker.hotUpdate();
    HotUpdateChecker.hotUpdate();
  });
  EventMgr.targetOff(progress);
  return { ending, progress };
}

async function updateTo(offer: string) {
  server.console.run(`offer ${offer}`);
  await check();
  return download();
}

beforeEach(async () => {
  startHeadless();
  distDir = mkdtempSync(join(tmpdir(), 'long-watch-dist-'));
  buildClient('first');
  server = await TestServer.start({ distDir });
  ResTableMgr.adopt(server.options.tables);
  browser = new Browser(server.url);
  await browser.load();
});

afterEach(async () => {
  vi.unstubAllGlobals();
  await server.dispose();
  // A file may still be open for an answer that nobody waited for.
  await rm(distDir, { recursive: true, maxRetries: 9 });
});

it.each([
  ['1.0.2', '1.0.10', -8],
  ['1.0', '1.0.1', -1],
  ['1.0.1', '1.0.1', 0],
  ['1.0.1', '1.0', 1],
  ['1.0.0', '1.0', 0],
])('compares %s with %s', (local, remote, result) => expect(compareVersions(local, remote)).toBe(result));

it('downloads only what changed, once, and runs on it after the restart', async () => {
  expect(await check()).toEqual([false, '1.0.2', 0]);
  server.console.run('offer 1.0.10');
  const totalByte = '<p><!-- 1.0.10 -->\n{}\n'.length;
  expect(await Promise.all([check(), check()])).toEqual([
    [true, '1.0.2', totalByte],
    [false, '1.0.2'],
  ]);

  const { ending, progress } = await download();
  expect(ending).toBe('restart');
  expect(progress).toEqual([expect.objectContaining({ totalByte }), { loadedByte: totalByte, totalByte }]);
  expect(await browser.load()).toContain('1.0.10');
  expect(await check()).toEqual([false, '1.0.10', 0]);
});

it('puts a second update in front of the first', async () => {
  await updateTo('1.1');
  await browser.load();
  await updateTo('1.2');
  expect(await browser.load()).toContain('1.2');
  expect(await (await fetch('/Config/textCfg.json?retry=1')).text()).toBe('{}\n');
  expect(browser.saved.get('HotUpdateSearchPaths')).toBe('["remote-asset/1.2","remote-asset/1.1"]');
});

it.each([
  ['a file is damaged', () => server.console.run('offer 1.2 damaged')],
  ['the server goes away', () => server.stop()],
])('shows the failure and keeps the old version when %s', async (_, mishap) => {
  await updateTo('1.1');
  await browser.load();
  server.console.run('offer 1.2');
  await check();
  await mishap();
  expect((await download()).ending).toBe(UIPanelType.CommonDialogBox);
  expect([...browser.caches.keys()]).toEqual(['remote-asset/1.1']);
  if (!server.isRunning) await server.start();
  expect(await browser.load()).toContain('1.1');
});

it('drops its downloads when the server has a new build of its own', async () => {
  await updateTo('1.1');
  buildClient('second');
  expect(await browser.load()).toBe('<p>');
  expect(await check()).toEqual([true, '1.0.2', expect.any(Number)]);
  expect([browser.caches.size, browser.saved.size, browser.workerPaths]).toEqual([0, 0, undefined]);
});

it('finds no update in a manifest that points outside the game', async () => {
  const manifest = { version: '2', build: '', files: { '../x': { md5: '', size: 1 } } };
  server.addHttpRoute(
    (_, response, path) => path === '/update/version.json' && !!response.end(JSON.stringify(manifest)),
  );
  expect(await check()).toContain(false);
});

it('answers at once on a page without cache storage', () => {
  server.console.run('offer 1.1');
  vi.stubGlobal('caches', undefined);
  const answer = vi.fn();
  HotUpdateChecker.checkUpdata(answer);
  expect(answer.mock.calls[0]?.[0]).toBe(false);
});
