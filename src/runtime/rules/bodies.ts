// A server may leave out what it has nothing to say about. The types in `messages.ts` tell which fields; the model that
// takes a body over fills them in once, so that no screen has to ask: `{ queueInfo: idle, ...sent }`. A row for each in
// `testing/lean/areas/` lets a veteran play without them.

/** `T` as it comes from a server, which may leave out the fields `K`. */
export type Sent<T, K extends keyof T> = Omit<T, K> & Partial<Pick<T, K>>;

/** A list, or a map whose keys say nothing that its values don't. */
export type Collection<T> = readonly T[] | Readonly<Partial<Record<string, T>>>;

/** Without its empty places. */
export function listOf<T>(collection: Collection<T | null | undefined> | undefined): T[] {
  return Object.values<T | null | undefined>(collection ?? {}).filter((item) => item !== undefined && item !== null);
}

/** The same map, with each of its records made whole. */
export const mapOf = <T, Whole>(
  records: Readonly<Record<number, T>>,
  whole: (sent: T) => Whole,
): Record<number, Whole> => Object.fromEntries(Object.entries(records).map(([key, record]) => [key, whole(record)]));

/** Takes the fields that are `null` out of all records, so that there is one way of being absent. Lists keep theirs. */
export function withoutNulls<Body>(body: Body): Body {
  if (typeof body !== 'object' || body === null) return body;
  const isList = Array.isArray(body);
  for (const [field, value] of Object.entries(body)) {
    if (value === null && !isList) Reflect.deleteProperty(body, field);
    else withoutNulls(value);
  }
  return body;
}
