import type { Browser } from '@playwright/test';

/** Times are in microseconds. `tts` and `tdur` count only while the processor works for the event's thread. */
interface TraceEvent {
  name: string;
  cat: string;
  ts: number;
  dur?: number;
  tts?: number;
  tdur?: number;
  args: { chrome_mojo_event_info?: { mojo_interface_tag?: string } };
}

const MARKS = 'blink.user_timing';
const CATEGORIES = ['-*', MARKS, 'mojom', 'gpu'];

/** The bench asks the page something. */
const isQuestion = ({ args }: TraceEvent) =>
  args.chrome_mojo_event_info?.mojo_interface_tag === 'blink.mojom.DevToolsSession';
const isWaitForCard = ({ name }: TraceEvent) => name.startsWith('CommandBufferProxyImpl::Wait');
const isCardsWork = ({ name }: TraceEvent) => name === 'WebGL';

const workOf = (events: readonly TraceEvent[], from: number, to: number) =>
  events.reduce((sum, { ts, dur = 0, tdur = 0 }) => {
    const overlap = Math.min(to, ts + dur) - Math.max(from, ts);
    return sum + Math.max(0, Math.min(overlap, tdur));
  }, 0);

/** What the page's main thread did between the marks of `markFrames`. */
export class MainThread {
  private readonly marks: readonly TraceEvent[];
  private readonly questions: readonly TraceEvent[];
  private readonly waits: readonly TraceEvent[];
  private readonly cardsWork: readonly TraceEvent[];

  private constructor(events: readonly TraceEvent[]) {
    this.marks = events.filter(({ cat }) => cat === MARKS).toSorted((a, b) => a.ts - b.ts);
    this.questions = events.filter(isQuestion);
    this.waits = events.filter(isWaitForCard);
    this.cardsWork = events.filter(isCardsWork);
  }

  static async watch(browser: Browser, act: () => Promise<unknown>): Promise<MainThread> {
    await browser.startTracing(undefined, { categories: CATEGORIES });
    let trace: Buffer;
    try {
      await act();
    } finally {
      trace = await browser.stopTracing();
    }
    return new MainThread(JSON.parse(String(trace)).traceEvents);
  }

  /** What the dearest frame cost, with all that was done since the one before it. */
  get longestFrame(): number {
    const frames = this.marks.filter(({ name }) => name === 'frame');
    return Math.max(...frames.slice(1).map((frame, index) => this.workBetween(frames[index], frame)));
  }

  /** By the panel, what each of its openings cost from the touch to the end of the first frame that showed it. */
  get openings(): Record<string, number[]> {
    const openings: Record<string, number[]> = {};
    let touch: TraceEvent | undefined;
    for (const mark of this.marks) {
      if (mark.name === 'touch') touch = mark;
      else if (mark.name !== 'frame') (openings[mark.name] ??= []).push(this.workBetween(touch, mark));
    }
    return openings;
  }

  /** In milliseconds: its own work, and that of the graphics card while it could only wait for it. */
  private workBetween(from: TraceEvent | undefined, to: TraceEvent): number {
    const [start, end] = [from?.ts ?? NaN, to.ts];
    const own = (to.tts ?? NaN) - (from?.tts ?? NaN) - workOf(this.questions, start, end);
    const waits = this.waits.filter(({ ts }) => ts > start && ts < end);
    return waits.reduce((sum, { ts, dur = 0 }) => sum + workOf(this.cardsWork, ts, ts + dur), own) / 1000;
  }
}
