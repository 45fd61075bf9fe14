import { test } from './support/test';

test('the link page shows the link at work, and lives through a restart of the server', async ({ dev, server }) => {
  await dev.open('/dev/link');
  await dev.see(/Link: Connected\sServer time: \d{4}.*\sRound trip: [\d.]+ ms/);
  await server.stop();
  await dev.gone(/Link: Connected/);
  await server.start();
  await dev.see(/Link: Connected/);
});
