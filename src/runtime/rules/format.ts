export type TextValue = string | number | boolean;

/** The values of a text's placeholders as one list ("{0}") or one record ("{name}"). */
export type TextValues = readonly TextValue[] | Readonly<Record<string, TextValue>>;

export type FormatArgs = readonly TextValue[] | [values: TextValues | null | undefined];

/** Replaces each placeholder that `valueOf` knows, in one pass: a value that looks like a placeholder stays. */
export function fillPlaceholders(text: string, valueOf: (name: string) => string | undefined): string {
  return text.replace(/\{([^{}]+)\}/g, (placeholder, name: string) => valueOf(name) ?? placeholder);
}

/** Fills "{0}", "{1}" … or, from a single record, "{name}". It never escapes; a placeholder without a value stays. */
export function format(text: string, ...values: FormatArgs): string {
  const [first] = values;
  const byName = new Map<string, unknown>(Object.entries(typeof first === 'object' ? (first ?? {}) : values));
  return fillPlaceholders(text, (name) => byName.get(name)?.toString());
}
