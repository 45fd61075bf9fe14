/*
 * Plays a veteran's session through a `LeanServer` that rewrites what the real test server sends.
 * Login and reconnection come first, then a tour of the screens, then rounds of happenings,
 * requests and errands. A `Lookout` gathers findings under the name of the current step, and the
 * test fails on any finding or on a row that never met a value.
 */
import { expect, it, onTestFinished } from 'vitest';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { Dice } from '@/runtime/rules/Dice';
import { HOUR } from '@/runtime/rules/time';
import { drawFrom } from '@testing/Draw';
import { firstLineOf, Lookout } from '@testing/Lookout';
import { happenings, requests } from '@testing/mirror/mirror';
import { TestClient } from '@testing/TestClient';
import { standingClock, TestServer } from '@testing/TestServer';
import { HeadlessTraveller } from '@testing/tour/HeadlessTraveller';
import { VETERAN, VETERANS_ROADS } from '@testing/tour/roads';
import { Tour } from '@testing/tour/Tour';
import { errands, HABITS, LeanServer } from './LeanServer';

/** Every step of `testing/mirror` is taken once, and again while a row has had nothing to change. */
const MOST_ROUNDS = 20;

/** They are opened by what may be missing. */
const OPTIONAL_STOPS = ['InteractivePanel', 'ShareMessagePanel'];

/** A test of its own file for each habit, so that they run side by side. */
export const testServerThat = (habit: keyof typeof HABITS): void =>
  it(`a veteran notices nothing of a server that ${habit}`, { timeout: 300_000 }, async () => {
    // Server and test draws share one seeded dice, so a run repeats itself. An extra draw anywhere
    // shifts all the later ones.
    const dice = new Dice(1);
    const random = () => dice.next();
    const draw = drawFrom(random);
    const server = await TestServer.start({ random, realTime: standingClock });
    onTestFinished(() => server.dispose());
    // A new instance for each test, since its rows count the places they have met.
    const lean = new LeanServer(HABITS[habit]);
    const client = await TestClient.create({ server, rewrite: lean.rewrite });
    let place = '';
    const lookout = new Lookout(client, () => place);
    // The name is set before the work starts, and the client settles inside the watch, so that
    // late trouble is still noted under the step that caused it.
    const during = (what: string, work: () => unknown) => {
      place = what;
      return lookout.during(async () => {
        await work();
        await client.settle();
      });
    };

    const { uid } = await client.remember(VETERAN);
    await client.restart();
    await during('the login', () => client.logIn());
    // Recording starts after the first login, so any entry means that the client has come back.
    const logins = client.record(CustomEvents.GetRoleData);
    await during('the way back after a lost link', () => {
      server.switches.dropLinks();
      return client.until(() => logins.length, 'the client to come back by itself');
    });
    // What the login has left broken would be found again at every stop.
    expect(lookout.findings).toEqual([]);

    // An arrival needs no work of its own: the empty step only lets the client settle under the
    // lookout.
    const tour = new Tour(
      new HeadlessTraveller(client),
      ({ name }) => during(name, () => {}),
      ({ name }, error) => {
        // A stop out of reach is noted rather than thrown, so the tour goes on and the test fails
        // later with all findings together.
        if (!OPTIONAL_STOPS.includes(name)) lookout.note(`${name} is out of reach. ${firstLineOf(error)}`);
      },
    );
    for (const stops of Object.values(VETERANS_ROADS)) await tour.visit(stops);

    // The first round runs even when no row is idle. Later ones serve idle rows alone: if one is
    // still idle after round 3, round 4 follows, up to the twentieth.
    for (let round = 1; round === 1 || (round <= MOST_ROUNDS && lean.idleRows.length > 0); round++) {
      for (const [name, work] of happenings)
        await during(`"${name}"`, () => server.withPlayer(uid, (ctx) => work(ctx, draw)));
      for (const [name, send] of requests) await during(`"${name}"`, () => send(draw));
      for (const [name, work] of errands) await during(`"${name}"`, () => work(client, uid));
      // Six hours a round, so twenty rounds span 120 hours and timed changes get a chance to
      // happen.
      await during('the passing of time', () => server.switches.turnClock(6 * HOUR * 1000));
    }
    // Findings are checked before idle rows, so a broken client is reported first.
    expect(lookout.findings).toEqual([]);
    expect(lean.idleRows, 'rows that fit nothing that was sent').toEqual([]);
  });
