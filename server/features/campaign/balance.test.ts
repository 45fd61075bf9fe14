/*
 * Checks the campaign tables by playing each campaign through with simulated players. One test
 * compares the best possible line with random orders, where each battle is a walkover; the other
 * fights real battles with bot crews of the recommended level. Both rely on fixed seeds, so a
 * failure points to changed content or rules rather than to chance.
 */
import { afterAll, expect, it } from 'vitest';
import { actionsFor, MAX_STARS } from '@/campaign/rules/field';
import { Dice } from '@/runtime/rules/Dice';
import { oneTo, sumOf } from '@/runtime/rules/lists';
import { loadContent } from '@content/load';
import { botArmy, botCards } from '@server/features/people/bots';
import { battlesOf, bestLine, byTheBook, openField, playOut, walkover } from '@testing/features/campaign';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';

const tables = await loadContent();
const campaigns = Object.values(tables.campaignListCfg);
/**
 * One server and one player serve all the tests, which use them only to build crews.
 */
const server = await TestServer.start();
const { uid } = await TestPlayer.join(server);
afterAll(() => server.dispose());

/** The crews of a level and of the one before it, from poorly kept to well kept. */
const crewsAt = (level: number) =>
  server.withPlayer(uid, ({ step }) =>
    botCards(step)
      .filter((card) => card.level === level || card.level === level - 1)
      .map((card) => botArmy(step, card)),
  );

it.each(campaigns)('campaign $id gives five stars for its best line, and fewer for any order', (row) => {
  const blindStars = oneTo(8).map((seed) => {
    const dice = new Dice(seed);
    // Block ids start at 1, so thirteen weights cover ids up to 12 and the first goes unused.
    const order = oneTo(13).map(() => dice.next());
    return playOut(tables, openField(tables, row.id, seed), walkover, ({ id }) => order[id] ?? 0);
  });
  expect(actionsFor(row, MAX_STARS)).toBe(bestLine(tables, row.id));
  // Over eight runs the stars must add up to less than 36; a few lucky orders may still earn all
  // five.
  expect(sumOf(blindStars, (stars) => stars) / blindStars.length).toBeLessThan(4.5);
});

it.each(campaigns)('a middling crew of its recommended level wins campaign $id with three stars or more', (row) => {
  const stars = crewsAt(row.recommendationLevel).map((army, seed) =>
    playOut(tables, openField(tables, row.id, seed), battlesOf(tables, army, seed * 100), byTheBook(tables)),
  );
  // At least half of the crews must manage it. Without any crew this is 0 / 0, and the NaN fails
  // the test instead of passing it unnoticed.
  expect(stars.filter((earned) => earned >= 3).length / stars.length).toBeGreaterThanOrEqual(0.5);
});
