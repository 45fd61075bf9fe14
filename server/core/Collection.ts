import type { Changes, Store } from './Store';

type Key = string | number;

const inNumericOrder = new Intl.Collator('en', { numeric: true }).compare;

/** One step's view of the records of a kind. What it hands out is changed in place and stored when the step ends. */
export class Collection<T> {
  private readonly touched = new Map<string, T | undefined>();
  private readonly prefix: string;

  constructor(
    private readonly store: Store,
    name: string,
    /** Makes a record of its text in the store. */
    private readonly revive: (text: string) => T,
  ) {
    this.prefix = `${name}/`;
  }

  get(key: Key): T | undefined {
    return this.load(this.prefix + key);
  }

  set(key: Key, record: T): T {
    this.touched.set(this.prefix + key, record);
    return record;
  }

  delete(key: Key): void {
    this.touched.set(this.prefix + key, undefined);
  }

  /** The keys that begin with `prefix`; numbers within them count by their value. */
  keys(prefix = ''): string[] {
    const start = this.prefix + prefix;
    const keys = new Set(this.store.keys(start));
    for (const [key, record] of this.touched) {
      if (record === undefined) keys.delete(key);
      else if (key.startsWith(start)) keys.add(key);
    }
    return [...keys].map((key) => key.slice(this.prefix.length)).sort(inNumericOrder);
  }

  /** Every record, in the order of `keys`. */
  all(): T[] {
    return this.recordsOf(this.keys());
  }

  /** The records with the keys `owner/…`, in their order: of a log, the oldest first, from the latest `count` on. */
  under(owner: Key, count = Infinity): T[] {
    const keys = this.keys(`${owner}/`);
    return this.recordsOf(keys.slice(Math.max(0, keys.length - count)));
  }

  /** Adds to the owner's log, which keeps its latest `cap` entries. */
  append(owner: Key, entry: T, cap: number): T {
    const prefix = `${owner}/`;
    const keys = this.keys(prefix);
    const last = Number(keys.at(-1)?.slice(prefix.length) ?? 0);
    for (const key of keys.slice(0, Math.max(0, keys.length + 1 - cap))) this.delete(key);
    return this.set(prefix + (last + 1), entry);
  }

  /** The record with the lowest key when the step began. */
  first(): T | undefined {
    const [key] = this.store.keys(this.prefix, 1);
    return key === undefined ? undefined : this.load(key);
  }

  collectChanges(changes: Changes): void {
    for (const [key, record] of this.touched) {
      const text = JSON.stringify(record);
      if (text !== this.store.read(key)) changes.set(key, text);
    }
  }

  private recordsOf(keys: readonly string[]): T[] {
    return keys.map((key) => this.get(key)).filter((record) => record !== undefined);
  }

  private load(key: string): T | undefined {
    if (!this.touched.has(key)) {
      const text = this.store.read(key);
      this.touched.set(key, text === undefined ? undefined : this.revive(text));
    }
    return this.touched.get(key);
  }
}
