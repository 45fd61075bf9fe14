import { setTimeout as wait } from 'node:timers/promises';
import { VETERAN, VETERANS_ROADS } from '@testing/tour/roads';
import { Tour } from '@testing/tour/Tour';
import { FIRST_OPENING_MS, LOOK_MS, type Scene } from './measures';
import { Phone } from './Phone';

const SHOWN = 10;
/** A battle is a change of scene. */
const { battle: _, ...ROADS } = VETERANS_ROADS;

/** The first openings of all full panels that a veteran can reach, with a visit for each road to them. */
export const firstOpenings: Scene = {
  name: 'first: the slowest of all panels',
  async run(browser) {
    const all: [panel: string, ms: number][] = [];
    for (const stops of Object.values(ROADS)) {
      await Phone.lend(browser, async (phone) => {
        const { game, page, server } = phone;
        await game.enter(server, VETERAN);
        await page.waitForLoadState('networkidle');
        await game.see('BtnBag');
        await wait(LOOK_MS);
        const times = await phone.timeOpenings();
        await new Tour(game, () => game.settle()).visit(stops);
        all.push(...Object.entries(await times.jsonValue()));
      });
    }
    return all
      .toSorted(([, a], [, b]) => b - a)
      .slice(0, SHOWN)
      .map(([panel, ours]) => ({ measure: `first: ${panel}`, unit: 'ms', ours, aim: { most: FIRST_OPENING_MS } }));
  },
};
