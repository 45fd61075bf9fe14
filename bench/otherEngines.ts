/*
 * Measures two things in the page by replacing browser functions before the game's scripts run:
 * the longest piece of timer work during play, and the memory of a decoded track. The replacements
 * leave their result on `window`, where the scene reads it afterwards. They must therefore be
 * installed before the game is entered or started.
 */
import { setTimeout as wait } from 'node:timers/promises';
import type { Scene } from './measures';
import { Phone } from './Phone';

declare global {
  interface Window {
    longestWork: number;
    trackBytes: number;
  }
}

/** An effect is shorter. */
const TRACK_SECONDS = 20;
/** More than any chain of promises in that work has. */
const MICROTASKS = 100;
const ROUNDS = 4;

/** A browser that doesn't tell its idle moments: what is prepared between the frames must not be felt. */
export const withoutIdleTime: Scene = {
  name: 'without idle time: the longest piece of work while somebody plays',
  run: (browser) =>
    Phone.lend(browser, async ({ page, game, server }) => {
      await page.addInitScript((turns) => {
        Reflect.deleteProperty(window, 'requestIdleCallback');
        window.longestWork = 0;
        // The browser's own function is kept before the replacement takes its name; otherwise the
        // wrapper would call itself without end.
        const { setTimeout } = window;
        const timed = async (work: () => void) => {
          const begun = performance.now();
          work();
          // What a timer sets off belongs to it.
          for (let turn = 0; turn < turns; turn++) await Promise.resolve();
          window.longestWork = Math.max(window.longestWork, performance.now() - begun);
        };
        Object.assign(window, {
          setTimeout: (work: () => void, delay?: number) => setTimeout(() => void timed(work), delay),
        });
      }, MICROTASKS);
      await game.enter(server, { commands: ['veteran'] });
      await game.see('BtnBag');
      // Forgets the work of logging in and building the home screen, so that only the taps below
      // count.
      await page.evaluate(() => (window.longestWork = 0));
      for (let round = 0; round < ROUNDS; round++) {
        for (const target of ['BtnWorld', '返回星舰', 'BtnBag', ['BackpackPanel', 'BtnBack']]) {
          await game.tap(target);
          await wait(300);
        }
      }
      const ours = await page.evaluate(() => window.longestWork);
      return [{ measure: withoutIdleTime.name, unit: 'ms', ours, aim: { most: 20 } }];
    }),
};

export const music: Scene = {
  name: 'memory: a decoded track, of two that are kept',
  run: (browser) =>
    Phone.lend(browser, async ({ page, game }) => {
      await page.addInitScript((seconds) => {
        const { start } = AudioBufferSourceNode.prototype;
        AudioBufferSourceNode.prototype.start = function (...when) {
          const { duration = 0, length = 0, numberOfChannels = 0 } = this.buffer ?? {};
          // Decoded samples are 32-bit floats, hence 4 bytes: 100 s of stereo at 44100 Hz are
          // 4,410,000 * 2 * 4 bytes, or 35.28 MB. Shorter sounds leave the value untouched.
          if (duration > seconds) window.trackBytes = length * numberOfChannels * 4;
          return start.apply(this, when);
        };
      }, TRACK_SECONDS);
      await game.start();
      await game.tap(['NoticePanel', 'BtnClose']);
      // Resolves once the value is set and not 0, that is, when the first long track starts.
      const bytes = await page.waitForFunction(() => window.trackBytes);
      return [{ measure: music.name, unit: 'MB', ours: (await bytes.jsonValue()) / 1e6, aim: { most: 40 } }];
    }),
};
