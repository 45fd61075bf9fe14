export const MINUTE = 60;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;
export const MINUTE_MS = MINUTE * 1000;
export const HOUR_MS = HOUR * 1000;

export const twoDigits = (number: number): string => (number < 10 ? `0${number}` : String(number));

/** Fills the first run of each letter with its number: bare for a single letter, in two digits for a longer run. */
function fillRuns(pattern: string, numbers: Record<string, number>): string {
  return Object.entries(numbers).reduce(
    (text, [letter, number]) =>
      text.replace(new RegExp(`${letter}+`), (run) => (run.length > 1 ? twoDigits(number) : String(number))),
    pattern,
  );
}

function splitDuration(seconds: number) {
  return {
    d: Math.trunc(seconds / DAY),
    h: Math.trunc((seconds % DAY) / HOUR),
    m: Math.trunc((seconds % HOUR) / MINUTE),
    s: Math.trunc(seconds % MINUTE),
  };
}

/** Fills a pattern such as "d天 hh:mm:ss". A unit that the pattern lacks is dropped. */
export function formatDuration(seconds: number, pattern: string): string {
  const { d, ...clock } = splitDuration(seconds);
  return fillRuns(pattern.replace(/d+/, String(d)), clock);
}

/** The largest unit alone: "1d", "3h", "59s". */
export function largestUnit(seconds: number): string {
  const parts = Object.entries(splitDuration(Math.max(0, seconds)));
  const [unit, count] = parts.find(([, part]) => part > 0) ?? ['s', 0];
  return `${count}${unit}`;
}

/** Fills a pattern such as "yy/MM/dd hh:mm" in local time; the year always has four digits. */
export function formatDate(date: Date, pattern: string): string {
  return fillRuns(pattern.replace(/y+/, String(date.getFullYear())), {
    M: date.getMonth() + 1,
    d: date.getDate(),
    h: date.getHours(),
    m: date.getMinutes(),
    s: date.getSeconds(),
    q: Math.floor(date.getMonth() / 3) + 1,
  }).replace('S', String(date.getMilliseconds()));
}
