import { ValiError } from 'valibot';
import { GeneralError, Refusal } from './Refusal';
import type { DueEntry } from './registries';
import { Step, type World } from './Step';

const CLOCK_LEAD = 'clockLead';

/** Runs steps, one at a time and in the order of the server's clock. */
export class Game {
  /** How far the clock has been turned. It is stored, so that a restart never takes time back. */
  private lead: number;

  constructor(
    private readonly world: World,
    private readonly realTime: () => number,
    private readonly log: (line: string) => void,
  ) {
    this.lead = new Step(world, 0).records('counters').get(CLOCK_LEAD) ?? 0;
  }

  now(): number {
    return Math.floor(this.realTime() + this.lead);
  }

  turnClock(ms: number): void {
    if (!(ms >= 0)) throw new RangeError('The clock only turns forward');
    this.lead = this.step((step) => step.records('counters').set(CLOCK_LEAD, this.lead + ms));
    this.runDue();
  }

  /** Runs `work` after all that is due. When this returns, the step is on disk and its pushes are on their way. */
  step<Result>(work: (step: Step) => Result): Result {
    const now = this.now();
    this.runDue(now);
    return this.stepAt(now, work);
  }

  runDue(now = this.now()): void {
    for (let entry = this.nextDue(); entry && entry.at <= now; entry = this.nextDue()) this.runEntry(entry);
  }

  /** The status that answers a failed step. A failure that no rule intended is logged. */
  refusalFor(error: unknown, request: string): Refusal {
    if (error instanceof Refusal) return error;
    if (error instanceof ValiError) {
      // The error's own message would quote the value, which may be a password.
      this.log(`${request}: the body does not fit`);
      return new Refusal(GeneralError.BadRequest);
    }
    this.logFault(request, error);
    return new Refusal(GeneralError.ServerFault);
  }

  private stepAt<Result>(now: number, work: (step: Step) => Result): Result {
    const step = new Step(this.world, now);
    const result = work(step);
    step.commit();
    return result;
  }

  private nextDue(): DueEntry | undefined {
    return new Step(this.world, 0).records('dues').first();
  }

  private runEntry(entry: DueEntry): void {
    const { uid, at, kind, what } = entry;
    try {
      this.stepAt(at, (step) => {
        const ctx = step.player(uid);
        ctx.dropDue(entry);
        for (const { due = {} } of this.world.features) Reflect.get(due, kind)?.(ctx, what);
      });
    } catch (error) {
      this.logFault(`${kind} of player ${uid}`, error);
      // Left in place, it would hold up everybody's later entries. No feature runs here, so this cannot fail alike.
      const bare = new Step({ ...this.world, features: [] }, at);
      bare.player(uid).dropDue(entry);
      bare.commit();
    }
  }

  private logFault(task: string, error: unknown): void {
    this.log(`${task} failed: ${error instanceof Error ? error.stack : String(error)}`);
  }
}
