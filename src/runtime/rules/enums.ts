interface EnumMember<Value> {
  name: string;
  value: Value;
}

type ValueOf<E> = Extract<E[keyof E], number>;

/** The members of a numeric enumeration by rising value, without the reverse entries that the language adds. */
export function enumMembers<E extends Record<string, string | number>>(enumeration: E): EnumMember<ValueOf<E>>[] {
  return Object.entries(enumeration)
    .filter((entry): entry is [string, ValueOf<E>] => typeof entry[1] === 'number')
    .map(([name, value]) => ({ name, value }))
    .sort((a, b) => a.value - b.value);
}

export const enumValues = <E extends Record<string, string | number>>(enumeration: E): ValueOf<E>[] =>
  enumMembers(enumeration).map((member) => member.value);
