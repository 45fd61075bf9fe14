const silent = () => {};

/** Speaks in the dev server and in tests; every build discards it. */
export const log: Pick<Console, 'info' | 'warn' | 'error'> = import.meta.env.DEV
  ? console
  : { info: silent, warn: silent, error: silent };
