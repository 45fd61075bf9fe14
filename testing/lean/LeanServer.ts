import { RoutoType } from '@/runtime/net/RoutoType';
import type { LeanArea } from './LeanArea';

const areas = Object.values(import.meta.glob<LeanArea>('./areas/*.ts', { eager: true, import: 'default' }));
export const errands = areas.flatMap((area) => Object.entries(area.errands ?? {}));

interface Habit {
  rows: 'missing' | 'collections';
  /** What it sends in place of a value. */
  instead(value: unknown): unknown;
  /** What is missing hides the rows further inside, so such a thing is there at every other place: the first or not. */
  sparesFirst: boolean;
}

/** Ways of sending what our server sends. */
export const HABITS = {
  'leaves out what may be missing': { rows: 'missing', instead: () => undefined, sparesFirst: false },
  'sends null for what may be missing': { rows: 'missing', instead: () => null, sparesFirst: true },
  'sends lists as maps and maps as lists': {
    rows: 'collections',
    instead: (value) => (Array.isArray(value) ? { ...value } : Object.values(Object(value))),
    sparesFirst: false,
  },
} satisfies Record<string, Habit>;

interface Row {
  route: string;
  /** From the message to the value. */
  path: string[];
  /** The places that it has come to. */
  places: number;
}

function rowsOf(kind: Habit['rows']): Row[] {
  const tables = areas.flatMap((area) => Object.entries<readonly string[]>(area[kind] ?? {}));
  const rows = tables.flatMap(([key, paths]) =>
    paths.map((path) => ({
      route: String(Reflect.get(RoutoType, key) ?? key),
      path: ['body', ...path.split('.').filter(Boolean)],
      places: 0,
    })),
  );
  return rows.sort((a, b) => a.path.length - b.path.length);
}

type Place = [holder: object, field: string];

function placesAt(holder: object, [step = '', ...further]: string[]): Place[] {
  const fields = step === '*' ? Object.keys(holder) : [step];
  return fields.flatMap((field): Place[] => {
    const value: unknown = Reflect.get(holder, field);
    if (value === undefined || value === null) return [];
    if (further.length === 0) return [[holder, field]];
    return typeof value === 'object' ? placesAt(value, further) : [];
  });
}

/** Another server, as the client sees it: ours, with a habit wherever a row allows it. */
export class LeanServer {
  private readonly rows: Row[];

  constructor(private readonly habit: Habit) {
    this.rows = rowsOf(habit.rows);
  }

  readonly rewrite = (route: string, body: unknown): unknown => {
    const message = { body };
    const rows = this.rows.filter((row) => row.route === route);
    for (const row of rows) {
      for (const [holder, field] of placesAt(message, row.path)) {
        const isSpared = (row.places++ % 2 === 0) === this.habit.sparesFirst;
        if (isSpared && rows.some((other) => hides(row, other))) continue;
        if (isBusy(Reflect.get(holder, field))) continue;
        Reflect.set(holder, field, this.habit.instead(Reflect.get(holder, field)));
      }
    }
    return message.body;
  };

  /** Those that nothing sent had a place for. */
  get idleRows(): string[] {
    return this.rows.filter(({ places }) => places === 0).map(({ route, path }) => `${route} ${path.join('.')}`);
  }
}

/** A queue is missing only while nothing runs on it. */
const isBusy = (value: unknown) => Number(Reflect.get(Object(value), 'queueId')) > 0;

const hides = (outer: Row, inner: Row) =>
  outer.path.length < inner.path.length && outer.path.every((step, index) => step === inner.path[index]);
