export interface Row {
  measure: string;
  unit: 'ms' | 'MB' | 'KB';
  ours: number;
  reference?: number;
  /** The most that ours should be: in its unit, and as a multiple of the reference. */
  aim?: { most?: number; times?: number };
  note?: string;
}

export function quantile(values: readonly number[], share: number): number {
  return values.toSorted((a, b) => a - b)[Math.round((values.length - 1) * share)] ?? NaN;
}

export const median = (values: readonly number[]) => quantile(values, 0.5);

export const figure = (value: number) => value.toFixed(value < 10 ? 2 : value < 50 ? 1 : 0);

function cellsOf({ measure, unit, ours, reference, aim: { most, times } = {}, note = '' }: Row): string[] {
  const ratio = ours / (reference ?? NaN);
  const verdict = (aim: string, isMet: boolean) => (isMet ? aim : `${aim} MISSED`);
  const aims = [most && verdict(`${most} ${unit}`, ours <= most), times && verdict(`${times}×`, ratio <= times)];
  const beside = reference === undefined ? ['', ''] : [`${figure(reference)} ${unit}`, `${ratio.toFixed(2)}×`];
  return [measure, `${figure(ours)} ${unit}`, ...beside, aims.filter(Boolean).join(', '), note];
}

/** As Markdown, with the columns lined up. */
export function table(rows: readonly Row[]): string {
  const head = ['measure', 'ours', 'reference', 'ratio', 'aim', 'note'];
  const body = rows.map(cellsOf);
  const widths = head.map((title, column) =>
    Math.max(title.length, ...body.map((cells) => cells[column]?.length ?? 0)),
  );
  return [head, widths.map((width) => '-'.repeat(width)), ...body]
    .map((cells) => `| ${cells.map((cell, column) => cell.padEnd(widths[column] ?? 0)).join(' | ')} |`)
    .join('\n');
}
