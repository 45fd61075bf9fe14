import type { Point } from '@/engine';

/** A row's pixel on the map. */
export const placeOf = ({ location: [x, y] }: { location: readonly [string, string] }): Point => ({
  x: Number(x),
  y: Number(y),
});
