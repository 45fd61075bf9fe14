/** Where one figure stands around its unit's anchor. It is drawn over those of a lower `zIndex`. */
export interface SoldierPos {
  x: number;
  y: number;
  zIndex: number;
}

interface Formation {
  shadowScale: number;
  figures: readonly Readonly<SoldierPos>[];
}

const formation = (shadowScale: number, ...figures: [x: number, y: number, zIndex: number][]): Formation => ({
  shadowScale,
  figures: figures.map(([x, y, zIndex]) => ({ x, y, zIndex })),
});

/** By the number of figures, the `modelNum` of a soldier's row. */
// prettier-ignore
export const SoldierPosArray: Readonly<Record<number, Formation>> = {
  1: formation(1, [0, 0, 1]),
  2: formation(0.8, [31, 25, 1], [-36, -33, 2]),
  4: formation(0.54, [50, 38, 1], [33, -23, 3], [-31, 27, 2], [-48, -33, 4]),
  8: formation(0.4,
    [55, 46, 1], [53, 2, 4], [51, -43, 7], [3, 24, 3], [1, -24, 6], [-50, 46, 2], [-52, 2, 5], [-54, -43, 8]),
  13: formation(0.3,
    [63, 46, 1], [-58, 46, 2], [59, -43, 11], [-62, -43, 12], [61, 0, 6], [2, 46, 3], [-60, 0, 7], [-2, -43, 13],
    [31, 24, 4], [-26, 24, 5], [-26, -22, 9], [31, -22, 10], [0, 0, 18]),
};
