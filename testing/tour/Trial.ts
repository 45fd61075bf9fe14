import { expect, onTestFinished } from 'vitest';
import { firstLineOf, Lookout } from '@testing/Lookout';
import { TestClient } from '@testing/TestClient';
import { standingClock, TestServer } from '@testing/TestServer';
import { HeadlessTraveller } from './HeadlessTraveller';
import { VETERAN, VETERANS_ROADS } from './roads';
import { stopsOf, Tour, type Stop } from './Tour';

/** `TOUR=all npx vitest run testing/tour` tries every stop, and not only some. */
const EVERY = process.env.TOUR === 'all' ? 1 : 3;

/** Tries something at a stop, and notes what goes wrong. Whoever comes back along `trail` by himself says so. */
type Attempt = (trial: Trial, stop: Stop, trail: readonly Stop[]) => Promise<'left' | void>;

/** Takes a veteran round, and tries the same at many stops. */
export class Trial {
  /** What goes wrong at the stop where he is. */
  lookout: Lookout;
  readonly traveller: HeadlessTraveller;
  readonly tour: Tour;
  private readonly faults = new Map<string, readonly string[]>();

  private constructor(
    readonly client: TestClient,
    readonly uid: number,
    attempt: Attempt,
  ) {
    const chosen = stopsOf(Object.values(VETERANS_ROADS).flat()).filter((_, index) => index % EVERY === 0);
    this.lookout = new Lookout(client);
    this.traveller = new HeadlessTraveller(client);
    this.tour = new Tour(
      this.traveller,
      async (stop, trail) => {
        if (!chosen.includes(stop)) return;
        this.lookout = new Lookout(client);
        const outcome = await attempt(this, stop, trail);
        this.lookout.lookAround();
        this.faults.set(stop.name, this.lookout.findings);
        return outcome;
      },
      ({ name }, error) =>
        this.faults.set(name, [...(this.faults.get(name) ?? this.lookout.findings), firstLineOf(error)]),
    );
  }

  static async run(attempt: Attempt): Promise<Trial> {
    const server = await TestServer.start({ realTime: standingClock });
    onTestFinished(() => server.dispose());
    const { client, player } = await TestClient.enter({ ...VETERAN, server });
    const trial = new Trial(client, player.uid, attempt);
    await trial.traveller.see('StarshipPanel');
    for (const stops of Object.values(VETERANS_ROADS)) await trial.tour.visit(stops);
    return trial;
  }

  expectNoFaults(): void {
    expect(Object.fromEntries([...this.faults].filter(([, findings]) => findings.length > 0))).toEqual({});
  }
}
