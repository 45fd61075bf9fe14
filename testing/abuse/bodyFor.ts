import type * as v from 'valibot';
import { oneTo } from '@/runtime/rules/lists';
import type { Draw } from '@testing/Draw';

/** What the kinds of schema that our routes use say of their parts. */
interface Parts {
  type: string;
  entries: Record<string, v.GenericSchema>;
  options: unknown[];
  items: v.GenericSchema[];
  item: v.GenericSchema;
  wrapped: v.GenericSchema;
  key: v.GenericSchema;
  value: v.GenericSchema;
  literal: unknown;
}

/** Gives a number or a word for the field of that name. */
interface Source {
  number(field: string): number;
  word(field: string): string;
}

const LONGEST_LIST = 4;

/** A body of the shape that the route takes. A range or a length may still be wrong. */
export function bodyFor(schema: v.GenericSchema, draw: Draw, source: Source): unknown {
  const makers = new Map<string, (parts: Parts, field: string) => unknown>([
    ['number', (_, field) => source.number(field)],
    ['string', (_, field) => source.word(field)],
    ['boolean', () => draw.pick([true, false])],
    ['enum', ({ options }) => draw.pick(options)],
    ['picklist', ({ options }) => draw.pick(options)],
    ['literal', ({ literal }) => literal],
    ['unknown', () => undefined],
    ['optional', ({ wrapped }, field) => (draw.int(0, 1) ? make(wrapped, field) : undefined)],
    ['union', ({ options }, field) => make(draw.pick(options), field)],
    ['tuple', ({ items }, field) => items.map((item) => make(item, field))],
    ['array', ({ item }, field) => oneTo(draw.int(0, LONGEST_LIST)).map(() => make(item, field))],
    ['record', ({ key, value }, field) => ({ [String(make(key, field))]: make(value, field) })],
    [
      'object',
      ({ entries }) => Object.fromEntries(Object.entries(entries).map(([name, part]) => [name, make(part, name)])),
    ],
  ]);
  function make(part: unknown, field: string): unknown {
    // Valibot's general type does not name the parts.
    const parts = part as Parts;
    const maker = makers.get(parts.type);
    if (!maker) throw new Error(`No value is known for a schema of type ${parts.type}`);
    return maker(parts, field);
  }
  return make(schema, '');
}
