/*
 * Lives through a simulated career day by day and prints each day's report as a table row as soon
 * as it is done.
 */
import { Life, type DayReport } from '@testing/career/Life';

/**
 * A cell that is a list is joined with commas: 1, [2, 3] and 4 give `| 1 | 2, 3 | 4 |`.
 */
const line = (cells: readonly unknown[]) => `| ${cells.map((cell) => [cell].flat().join(', ')).join(' | ')} |`;

/** Plays a commander's life and prints it by day, as Markdown. */
export async function printLife(days: number): Promise<void> {
  const life = await Life.begin();
  for (let day = 1; day <= days; day++) {
    const report: DayReport = await life.liveDay();
    if (day === 1) console.log(`${line(Object.keys(report))}\n${line(Object.keys(report).map(() => '---'))}`);
    console.log(line(Object.values(report)));
  }
  console.log(`\nMinutes of the first hour with nothing to start or win: ${life.idleMinutes}`);
  await life.end();
}
