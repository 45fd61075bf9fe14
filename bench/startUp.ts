import type { InspectableCanvas } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { medians, type Scene } from './measures';
import type { Pair } from './page/Probe';
import { BARE_PAGE, Phone } from './Phone';

const STARTS = 5;
const TABLES_MS = 300;
const TABLES = Object.values(ResTableNames).map((name) => `/Config/${name}.json`);

/** Runs in the page before the game: passes the splash at once, and marks what follows. */
function watchStart(): void {
  performance.setResourceTimingBufferSize(2000);
  const { json } = Response.prototype;
  Response.prototype.json = function (this: Response) {
    return json.call(this).finally(() => this.url.includes('/Config/') && performance.mark('table'));
  };
  const watch = () => {
    const director = document.querySelector<InspectableCanvas>('canvas')?.engine?.director;
    const shows = (name: string) => director?.root.find(name)?.activeInHierarchy;
    for (let steps = 0; steps < 100 && shows('Splash'); steps++) director?.tick(0.25);
    if (shows('NoticePanel')) director?.afterNextDraw(() => performance.mark('started'));
    else requestAnimationFrame(watch);
  };
  watch();
}

/** Runs in the page. The tables count from the first request until the last one is parsed. */
function readMarks() {
  const started = performance.getEntriesByName('started')[0]?.startTime ?? NaN;
  const files = performance.getEntriesByType('resource');
  const firstRequest = files.find(({ name }) => name.includes('/Config/'))?.startTime ?? NaN;
  const tables = (performance.getEntriesByName('table').at(-1)?.startTime ?? NaN) - firstRequest;
  const pictures = files.filter(({ name, startTime }) => name.endsWith('.webp') && startTime < started);
  return { started, tables, pictures: pictures.map(({ name }) => new URL(name).pathname) };
}

async function startOurs({ page, server }: Phone) {
  await page.addInitScript(watchStart);
  await page.goto(server.url);
  await page.waitForFunction(() => performance.getEntriesByName('started').length > 0);
  return page.evaluate(readMarks);
}

async function startBare({ page, server }: Phone, pictures: string[]) {
  await page.addInitScript(
    (pictures) => addEventListener('load', () => bench.startBare(pictures).then(() => performance.mark('started'))),
    pictures,
  );
  await page.goto(new URL(BARE_PAGE, server.url).href);
  await page.waitForFunction(() => performance.getEntriesByName('started').length > 0);
  const tables = await page.evaluate(async (files) => {
    const began = performance.now();
    await Promise.all(files.map(async (file) => (await fetch(file)).json()));
    return performance.now() - began;
  }, TABLES);
  return { ...(await page.evaluate(readMarks)), tables };
}

/** First visits, with nothing cached. */
export const startUp: Scene = {
  name: 'start: start screen, tables',
  async run(browser) {
    const starts: Pair[] = [];
    const tables: Pair[] = [];
    while (starts.length < STARTS) {
      const ours = await Phone.lend(browser, startOurs);
      const bare = await Phone.lend(browser, (phone) => startBare(phone, ours.pictures));
      starts.push({ ours: ours.started, bare: bare.started });
      tables.push({ ours: ours.tables, bare: bare.tables });
    }
    return [
      {
        measure: 'start: start screen, no splash',
        unit: 'ms',
        ...medians(starts),
        note: 'reference: its pictures only',
      },
      {
        measure: `start: all ${TABLES.length} tables in`,
        unit: 'ms',
        ...medians(tables),
        aim: { most: TABLES_MS },
        note: 'reference: a fetch() each, on an idle page',
      },
    ];
  },
};
