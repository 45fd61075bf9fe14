/*
 * Writes one old record of each kind straight into the store and checks that reading it through
 * `step.records` gives the shape expected today, with the fields that were added since.
 */
import { expect, it, onTestFinished } from 'vitest';
import { firstRecords, recordsToday } from '@testing/fixtures/firstRecords';
import { TestServer } from '@testing/TestServer';

const NAMES = Object.keys(firstRecords) as (keyof typeof firstRecords)[];

it('whatever was stored before a field existed has it when it is read', async () => {
  const server = await TestServer.start();
  onTestFinished(() => server.dispose());
  const { store } = server.game.step((step) => step.world);
  // Commits plain JSON under `<name>/old`, so nothing fills in fields while writing.
  store.commit(new Map(NAMES.map((name) => [`${name}/old`, JSON.stringify(firstRecords[name])])));
  const read = server.game.step((step) => NAMES.map((name) => [name, step.records(name).get('old')]));
  expect(Object.fromEntries(read)).toEqual(recordsToday);
});
