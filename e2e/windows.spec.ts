import { WINDOWS } from './support/browser';
import { expect, test } from './support/test';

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

test.describe('at a desk', () => {
  test.use({ hasTouch: false, isMobile: false, viewport: { width: 960, height: 1200 } });

  test('a window that is made smaller while somebody types shows the whole game', async ({ dev }) => {
    const { page } = dev;
    await dev.open('/dev/kit');
    await dev.settle();
    const { x, y } = await dev.see('NameInput');
    await page.mouse.click(x, y);
    await expect(page.locator('input')).toBeFocused();
    const { width, height } = WINDOWS['16x9'];
    await page.setViewportSize({ width, height });
    const canvas = page.locator('canvas');
    await expect(canvas).toHaveJSProperty('clientWidth', width);
    await expect(canvas).toHaveJSProperty('clientHeight', height);
  });
});
