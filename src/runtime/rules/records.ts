/** Gives `target` exactly the fields of `source`. It stays the same object, so all its holders see the change. */
export function ResetObjAll<T extends object>(target: T, source: T): T {
  for (const field of Object.keys(target)) {
    if (!Object.hasOwn(source, field)) Reflect.deleteProperty(target, field);
  }
  return Object.assign(target, source);
}

/** Files a server's record under its key. One that is there already stays the same object and takes the new fields. */
export function storeRecord<K extends PropertyKey, T extends object>(
  records: Partial<Record<K, T>>,
  key: NoInfer<K>,
  record: NoInfer<T>,
): void {
  const stored = records[key];
  records[key] = stored ? ResetObjAll(stored, record) : record;
}

/** `storeRecord` for each entry of `changed`; the other records stay. */
export function storeRecords<T extends object>(
  records: Partial<Record<string, T>>,
  changed: Partial<Record<string, T>>,
): void {
  for (const [key, record] of Object.entries(changed)) if (record) storeRecord(records, key, record);
}

export function groupBy<T, K>(items: Iterable<T>, keyOf: (item: T) => K): Map<K, T[]> {
  const groups = new Map<K, T[]>();
  for (const item of items) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}

/** Read-only all the way down. */
export type Frozen<T> = T extends string | number | boolean ? T : { readonly [K in keyof T]: Frozen<T[K]> };

export function deepFreeze(value: unknown): void {
  if (typeof value !== 'object' || value === null || Object.isFrozen(value)) return;
  Object.values(Object.freeze(value)).forEach(deepFreeze);
}

export function removeFirst<T>(list: T[], matches: (item: T) => boolean): void {
  const index = list.findIndex(matches);
  if (index >= 0) list.splice(index, 1);
}

/** A row that the tables promise: its absence is a fault of the content, not of a request. */
export function required<Row>(row: Row | undefined, what: string): Row {
  if (row === undefined) throw new Error(`There is no ${what}`);
  return row;
}

/** A map in which any key may be missing. */
export type Some<Key extends number, Value> = Partial<Record<Key, Value>>;
