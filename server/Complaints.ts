const MOST_A_MINUTE = 20;

/** Each complaint is printed once a minute, and few in all: nobody can scroll the phone codes off the console. */
export class Complaints {
  private readonly printed = new Set<string>();
  private minute = 0;

  constructor(
    private readonly print: (line: string) => void,
    private readonly realTime: () => number,
  ) {}

  add(line: string): void {
    const minute = Math.floor(this.realTime() / 60_000);
    if (minute !== this.minute) this.printed.clear();
    this.minute = minute;
    if (this.printed.size >= MOST_A_MINUTE || this.printed.has(line)) return;
    this.printed.add(line);
    this.print(line);
  }
}
