/** Gives `target` exactly the fields of `source`. It stays the same object, so all its holders see the change. */
export function ResetObjAll<T extends object>(target: T, source: T): T {
  for (const field of Object.keys(target)) {
    if (!Object.hasOwn(source, field)) Reflect.deleteProperty(target, field);
  }
  return Object.assign(target, source);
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

export function deepFreeze(value: unknown): void {
  if (typeof value !== 'object' || value === null) return;
  Object.values(Object.freeze(value)).forEach(deepFreeze);
}
