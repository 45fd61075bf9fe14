import { Signal } from './Signal';

type Same<A, B> = (<T>() => T extends A ? 1 : 2) extends <T>() => T extends B ? 1 : 2 ? true : false;

type IsWritable<T, K extends keyof T> = Same<Pick<T, K>, { -readonly [P in K]: T[P] }>;

type SettableKey<T, K extends keyof T> = K extends 'node'
  ? never
  : T[K] extends { emit: unknown; once: unknown }
    ? K
    : IsWritable<T, K> extends true
      ? K
      : never;

/** The members that a layout may set: everything writable, and a listener for each signal. */
export type Settable<T> = {
  [K in keyof T as SettableKey<T, K>]?: T[K] extends Signal<infer Args> ? (...args: Args) => void : T[K];
};

export function applyAttributes(target: object, attributes: object): void {
  for (const [key, value] of Object.entries(attributes)) {
    if (value === undefined) continue;
    const member: unknown = Reflect.get(target, key);
    if (member instanceof Signal) member.add(value);
    else Reflect.set(target, key, value);
  }
}
