import type { Changes, Store } from './Store';

type Key = string | number;

/** One step's view of the records of a kind. What it hands out is changed in place and stored when the step ends. */
export class Collection<T> {
  private readonly touched = new Map<string, T | undefined>();
  private readonly prefix: string;

  constructor(
    private readonly store: Store,
    name: string,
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

  /** Every record, in the order of the keys read as text. */
  all(): T[] {
    const keys = new Set([...this.store.keys(this.prefix), ...this.touched.keys()]);
    return [...keys]
      .sort()
      .map((key) => this.load(key))
      .filter((record) => record !== undefined);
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

  private load(key: string): T | undefined {
    if (!this.touched.has(key)) {
      const text = this.store.read(key);
      this.touched.set(key, text === undefined ? undefined : JSON.parse(text));
    }
    return this.touched.get(key);
  }
}
