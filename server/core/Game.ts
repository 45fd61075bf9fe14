import { ValiError } from 'valibot';
import { DAY_MS } from '@/runtime/rules/calendar';
import type { PlayerStep } from './PlayerStep';
import { GeneralError, Refusal } from './Refusal';
import type { DueEntry } from './registries';
import { LATEST_TIME, Step, WORLD_UID, type World } from './Step';
import { DiskError } from './Store';

const CLOCK_LEAD = 'clockLead';
/** Entries that worlds of earlier releases still hold, and that nothing depends on any more. */
const OUTLIVED = ['botArrives', 'relicTeamWaitsNoLonger'];

type Effect = () => void;
type DueHandler = (owner: Step | PlayerStep, what: unknown) => void;

const handlersOf = ({ features }: World, { uid, kind }: DueEntry): DueHandler[] =>
  features.flatMap(({ due, world }) => Reflect.get((uid === WORLD_UID ? world?.due : due) ?? {}, kind) ?? []);

function runEntryIn(world: World, entry: DueEntry, horizon: number): readonly Effect[] {
  const step = new Step(world, entry.at, horizon);
  const owner = entry.uid === WORLD_UID ? step : step.player(entry.uid);
  owner.pass(entry);
  for (const handle of handlersOf(world, entry)) handle(owner, entry.what);
  return step.commit();
}

/** Runs steps, one at a time and in the order of the server's clock. */
export class Game {
  /** How far the console has turned the game's clock before the machine's. */
  private lead: number;
  /** The machine's time as last taken, which never goes back, and how long the process had run by then. */
  private time: number;
  private uptime = performance.now();
  /** What waits until the steps under way are on disk. */
  private effects?: Effect[];

  constructor(
    private readonly world: World,
    private readonly realTime: () => number,
    private readonly complain: (line: string) => void,
  ) {
    const counters = new Step(world, 0).records('counters');
    this.lead = counters.get(CLOCK_LEAD) ?? 0;
    this.time = (counters.get(LATEST_TIME) ?? 0) - this.lead;
    const first = new Step(world, this.now());
    first.sowWorld();
    first.commit();
  }

  /** While the machine's clock is behind, as after a power cut, the game goes on by what really passes. */
  now(): number {
    const time = this.realTime();
    const uptime = performance.now();
    this.time = time < this.time ? this.time + uptime - this.uptime : time;
    this.uptime = uptime;
    return Math.floor(this.time + this.lead);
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
    const step = new Step(this.world, now);
    const result = work(step);
    this.afterwards(...step.commit());
    return result;
  }

  /**
   * The steps within `work` go to disk together, and what follows from them happens after that. One by one, they would
   * each wait for the disk: a crowd's requests for seconds, and what fell due during a standstill for minutes.
   */
  together(work: () => void): void {
    if (this.effects) return work();
    const effects: Effect[] = (this.effects = []);
    try {
      this.world.store.batch(work);
    } finally {
      this.effects = undefined;
    }
    for (const effect of effects) effect();
  }

  /** Once all steps so far are on disk. */
  afterwards(...effects: readonly Effect[]): void {
    if (this.effects) this.effects.push(...effects);
    else for (const effect of effects) effect();
  }

  /** What falls due without anybody asking for anything. */
  tick(): void {
    try {
      this.runDue();
    } catch (error) {
      this.refusalFor(error, 'What is due');
    }
  }

  /** Each entry is a step of its own. */
  runDue(now = this.now()): void {
    const first = this.nextDue(now);
    if (!first) return;
    const days = Math.ceil((now - first.at) / DAY_MS);
    if (days > 1) this.complain(`Catching up on ${days} days. This can take a while, and begins anew if stopped.`);
    this.together(() => {
      for (let entry = this.nextDue(now); entry; entry = this.nextDue(now))
        this.afterwards(...this.runEntry(entry, now));
    });
  }

  /** The status that answers a failed step. A failure that no rule intended is logged. */
  refusalFor(error: unknown, request: string): Refusal {
    if (error instanceof Refusal) return error;
    if (error instanceof ValiError) {
      // The error's own message would quote the value, which may be a password.
      this.complain(`${request}: the body does not fit`);
      return new Refusal(GeneralError.BadRequest);
    }
    if (error instanceof DiskError) {
      this.complain(`Nothing can be stored until the disk has room again: ${error.message}`);
      return new Refusal(GeneralError.NotStored);
    }
    this.logFault(request, error);
    return new Refusal(GeneralError.ServerFault);
  }

  private nextDue(now: number): DueEntry | undefined {
    const entry = new Step(this.world, 0).records('dues').first();
    return entry && entry.at <= now ? entry : undefined;
  }

  private runEntry(entry: DueEntry, horizon: number): readonly Effect[] {
    const task = `${entry.kind} of ${entry.uid === WORLD_UID ? 'the world' : `player ${entry.uid}`}`;
    if (handlersOf(this.world, entry).length === 0 && !OUTLIVED.includes(entry.kind))
      this.complain(`${task} is lost: no feature handles it`);
    try {
      return runEntryIn(this.world, entry, horizon);
    } catch (error) {
      if (error instanceof DiskError) throw error;
      this.logFault(task, error);
      // Left in place, it would hold up everybody's later entries. No feature runs here, so this cannot fail alike.
      return runEntryIn({ ...this.world, features: [], completions: [] }, entry, horizon);
    }
  }

  private logFault(task: string, error: unknown): void {
    this.complain(`${task} failed: ${error instanceof Error ? error.stack : String(error)}`);
  }
}
