import sharp from 'sharp';
import type { InspectableCanvas } from '@/engine';
import { expect, test } from './support/test';

/** Out of 255, in a picture so coarse that the lights which run around the cards hardly count. */
const LOOKS_ALIKE = 24;

// In idle moments too, pictures go to the graphics card.
test.use({ thorough: true });

test('pictures come back whole after they were given up, and after a lost graphics context', async ({
  game,
  server,
}) => {
  const canvas = game.page.locator('canvas');
  const pixels = async (name: string, width: number) =>
    sharp(await game.shot(name))
      .resize(width)
      .greyscale()
      .raw()
      .toBuffer();
  const difference = (a: Buffer, b: Buffer) => Math.max(...a.map((value, index) => Math.abs(value - (b[index] ?? 0))));
  const openCatalogue = async () => {
    await game.tap('BtnTroops');
    await game.tap('图鉴');
  };
  await game.enter(server);
  await openCatalogue();
  const first = await pixels('pictures-first', 16);

  await game.tap(['ArmyPanel', 'BtnBack']);
  await game.see('布阵');
  await game.tap(['ArmyPanel', 'BtnBack']);
  await canvas.evaluate(({ engine }: InspectableCanvas) => engine && (engine.pictureMemory.budget = 0));
  await game.tap('BtnBag');
  await game.tap(['BackpackPanel', 'BtnBack']);
  await openCatalogue();
  expect(difference(first, await pixels('pictures-given-up', 16))).toBeLessThan(LOOKS_ALIKE);

  await canvas.evaluate(({ engine }: InspectableCanvas) => engine && (engine.director.paused = true));
  const beforeLoss = await pixels('pictures-before-loss', 96);
  await canvas.evaluate(async (canvas: HTMLCanvasElement) => {
    const context = canvas.getContext('webgl2')?.getExtension('WEBGL_lose_context');
    const hear = (event: string) => new Promise((resolve) => canvas.addEventListener(event, resolve));
    context?.loseContext();
    await hear('webglcontextlost');
    setTimeout(() => context?.restoreContext());
    await hear('webglcontextrestored');
  });
  expect(difference(beforeLoss, await pixels('pictures-after-loss', 96))).toBe(0);
});

test('a phone that knows only WebGL 1 shows pictures too', async ({ game }) => {
  await game.page.addInitScript(() => {
    const { prototype } = HTMLCanvasElement;
    prototype.getContext = new Proxy(prototype.getContext, {
      apply: (getContext, canvas, [kind, options]) =>
        kind === 'webgl2' ? null : Reflect.apply(getContext, canvas, [kind, options]),
    });
  });
  await game.start();
  await game.see('NoticePanel');
  // Whatever cannot be sent to the graphics card fails the test.
  await game.shot('pictures-webgl1');
});
