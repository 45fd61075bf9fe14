import { expect, it, onTestFinished } from 'vitest';
import { Life } from './Life';

it('the first days always leave him something to do, and open every function', async () => {
  const life = await Life.begin();
  onTestFinished(() => life.end());
  const days = [await life.liveDay(), await life.liveDay()];
  expect(life.idleMinutes).toBe(0);
  expect(days.map(({ vainVisits }) => vainVisits)).toEqual([0, 0]);
  expect(life.stillClosed()).toEqual([]);
  expect(days.at(-1)?.plan).toBeGreaterThan(5);
}, 60_000);
