import { expect, test } from 'vitest';
import { startHeadless } from '../headless';
import { TextCanvas } from './TextCanvas';

type Box = readonly [width: number, height: number];

function painted(...boxes: Box[]): TextCanvas[] {
  const paintings = boxes.map(([width, height]) => ({ canvas: new TextCanvas(), width, height, paint() {} }));
  TextCanvas.paint(paintings, 1);
  return paintings.map(({ canvas }) => canvas);
}

const sourceOf = (text?: TextCanvas) => text?.sprite.texture.source;

test('a canvas passes on when the last of its texts has left, and the spare ones do not pile up', () => {
  startHeadless();
  const [first, second] = painted([100, 30], [80, 20]);
  const source = sourceOf(first);
  expect(sourceOf(second)).toBe(source);
  first?.free();
  first?.free();
  expect(sourceOf(painted([180, 30])[0])).not.toBe(source);
  second?.free();
  expect([sourceOf(painted([180, 30])[0]), sourceOf(painted([180, 30])[0])].map((other) => other === source)).toEqual([
    true,
    false,
  ]);

  const large = Array.from({ length: 20 }, () => painted([600, 600])).flat();
  const sources = large.map(sourceOf);
  for (const text of large) text.free();
  expect(sources.filter((each) => each && each.width > 1).length).toBeLessThan(4);
  // Something on the screen may still bind them.
  expect(sources.filter((each) => each?.destroyed)).toEqual([]);
});

test('no text lies on another or beyond the canvas, however many and large they are', () => {
  startHeadless();
  const boxes = Array.from({ length: 200 }, (_, n): Box => [20 + ((n * 37) % 300), 16 + (n % 9) * 8]);
  const texts = painted(...boxes, [900, 6000], [6000, 12], [4090, 12], [40, 12]);
  for (const [index, { sprite }] of texts.entries()) {
    const { frame, source } = sprite.texture;
    expect([frame.right <= source.width, frame.bottom <= source.height]).toEqual([true, true]);
    expect(Math.max(source.width, source.height)).toBeLessThanOrEqual(4096);
    const beside = texts.slice(index + 1).filter((other) => sourceOf(other) === source);
    expect(beside.filter((other) => frame.intersects(other.sprite.texture.frame))).toEqual([]);
  }
});
