import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from '@playwright/test';
import { VETERAN, VETERANS_ROADS } from '@testing/tour/roads';
import { panelOf, Tour, type Stop } from '@testing/tour/Tour';
import { MainThread } from './MainThread';
import { LOOK_MS, type Scene } from './measures';
import { Phone } from './Phone';
import type { Row } from './table';

/** A cheap phone takes five times as long, and should answer within 200 ms. */
const MOST_MS = 40;
const SHOWN = 10;
/** A battle is a change of scene. */
const { battle: _, ...ROADS } = VETERANS_ROADS;

const sum = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0);

/** Opens each full panel that lies on these roads, and at once opens it again. */
const openTwice = (browser: Browser, stops: readonly Stop[]) =>
  Phone.lend(browser, async (phone) => {
    const { game, page, server } = phone;
    await game.enter(server, VETERAN);
    await page.waitForLoadState('networkidle');
    await game.see('BtnBag');
    await wait(LOOK_MS);
    await phone.markFrames();
    const tour: Tour = new Tour(game, async (stop, trail) => {
      await game.settle();
      const openings = await page.evaluate((name) => performance.getEntriesByName(name).length, panelOf(stop));
      if (openings !== 1) return;
      await tour.quit(stop, trail);
      await tour.goTo([...trail, stop]);
    });
    return MainThread.watch(browser, () => tour.visit(stops));
  });

/** What the answers to touches cost that open a full panel, for all that a veteran can reach. */
export const answers: Scene = {
  name: 'touch: the slowest of all panels',
  async run(browser) {
    const rows: Row[] = [];
    for (const stops of Object.values(ROADS)) {
      const { openings } = await openTwice(browser, stops);
      for (const [panel, [ours = NaN, reference]] of Object.entries(openings)) {
        rows.push({ measure: `touch: ${panel}`, unit: 'ms', ours, reference, aim: { most: MOST_MS } });
      }
    }
    const all: Row = {
      measure: `touch: all ${rows.length} panels together`,
      unit: 'ms',
      ours: sum(rows.map(({ ours }) => ours)),
      reference: sum(rows.map(({ reference = 0 }) => reference)),
      note: `${rows.filter(({ ours }) => ours > MOST_MS).length} over ${MOST_MS} ms; reference: opened again`,
    };
    return [all, ...rows.toSorted((a, b) => b.ours - a.ours).slice(0, SHOWN)];
  },
};
