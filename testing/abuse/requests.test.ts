/*
 * Sends every kind of unfit request from one player and watches what becomes of the server and of
 * another player. Bodies that a schema rejects must be refused and leave the store unchanged, no
 * schema may admit parts of unlimited length, and well-shaped bodies with odd contents must not
 * alter the other's belongings. The tests share one server and two players, who are set up once
 * before them.
 */
import * as v from 'valibot';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { RequestBody, RequestRoute } from '@/runtime/net/Messages';
import { Dice } from '@/runtime/rules/Dice';
import { oneTo } from '@/runtime/rules/lists';
import { GeneralError, Refusal } from '@server/core/Refusal';
import type { Payload } from '@server/core/registries';
import { legionOf } from '@server/features/legion/legions';
import { drawFrom } from '@testing/Draw';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { bodyFor } from './bodyFor';
import { endlessParts } from './endlessParts';

const ROUNDS = 4;
const ODD_NUMBERS = [0, -1, 0.5, 1e15, Number.MAX_SAFE_INTEGER, Number.MIN_SAFE_INTEGER];
const SMALL_IDS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 101, 102, 201, 1001];
const WORDS = ['', '长夜', 'ABC', '<b>x</b>', '{0}', '__proto__', 'a'.repeat(300), 'ﷺ'.repeat(1000)];

let server: TestServer;
let victim: TestPlayer;
let intruder: TestPlayer;

beforeAll(async () => {
  server = await TestServer.start({ realTime: standingClock });
  [victim, intruder] = [await TestPlayer.join(server), await TestPlayer.join(server)];
  server.command(victim.uid, 'veteran');
  const legionId = server.withPlayer(victim.uid, ({ player }) => player.basicInfo.legionId);
  // Both belong to one legion, so that requests about it reach the victim's own legion and not
  // merely a stranger's.
  server.command(intruder.uid, `legion join ${legionId}`, 'veteran');
  await intruder.reconnect();
});
afterAll(() => server.dispose());

const handlers = () => server.options.features.flatMap(({ routes = [] }) => routes);

/** Sends what the types would not allow. Gives the status: 0 for a success. */
const statusOf = (route: RequestRoute, body: unknown): Promise<number> =>
  intruder.request(route, ...([body] as Payload<RequestBody<RequestRoute>>)).then(
    () => 0,
    (error: unknown) => (error instanceof Refusal ? error.statusCode : Promise.reject(error)),
  );

/**
 * One line for each key with its content, so a comparison shows added, lost and changed entries
 * alike.
 */
const everythingStored = () =>
  server.game.step(({ world: { store } }) => store.keys('').map((key) => `${key} ${store.read(key)}`));

it('refuses a body of the wrong shape on every route, and changes nothing', async () => {
  const before = everythingStored();
  for (const { route, schema } of handlers()) {
    for (const body of [undefined, null, 7, 'x', [], { value: {} }, { value: '1' }, { value: null }]) {
      // A body that fits the schema of this route is passed over, since only a wrong shape must
      // give `BadRequest`.
      if (!v.is(schema, body)) expect(await statusOf(route, body), route).toBe(GeneralError.BadRequest);
    }
  }
  expect(everythingStored()).toEqual(before);
});

it('takes no text, list or map of any length', () => {
  expect(handlers().flatMap(({ route, schema }) => endlessParts(schema, route))).toEqual([]);
});

/** Every number of the value, under the name of its field. */
function gatherNumbers(value: unknown, found: Map<string, number[]>, field = ''): void {
  if (typeof value === 'number') found.set(field, [...(found.get(field) ?? []), value]);
  if (value === null || typeof value !== 'object') return;
  // Digits as a key, such as the index in a list, keep the name of the field around them: `{ ids:
  // [4, 9] }` puts 4 and 9 under `ids`.
  for (const [key, part] of Object.entries(value)) gatherNumbers(part, found, /^\d+$/.test(key) ? field : key);
}

it("leaves another commander's goods and his legion alone, whatever is asked, and never fails", async () => {
  const dice = new Dice(1);
  const draw = drawFrom(() => dice.next());
  const belongings = () =>
    server.withPlayer(victim.uid, ({ player, step }) => {
      const byTheIntrudersOwnWork = { exp: 0, work: 0, members: 0, formerUids: 0 };
      // Copied, so that the snapshot can't change along with the objects it was taken from. The
      // four fields set to 0 are left out of the comparison, as a fellow member may rightly move
      // them.
      return structuredClone({ player, legion: { ...legionOf(step, victim.uid), ...byTheIntrudersOwnWork } });
    });
  const known = new Map<string, number[]>();
  gatherNumbers(belongings(), known);
  const all = [...known.values()].flat();
  const source = {
    // Picks a pool first and then a number from it, so a long pool does not crowd out a short one.
    // The last pool holds the victim's own numbers for a field of that name, or all his numbers if
    // he has none.
    number: (field: string) => draw.pick(draw.pick([ODD_NUMBERS, SMALL_IDS, all, known.get(field) ?? all])),
    word: () => draw.pick(WORDS),
  };
  const requests = handlers().filter(({ route }) => !/login$/i.test(route));
  const before = belongings();
  for (const { route, schema } of oneTo(ROUNDS).flatMap(() => requests)) {
    const body = bodyFor(schema, draw, source);
    // Success and refusal are both accepted here. Any other error rejects and ends the test.
    await statusOf(route, body);
    // Compared after each request, so that a failure names the very route and body that caused it.
    expect(belongings(), `${route} ${JSON.stringify(body)}`).toEqual(before);
  }
  expect(server.logged.filter((line) => / failed: /.test(line))).toEqual([]);
});
