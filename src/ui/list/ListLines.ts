interface Spacing {
  front: number;
  space: number;
  perLine: number;
}

/** Where the lines of a list lie along its axis, as running sums. A line is as long as its first entry. */
export class ListLines {
  /** Where the last line ends. */
  end = 0;
  perLine = 1;
  private readonly starts: number[] = [];

  /** The entries before `from` must be as they were when last measured. */
  measure(entries: readonly { size: number }[], { front, space, perLine }: Spacing, from = 0): void {
    const kept = perLine === this.perLine ? Math.min(this.starts.length, Math.floor(from / perLine)) : 0;
    const sizeOf = (line: number) => entries[line * perLine]?.size ?? 0;
    this.perLine = perLine;
    this.starts.length = kept;
    this.end = kept > 0 ? this.startOf((kept - 1) * perLine) + sizeOf(kept - 1) : front;
    for (let line = kept; line * perLine < entries.length; line++) {
      const start = line > 0 ? this.end + space : front;
      this.starts.push(start);
      this.end = start + sizeOf(line);
    }
  }

  startOf(index: number): number {
    return this.starts[Math.floor(index / this.perLine)] ?? 0;
  }

  /** The first entry of the last line that starts at or before the offset. */
  indexAt(offset: number): number {
    let [low, high] = [0, this.starts.length - 1];
    while (low < high) {
      const middle = Math.ceil((low + high) / 2);
      if (this.startOf(middle * this.perLine) <= offset) low = middle;
      else high = middle - 1;
    }
    return low * this.perLine;
  }
}
