/** Maps the share of the time to the share of the way. */
export type Easing = (share: number) => number;

export const ease = {
  linear: (t) => t,
  cubicIn: (t) => t ** 3,
  cubicOut: (t) => 1 - (1 - t) ** 3,
  sineInOut: (t) => (1 - Math.cos(Math.PI * t)) / 2,
} satisfies Record<string, Easing>;
