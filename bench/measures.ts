import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from '@playwright/test';
import type { FrameCost, Pair, Play } from './page/Probe';
import { Phone } from './Phone';
import { figure, median, quantile, type Row } from './table';

export interface Scene {
  name: string;
  run(browser: Browser): Promise<Row[]>;
}

/** Logs in and goes to where the measuring starts. */
export type Road = (phone: Phone) => Promise<unknown>;

/** A key that opens a panel, and the key that closes it again: node names or texts. */
export interface Door {
  key: string;
  panel: string;
  back: string;
  /** Open means: with all its pictures. */
  isWhole?: boolean;
}

/** What the engine layer and the game may add to a frame of bare PixiJS. */
const OVERHEAD = 1.1;
const WARM_ROUNDS = 4;
const ROUNDS = 9;
const OPENINGS = 7;
/** What the first opening in a visit may take, after a look at the screen before it. */
export const FIRST_OPENING_MS = 100;
export const LOOK_MS = 3000;
/** Compiled code and caches still grow a little. */
const HEAP_SLACK = 1.03;

export const medians = (pairs: readonly Pair[]) => ({
  ours: median(pairs.map(({ ours }) => ours)),
  reference: median(pairs.map(({ bare }) => bare)),
});

const mean = (values: readonly number[]) => values.reduce((sum, value) => sum + value) / values.length;

const after = (name: string, road: Road, measure: (phone: Phone) => Promise<Row | Row[]>): Scene => ({
  name,
  run: (browser) =>
    Phone.lend(browser, async (phone) => {
      await road(phone);
      return [await measure(phone)].flat();
    }),
});

/** Script time a frame: the mean within a round, so that rare dear frames count, and the median of the rounds. */
export function frames(name: string, road: Road, { most, ...play }: Play & { most?: number }): Scene {
  const measure = `frame: ${name}`;
  return after(measure, road, async (phone) => {
    const probe = await phone.probe();
    const all = await probe.evaluate((probe, { rounds, play }) => probe.frames(rounds, play), {
      rounds: WARM_ROUNDS + ROUNDS,
      play,
    });
    const rounds = all.slice(WARM_ROUNDS);
    const costsOf = (part: keyof FrameCost) => rounds.map((round) => round.map((cost) => cost[part]));
    const typical = (part: keyof FrameCost) => median(costsOf(part).map(mean));
    const slow = quantile(costsOf('ours').flat(), 0.98);
    const note = `${figure(typical('logic'))} ms of it logic; 1 frame in 50 over ${figure(slow)}`;
    return {
      measure,
      unit: 'ms',
      ours: typical('ours'),
      reference: typical('bare'),
      aim: { most, times: OVERHEAD },
      note,
    };
  });
}

/** The script time that a screen's countdowns take once a second, their drawing included. */
export function idleSecond(name: string, road: Road, { most }: { most: number }): Scene {
  const measure = `second: ${name}`;
  return after(measure, road, async (phone) => {
    const probe = await phone.probe();
    const pairs: Pair[] = [];
    while (pairs.length < WARM_ROUNDS + ROUNDS) pairs.push(await probe.evaluate((probe) => probe.second()));
    return { measure, unit: 'ms', ...medians(pairs.slice(WARM_ROUNDS)), aim: { most } };
  });
}

/** Two scenes that should cost the same, and a row that compares them. */
export const alike = (measure: string, small: Scene, large: Scene): Scene => ({
  name: measure,
  async run(browser) {
    const rows = [...(await small.run(browser)), ...(await large.run(browser))];
    const [reference, ours = NaN] = rows.map((row) => row.ours);
    return [
      ...rows,
      { measure, unit: 'ms', ours, reference, aim: { times: OVERHEAD }, note: 'reference: ours, above' },
    ];
  },
});

/** From the tap to the first frame that draws the panel, the waits for frames included: the first time, and later. */
export function opening(name: string, road: Road, { most, ...door }: Door & { most: number }): Scene {
  const measure = `open: ${name}`;
  return after(measure, road, async (phone) => {
    await wait(LOOK_MS);
    const probe = await phone.probe();
    const pairs: Pair[] = [];
    while (pairs.length <= OPENINGS) {
      const pair = await probe.evaluate(async (probe, { key, panel, back, isWhole }) => {
        await probe.settle();
        const pair = await probe.open(key, panel, isWhole);
        await probe.settle();
        probe.checkLikeness();
        await probe.press(back);
        return pair;
      }, door);
      pairs.push(pair);
    }
    return [
      { measure: `first: ${name}`, unit: 'ms', ...medians(pairs.slice(0, 1)), aim: { most: FIRST_OPENING_MS } },
      { measure, unit: 'ms', ...medians(pairs.slice(1)), aim: { most } },
    ];
  });
}

/** The script time in which the page takes the pushes that a console command causes. Drawing comes later. */
export function pushed(name: string, road: Road, { command, most }: { command: string; most: number }): Scene {
  const measure = `push: ${name}`;
  const timedRoad: Road = async (phone) => {
    await phone.page.addInitScript(timeMessages);
    await road(phone);
  };
  return after(measure, timedRoad, async ({ page, game, server }) => {
    const costs: number[] = [];
    while (costs.length < WARM_ROUNDS + ROUNDS) {
      await page.evaluate(() => performance.clearMeasures('message'));
      server.console.run(command);
      await page.waitForFunction(() => performance.getEntriesByName('message').length);
      await game.settle();
      const durations = await page.evaluate(() => performance.getEntriesByName('message').map((m) => m.duration));
      costs.push(Math.max(...durations));
    }
    return { measure, unit: 'ms', ours: median(costs.slice(WARM_ROUNDS)), aim: { most } };
  });
}

/** Runs in the page, before the game. */
function timeMessages(): void {
  Object.defineProperty(WebSocket.prototype, 'onmessage', {
    set(this: WebSocket, handle: ((event: MessageEvent) => void) | null) {
      this.addEventListener('message', (event) => {
        const start = performance.now();
        handle?.(event);
        performance.measure('message', { start, end: performance.now() });
      });
    },
  });
}

/** The heap after `times` repeats, beside the heap before them. The first `warm` repeats fill caches and pools. */
export function heap(name: string, road: Road, repeat: Road, { warm, times }: { warm: number; times: number }): Scene {
  const measure = `heap: ${times} ${name}`;
  return after(measure, road, async (phone) => {
    const megabytesAfter = async (count: number) => {
      for (let done = 0; done < count; done++) await repeat(phone);
      await phone.game.settle();
      return (await phone.heap()) / 1e6;
    };
    const reference = await megabytesAfter(warm);
    const ours = await megabytesAfter(times);
    return { measure, unit: 'MB', ours, reference, aim: { times: HEAP_SLACK }, note: 'reference: before them' };
  });
}
