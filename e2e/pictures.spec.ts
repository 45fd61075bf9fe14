import sharp from 'sharp';
import type { InspectableCanvas } from '@/engine';
import { expect, test } from './support/test';

test('pictures come back whole after they were given up, and after a lost graphics context', async ({
  game,
  server,
}) => {
  await game.enter(server);
  const catalogue = async () => {
    await game.tap('BtnTroops');
    await game.tap('图鉴');
  };
  const cards = async (name: string) =>
    await sharp(await game.shot(name))
      .resize(48, 27)
      .raw()
      .toBuffer();
  const canvas = game.page.locator('canvas');
  await catalogue();
  const before = await cards('catalogue-before-loss');

  await game.tap(['ArmyPanel', 'BtnBack']);
  await game.see('图鉴');
  await game.tap(['ArmyPanel', 'BtnBack']);
  await canvas.evaluate(({ engine }: InspectableCanvas) => engine && (engine.pictureMemory.budget = 0));
  await game.tap('BtnBag');
  await game.tap(['BackpackPanel', 'BtnBack']);
  await catalogue();
  await game.settle();
  await canvas.evaluate(async (canvas: HTMLCanvasElement) => {
    const context = canvas.getContext('webgl2')?.getExtension('WEBGL_lose_context');
    const hear = (event: string) => new Promise((resolve) => canvas.addEventListener(event, resolve));
    context?.loseContext();
    await hear('webglcontextlost');
    setTimeout(() => context?.restoreContext());
    await hear('webglcontextrestored');
  });
  const after = await cards('catalogue-after-loss');
  expect(Math.max(...before.map((value, index) => Math.abs(value - (after[index] ?? 0))))).toBeLessThan(24);
});
