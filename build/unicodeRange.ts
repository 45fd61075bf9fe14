/** The code points of a CSS `unicode-range` such as "U+20-7e,U+4e00". */
export function parseRange(range: string): number[] {
  return range.split(',').flatMap((part) => {
    // A single point such as "U+4e00" has no second half, so last falls back to first and the
    // range holds one point.
    const [first = 0, last = first] = part
      .trim()
      .slice('U+'.length)
      .split('-')
      .map((hex) => parseInt(hex, 16));
    return Array.from({ length: last - first + 1 }, (_, index) => first + index);
  });
}

/**
 * Sorts by number and merges neighbours into runs, so 0x4e00, 0x21 and 0x20 come out as
 * "U+20-21,U+4e00".
 */
export function formatRange(codePoints: Iterable<number>): string {
  const runs: [first: number, last: number][] = [];
  for (const point of [...codePoints].sort((a, b) => a - b)) {
    const run = runs.at(-1);
    if (run?.[1] === point - 1) run[1] = point;
    else runs.push([point, point]);
  }
  return runs.map(([first, last]) => `U+${first.toString(16)}${last > first ? `-${last.toString(16)}` : ''}`).join(',');
}
