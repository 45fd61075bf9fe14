export type TextValue = string | number | boolean;

/** The values of a text's placeholders as one list ("{0}") or one record ("{name}"). */
export type TextValues = readonly TextValue[] | Readonly<Record<string, TextValue>>;

export type FormatArgs = readonly TextValue[] | [values: TextValues | null | undefined];

/** Fills in one pass, so a value that looks like a placeholder stays; `write` turns each value into its text. */
export function fillPlaceholders(text: string, values: FormatArgs, write: (value: string) => string): string {
  const [first] = values;
  const byName = new Map<string, unknown>(Object.entries(typeof first === 'object' ? (first ?? {}) : values));
  return text.replace(/\{([^{}]+)\}/g, (placeholder, name: string) => {
    const value = byName.get(name)?.toString();
    return value === undefined ? placeholder : write(value);
  });
}

/** Fills "{0}", "{1}" … or, from a single record, "{name}". It never escapes; a placeholder without a value stays. */
export const format = (text: string, ...values: FormatArgs): string => fillPlaceholders(text, values, String);
