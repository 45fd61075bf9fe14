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
      // tsx wraps inner functions in this helper, also those that are sent to the page.
      await page.addInitScript('globalThis.__name = (target) => target');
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

  /** Bytes in use after a full collection. */
  async heap(): Promise<number> {
    const inspector = await this.page.context().newCDPSession(this.page);
    // The second round takes what the finalizers of the first let go.
    for (let round = 0; round < 2; round++) await inspector.send('HeapProfiler.collectGarbage');
    const { usedSize } = await inspector.send('Runtime.getHeapUsage');
    await inspector.detach();
    return usedSize;
  }
}
