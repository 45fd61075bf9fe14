const GROWING = ['string', 'array', 'record'];

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;
const typeOf = (part: object) => String(Reflect.get(part, 'type'));

/** A rule such as `maxLength`, at any depth of its pipe. */
function hasEnd(schema: object): boolean {
  const parts: unknown = Reflect.get(schema, 'pipe');
  return Array.isArray(parts) && parts.some((part) => typeOf(part).startsWith('max_') || hasEnd(part));
}

/** Where in a body a text, a list or a map may have any length. A map with listed keys ends by itself. */
export function endlessParts(schema: unknown, path = ''): string[] {
  if (!isObject(schema)) return [];
  const listedKeys = typeOf(Reflect.get(schema, 'key') ?? {}) === 'picklist';
  const own = GROWING.includes(typeOf(schema)) && !hasEnd(schema) && !listedKeys ? [path] : [];
  const parts = Object.entries(schema).filter(([name]) => !['pipe', '~standard'].includes(name));
  return [...own, ...parts.flatMap(([name, part]) => endlessParts(part, `${path}.${name}`))];
}
