import { join } from 'node:path';
import type { Browser, JSHandle, Page } from '@playwright/test';
import { build } from 'vite';
import { PROJECT_DIR } from '@server/settings';
import { TestServer } from '@testing/TestServer';
import { PHONE } from '@e2e/support/browser';
import { Game } from '@e2e/support/Game';
import type * as PageTools from './page';

declare global {
  const bench: typeof PageTools;
}

interface HeapSnapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } };
  nodes: number[];
}

export const DIST = join(PROJECT_DIR, 'dist');
/** A page with PixiJS and nothing of the game. */
export const BARE_PAGE = '/bare.html';

const TOOLS = '/bench.js';

async function bundleTools(): Promise<string> {
  const result = await build({
    configFile: false,
    root: PROJECT_DIR,
    logLevel: 'error',
    resolve: { tsconfigPaths: true },
    build: { write: false, lib: { entry: 'bench/page/index.ts', name: 'bench', formats: ['iife'] } },
  });
  return [result].flat().flatMap((bundle) => ('output' in bundle ? bundle.output[0].code : []))[0] ?? '';
}

/** A phone with an empty cache, and a server of its own. */
export class Phone {
  private static tools?: Promise<string>;
  readonly game: Game;

  private constructor(
    readonly page: Page,
    readonly server: TestServer,
  ) {
    this.game = new Game(page, server.url);
  }

  static async lend<T>(browser: Browser, use: (phone: Phone) => Promise<T>): Promise<T> {
    const tools = await (Phone.tools ??= bundleTools());
    const server = await TestServer.start({ distDir: DIST });
    const page = await browser.newPage(PHONE);
    const phone = new Phone(page, server);
    try {
      phone.serve(TOOLS, 'text/javascript', tools);
      phone.serve(BARE_PAGE, 'text/html', `<!doctype html><body><script src="${TOOLS}"></script>`);
      // Only an isolated page gets a clock finer than a tenth of a millisecond.
      server.addHttpRoute((_, response) => {
        response.setHeader('Cross-Origin-Opener-Policy', 'same-origin');
        response.setHeader('Cross-Origin-Embedder-Policy', 'require-corp');
        return false;
      });
      page.on('pageerror', (error) => console.error(error));
      return await use(phone);
    } finally {
      await page.close();
      await server.dispose();
    }
  }

  /** Puts a file of the scene's own in the place of the built one. */
  serve(file: string, type: string, content: string): void {
    this.server.addHttpRoute((_, response, path) => {
      if (path === file) response.writeHead(200, { 'Content-Type': type }).end(content);
      return path === file;
    });
  }

  /** From here on the game's frames run only when the probe asks for them. */
  async probe(): Promise<JSHandle<PageTools.Probe>> {
    await this.page.addScriptTag({ url: TOOLS });
    return this.page.evaluateHandle(() => bench.Probe.attach());
  }

  /** From here on the page marks what `MainThread` counts by. */
  async markFrames(): Promise<void> {
    await this.page.addScriptTag({ url: TOOLS });
    await this.page.evaluate(() => bench.markFrames());
  }

  /** The bytes of the script's live data. Compiled code is left out: it grows for as long as functions get hot. */
  async heap(): Promise<number> {
    const inspector = await this.page.context().newCDPSession(this.page);
    const chunks: string[] = [];
    inspector.on('HeapProfiler.addHeapSnapshotChunk', ({ chunk }) => chunks.push(chunk));
    await inspector.send('HeapProfiler.takeHeapSnapshot');
    await inspector.detach();
    const { snapshot, nodes }: HeapSnapshot = JSON.parse(chunks.join(''));
    const {
      node_fields: fields,
      node_types: [types],
    } = snapshot.meta;
    const [typeAt, sizeAt] = [fields.indexOf('type'), fields.indexOf('self_size')];
    const leftOut = ['code', 'native'].map((type) => types.indexOf(type));
    let bytes = 0;
    for (let node = 0; node < nodes.length; node += fields.length)
      if (!leftOut.includes(nodes[node + typeAt] ?? -1)) bytes += nodes[node + sizeAt] ?? 0;
    return bytes;
  }
}
