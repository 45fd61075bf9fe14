export const sumOf = <T>(items: readonly T[], valueOf: (item: T) => number): number =>
  items.reduce((sum, item) => sum + valueOf(item), 0);

/** 1, 2, … `last`. */
export const oneTo = (last: number): number[] => Array.from({ length: last }, (_, index) => index + 1);

/** Each choice is as likely as any other. `random` gives numbers from 0 up to 1. */
export function pickOne<T>(choices: readonly T[], random: () => number): T {
  const choice = choices[Math.floor(random() * choices.length)];
  if (choice === undefined) throw new RangeError('There is nothing to pick from');
  return choice;
}
