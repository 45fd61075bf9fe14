import { WINDOWS } from './support/browser';
import { test } from './support/test';

for (const [shape, viewport] of Object.entries(WINDOWS)) {
  test.describe(shape, () => {
    test.use({ viewport });

    test('the kit page', async ({ dev }) => {
      await dev.open('/dev/kit');
      await dev.see(/\S/);
      await dev.shot(`kit-${shape}`);
    });
  });
}
