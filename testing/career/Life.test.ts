/*
 * Lives two simulated days on a test server and expects no idle minute in the long first visit, no
 * vain visit, as many opened functions as the config lists, and main plans beyond chapter 5.
 */
import { expect, it, onTestFinished } from 'vitest';
import { loadContent } from '@content/load';
import { Life } from './Life';

const { functionUnlockCfg } = await loadContent();

it('the first days always leave him something to do, and open every function', async () => {
  const life = await Life.begin();
  onTestFinished(() => life.end());
  const days = [await life.liveDay(), await life.liveDay()];
  expect(life.idleMinutes).toBe(0);
  expect(days.map(({ vainVisits }) => vainVisits)).toEqual([0, 0]);
  expect(days.flatMap(({ opened }) => opened)).toHaveLength(Object.keys(functionUnlockCfg).length);
  expect(days.at(-1)?.plan).toBeGreaterThan(5);
}, 60_000);
