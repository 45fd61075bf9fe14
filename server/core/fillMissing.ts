const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Gives `stored` a copy of each field that it lacks, at every depth. A list counts as one value. */
export function fillMissing<T extends object>(stored: T, defaults: Partial<T>): void {
  for (const [field, first] of Object.entries(defaults)) {
    const held: unknown = Reflect.get(stored, field);
    if (held === undefined) Reflect.set(stored, field, structuredClone(first));
    else if (isRecord(held) && isRecord(first)) fillMissing(held, first);
  }
}
