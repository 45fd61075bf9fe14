import type { Scene } from './measures';
import { Phone } from './Phone';

/** Runs in the page. The first frame waits for what was asked for before the pictures. */
function megabytesLoaded() {
  const files = performance.getEntries().filter((entry) => entry instanceof PerformanceResourceTiming);
  const begun = files.find(({ name }) => name.endsWith('.webp'))?.startTime ?? NaN;
  const sum = (counted: typeof files) => counted.reduce((bytes, { transferSize }) => bytes + transferSize, 0) / 1e6;
  return {
    firstFrame: sum(files.filter(({ startTime }) => startTime < begun)),
    // Sounds come behind all else, and nobody waits for them.
    home: sum(files.filter(({ name }) => !name.includes('/Sounds/'))),
  };
}

/** What a first visit loads. */
export const bytes: Scene = {
  name: 'size: a first visit',
  run: (browser) =>
    Phone.lend(browser, async ({ page, game, server }) => {
      await page.addInitScript(() => performance.setResourceTimingBufferSize(5000));
      await game.enter(server);
      await game.see('BtnBag');
      await game.settle();
      const { firstFrame, home } = await page.evaluate(megabytesLoaded);
      return [
        { measure: 'size: loaded before the first frame', unit: 'MB', ours: firstFrame, aim: { most: 1.5 } },
        { measure: 'size: loaded until home stands complete', unit: 'MB', ours: home, aim: { most: 7 } },
      ];
    }),
};
