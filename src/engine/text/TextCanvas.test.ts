import { expect, test } from 'vitest';
import { startHeadless } from '../headless';
import { TextCanvas } from './TextCanvas';

function painted(width: number, height = 30): TextCanvas {
  const canvas = new TextCanvas();
  canvas.paint(width, height, 1, () => {});
  return canvas;
}

test('a canvas passes to one text at a time, and the spare ones do not pile up', () => {
  startHeadless();
  const first = painted(100);
  const { texture } = first.sprite;
  first.free();
  first.free();
  expect([painted(110), painted(110)].map(({ sprite }) => sprite.texture === texture)).toEqual([true, false]);

  const pages = Array.from({ length: 20 }, () => painted(600, 600));
  const textures = pages.map(({ sprite }) => sprite.texture);
  for (const page of pages) page.free();
  expect(textures.filter(({ destroyed }) => !destroyed).length).toBeLessThan(4);
});
