import { vi } from 'vitest';
import { shownTexts } from './screen';
import type { TestClient } from './TestClient';

/** Values that nobody formatted. */
const SLIPS = /undefined|NaN|\[object|Infinity/;
/** An exception's own words. */
const EXCEPTION = /[A-Za-z]*Error\b|Cannot read|is not (a function|iterable)/;

/** Notes what no player should ever meet: errors on either side, and words that were not meant for him. */
export class Lookout {
  /** Each once, with where it was. */
  readonly findings: string[] = [];
  private readonly errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  private readonly heard: { tips: number; lines: number };

  constructor(
    private readonly client: TestClient,
    private readonly where = () => '',
  ) {
    client.traffic.onFailure = (error) => this.note(describe(error));
    this.heard = { tips: client.tips.length, lines: client.server.logged.length };
  }

  /** What the work fails on is a finding. */
  async during(work: () => Promise<unknown>): Promise<void> {
    await work().catch((error: unknown) => this.note(describe(error)));
    this.lookAround();
  }

  lookAround(): void {
    const { heard } = this;
    const { tips, server } = this.client;
    for (const call of this.errors.mock.calls.splice(0)) this.note(call.map(describe).join(' '));
    for (const line of server.logged.slice(heard.lines)) if (/ failed: | does not fit/.test(line)) this.note(line);
    for (const tip of tips.slice(heard.tips)) if (EXCEPTION.test(tip)) this.note(`A tip says "${tip}"`);
    for (const text of shownTexts()) if (SLIPS.test(text)) this.note(`It reads "${text}"`);
    Object.assign(heard, { tips: tips.length, lines: server.logged.length });
  }

  note(what: string): void {
    if (!this.findings.some((finding) => finding.startsWith(what)))
      this.findings.push(`${what}\n  ${this.where()}`.trimEnd());
  }
}

const describe = (error: unknown): string => (error instanceof Error ? (error.stack ?? error.message) : String(error));

/** Without the stack and the screen's words. */
export const firstLineOf = (error: unknown): string => String(error).split('\n')[0] ?? '';
