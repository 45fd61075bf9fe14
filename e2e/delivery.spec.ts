/*
 * Checks how fonts, code chunks and music reach the browser, including when they come late or
 * fail. Each test bends one part of the browser or network before the game loads, then watches
 * requests, the page or the engine's nodes. Most need no login: the server offers an update
 * beforehand, and the question about it serves as the first screen.
 */
import type { Page } from '@playwright/test';
import type { InspectableCanvas } from '@/engine';
import { expect, test } from './support/test';

const FIRST_SCREEN = 'CommonDialogBox';

test.use({ thorough: true });

// The question about an update is a screen that needs no login.
test.beforeEach(({ server }) => void server.console.run('offer 9.1.0'));

/**
 * Must be called before the page is opened. The returned array goes on growing with each request,
 * so callers can poll it; host and query are cut off, leaving the path alone.
 */
function recordRequests(page: Page): string[] {
  const paths: string[] = [];
  page.on('request', (request) => paths.push(new URL(request.url()).pathname));
  return paths;
}

test("a player's text fetches its slice of the font and is measured again", async ({ game }) => {
  // As some browsers do, this one says that a letter is there while it is still on its way.
  await game.page.addInitScript(() => {
    const { check } = FontFaceSet.prototype;
    FontFaceSet.prototype.check = function (...question) {
      return this.status === 'loading' || check.apply(this, question);
    };
  });
  const requests = recordRequests(game.page);
  const slices = () => requests.filter((path) => path.includes('-slice-'));
  await game.start();
  await game.see(FIRST_SCREEN);
  // The game's own texts must do without any slice, so those found later can be put down to the
  // new text.
  expect(slices()).toEqual([]);

  // A handle keeps the view itself in the page, so the later calls change and measure the same
  // object.
  const label = await game.page.locator('canvas').evaluateHandle(({ engine }: InspectableCanvas) => {
    const views = engine?.director.root.getComponentsInChildren(engine.TextView) ?? [];
    return views.find((view) => view.plainText === '立即更新');
  });
  // Letters whose widths differ from font to font, unlike Chinese characters.
  const guessedWidth = await label.evaluate((view) => view && Object.assign(view, { text: 'ЖЩЮ' }).node.width);
  await expect.poll(() => label.evaluate((view) => view?.node.width)).not.toBe(guessedWidth);
  expect(slices().length).toBeGreaterThan(0);
  // Three letters may cost a few slices, but not the whole font.
  expect(slices().length).toBeLessThan(4);
});

test('the chunks of all screens are fetched before anybody opens them', async ({ game }) => {
  const requests = recordRequests(game.page);
  await game.open();
  const chunks = Object.values<string>(JSON.parse((await game.page.locator('#chunks').textContent()) ?? ''));
  // With an empty list the poll below would pass without having checked anything.
  expect(chunks.length).toBeGreaterThan(0);
  await expect.poll(() => chunks.filter((chunk) => !requests.includes(chunk)), { timeout: 120_000 }).toEqual([]);
});

test('a screen whose chunk has failed opens all the same', async ({ game }) => {
  // Some browsers remember a failed address for good and some don't; this makes it the former.
  const failed: string[] = [];
  await game.page.route(`**/code/${FIRST_SCREEN}-*`, (route) => {
    const address = route.request().url();
    // The first two distinct addresses fail for good, even when asked again; a third passes. If A
    // and then B fail, repeating either is useless, and the screen opens with C.
    if (failed.length < 2 && !failed.includes(address)) failed.push(address);
    return failed.includes(address) ? route.abort() : route.continue();
  });
  await game.start();
  await game.see(FIRST_SCREEN);
  expect(failed).toHaveLength(2);
});

test("no text is shown before the game's own font is in", async ({ game }) => {
  // Holds the font back for a second and a half, long enough for text to appear without it if
  // nothing waited.
  await game.page.route('**/Fonts/noto-*-own-*', (route) => setTimeout(() => route.continue(), 1500));
  await game.open();
  expect(await game.page.evaluate(() => document.fonts.check('500 20px "Noto Sans SC"', '立即更新'))).toBe(true);
});

test('the music plays once the screen has been touched', async ({ game }) => {
  await game.page.addInitScript(() => {
    const { start } = AudioBufferSourceNode.prototype;
    // Reports through the page's title, which the test can read from outside. A buffer longer than
    // 20 seconds counts as music, and the state is read again every 100 ms because the context may
    // start running after the track does.
    AudioBufferSourceNode.prototype.start = function (...when) {
      const isTrack = (this.buffer?.duration ?? 0) > 20;
      if (isTrack) setInterval(() => (document.title = `music ${this.context.state}`), 100);
      return start.apply(this, when);
    };
  });
  await game.start();
  // This tap is the touch that lets the browser start the sound.
  await game.tap('提示');
  await expect(game.page).toHaveTitle('music running', { timeout: 30_000 });
});

test("a phone held upright is asked to turn, in the game's own font", async ({ game }) => {
  const { page } = game;
  const line = page.getByText('请将手机横过来');
  await game.open();
  // Checked first in the wide window, so that the line's later appearance is due to the turn.
  await expect(line).toBeHidden();
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(line).toBeVisible();
  // A device without a Chinese font would show empty boxes.
  await expect(line).toHaveCSS('font-family', /^"Noto Sans SC"/);
});
