import { expect, it, onTestFinished } from 'vitest';
import { lookAround } from '@/engine/headless';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { Dice } from '@/runtime/rules/Dice';
import { HOUR } from '@/runtime/rules/time';
import { connect, onRoute } from '@/runtime/wiring';
import { drawFrom, type Draw } from '@testing/Draw';
import { TestClient } from '@testing/TestClient';
import { standingClock, TestServer } from '@testing/TestServer';
import type { MirrorFeature } from './MirrorFeature';

/** A round takes every step once. Further rounds follow while some request has only been refused. */
const ROUNDS = { least: 6, most: 40 };
const RECONNECTS_PER_ROUND = 2;
/** Every feature's steps are in one test, so it takes far longer than any other. */
const PATIENCE_MS = 300_000;

const features = Object.values(import.meta.glob<MirrorFeature>('./features/*.ts', { eager: true, import: 'default' }));
export const requests = features.flatMap((feature) => Object.entries(feature.requests));
export const happenings = features.flatMap((feature) => Object.entries(feature.happenings));

export function compare(client: TestClient, uid: number, when: string): void {
  const stored = client.server.withPlayer(uid, (ctx) => features.map((feature) => feature.stored(ctx)));
  const mirrored = features.map((feature) => feature.mirrored());
  expect(mirrored, when).toStrictEqual(stored);
}

type NamedStep = [name: string, run: () => unknown];

function stepsOf(client: TestClient, uid: number, draw: Draw): NamedStep[] {
  const { server } = client;
  const logins = client.record(CustomEvents.GetRoleData);
  const passTime = () => server.switches.turnClock(draw.int(1, 6 * HOUR) * 1000);
  const loseLink = () => {
    logins.length = 0;
    server.switches.dropLinks();
    for (let i = 0; i < 3; i++) server.withPlayer(uid, (ctx) => draw.pick(happenings)[1](ctx, draw));
    passTime();
    return client.until(() => logins.length, 'the client to come back by itself');
  };
  return [
    ...requests.map(([name, send]): NamedStep => [name, () => send(draw)]),
    ...happenings.map(([name, work]): NamedStep => [name, () => server.withPlayer(uid, (ctx) => work(ctx, draw))]),
    ...Array.from({ length: RECONNECTS_PER_ROUND }, (): NamedStep => ['a lost link', loseLink]),
    ['time passes', passTime],
  ];
}

/** A test of its own file for each seed, so that they run side by side. */
export const testInOrderOf = (seed: number): void =>
  it(
    `the models equal the server after every step, in the order of seed ${seed}`,
    { timeout: PATIENCE_MS },
    async () => {
      const dice = new Dice(seed);
      const random = () => dice.next();
      const draw = drawFrom(random);
      const server = await TestServer.start({ random, realTime: standingClock });
      onTestFinished(() => server.dispose());
      const { client, player } = await TestClient.enter({ server });
      const allSteps = stepsOf(client, player.uid, draw);
      const unseen = new Set(features.flatMap((feature) => feature.routes));
      onTestFinished(connect([...unseen].map((route) => onRoute(route, () => void unseen.delete(route)))));

      for (let round = 1; round <= (unseen.size > 0 ? ROUNDS.most : ROUNDS.least); round++) {
        const steps = [...allSteps];
        while (steps.length > 0) {
          const [name, run] = draw.pick(steps.splice(draw.int(0, steps.length - 1), 1));
          lookAround();
          await run();
          await client.settle();
          compare(client, player.uid, `round ${round}, after "${name}"`);
        }
      }
      expect([...unseen], 'routes that never came').toEqual([]);
      expect(server.logged.filter((line) => /failed|does not fit/.test(line))).toEqual([]);
    },
  );
