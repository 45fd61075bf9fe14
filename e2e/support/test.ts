import { join } from 'node:path';
import { test as base, expect, type Page } from '@playwright/test';
import { startDevServer } from '@server/devServer';
import { PROJECT_DIR } from '@server/settings';
import { TestServer } from '@testing/TestServer';
import { PHONE } from './browser';
import { Game } from './Game';
import { spareTheMachine } from './spareTheMachine';

interface Fixtures {
  /** Whether pages also do what most tests don't wait for: see `spareTheMachine`. */
  thorough: boolean;
  /** This test's own server, with the built client and an empty store. */
  server: TestServer;
  /** Where `game` and `otherGame` open the page. */
  origin: string;
  /** The built client on a phone. An uncaught error in any page fails the test. */
  game: Game;
  /** The same phone on the dev server, for the pages under `/dev/`. */
  dev: Game;
  /** Another person's phone, or the same person's second one. */
  otherGame: Game;
}

interface WorkerFixtures {
  /** One for all tests of a worker, which point it at their own server in turn. */
  devServer: { url: string; server: { port: number } };
}

async function play(page: Page, origin: string, thorough: boolean, use: (game: Game) => Promise<void>): Promise<void> {
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  if (!thorough) await page.addInitScript(spareTheMachine);
  const game = new Game(page, origin);
  await use(game);
  const { status, title } = base.info();
  if (status === 'failed') await game.shot(`failed-${title.replace(/\W+/g, '-')}`);
  expect(errors).toEqual([]);
}

export const test = base.extend<Fixtures, WorkerFixtures>({
  devServer: [
    // oxlint-disable-next-line no-empty-pattern -- Playwright reads a fixture's needs from this pattern.
    async ({}, use) => {
      const server = { port: 0 };
      const { vite, url } = await startDevServer({ host: '127.0.0.1', port: 0, server });
      await use({ url, server });
      await vite.close();
    },
    { scope: 'worker' },
  ],

  // oxlint-disable-next-line no-empty-pattern -- Playwright reads a fixture's needs from this pattern.
  async server({}, use) {
    const server = await TestServer.start({ distDir: join(PROJECT_DIR, 'dist') });
    await use(server);
    await server.dispose();
  },

  origin: ({ server }, use) => use(server.url),

  thorough: [false, { option: true }],

  game: ({ page, origin, thorough }, use) => play(page, origin, thorough, use),

  async dev({ page, server, devServer, thorough }, use) {
    devServer.server.port = server.port;
    await play(page, devServer.url, thorough, use);
    await page.close();
  },

  async otherGame({ browser, origin, thorough }, use) {
    const phone = await browser.newContext(PHONE);
    await play(await phone.newPage(), origin, thorough, use);
    await phone.close();
  },
});

export { expect };
