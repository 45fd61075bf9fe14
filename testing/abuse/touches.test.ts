/*
 * Lets a `RestlessPlayer` loose on a logged-in client and expects him to come back without
 * findings. Server and player draw from the same seeded dice, so an extra draw by either one
 * shifts all that follow for both.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { Dice } from '@/runtime/rules/Dice';
import { drawFrom } from '@testing/Draw';
import { FakeShell } from '@testing/FakeShell';
import { TestClient } from '@testing/TestClient';
import { standingClock, TestServer } from '@testing/TestServer';
import { RestlessPlayer } from './RestlessPlayer';

/** `TOUCHES=10000 SEED=7 npx vitest run testing/abuse` plays longer. */
const { TOUCHES = '200', SEED = '1' } = process.env;

const PATIENCE_MS = 3_000_000;

it(
  'meets no error and no dead end, whatever is touched',
  async () => {
    const dice = new Dice(Number(SEED));
    const random = () => dice.next();
    vi.stubGlobal('nativeShell', new FakeShell());
    const server = await TestServer.start({ random, realTime: standingClock });
    onTestFinished(() => server.dispose());
    const { client } = await TestClient.enter({ server, commands: ['veteran'] });
    const player = new RestlessPlayer(client, drawFrom(random));
    for (let touch = 1; touch <= Number(TOUCHES); touch++) {
      await player.act();
      // With the usual 200 touches he has to find his way home twice, after 100 and after 200.
      if (touch % 100 === 0) await player.goHome();
    }
    expect(player.findings).toEqual([]);
  },
  PATIENCE_MS,
);
