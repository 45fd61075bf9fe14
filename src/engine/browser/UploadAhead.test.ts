import type { TextureSource, WebGLRenderer } from 'pixi.js';
import { beforeEach, expect, it, vi } from 'vitest';
import { pictureMemory } from '../assets/pictureMemory';
import { startHeadless } from '../headless';
import { UploadAhead } from './UploadAhead';

/** More than this makes the page wait for the graphics card. */
const MOST_BYTES = 15 * 2 ** 16;

const moments: IdleRequestCallback[] = [];
const strips: { from: number; rows: number }[] = [];
const texture = { width: 0 };
const texSubImage2D = (_target: number, _level: number, _x: number, from: number, _width: number, rows: number) =>
  strips.push({ from, rows });
const gl = new Proxy({ texSubImage2D }, { get: (own, name) => Reflect.get(own, name) ?? (() => null) });
const renderer: WebGLRenderer = Object.create({ gl, texture: { getGlSource: () => texture } });
const uploads = new UploadAhead(renderer);
let source: TextureSource;

const idle = (ms: number) => moments.shift()?.({ didTimeout: false, timeRemaining: () => ms });

beforeEach(async () => {
  startHeadless();
  vi.stubGlobal('requestIdleCallback', (work: IdleRequestCallback) => moments.push(work));
  texture.width = moments.length = strips.length = 0;
  source = await pictureMemory.read('Places/activity-construction.webp');
});

it('sends one strip in each idle moment, and none that would make the page wait', () => {
  let rows = 0;
  while (moments.length > 0) {
    idle(0);
    idle(9);
    const [strip = { from: NaN, rows: NaN }, ...others] = strips.splice(0);
    expect([strip.from, others]).toEqual([rows, []]);
    expect(strip.rows * source.pixelWidth * 4).toBeLessThan(MOST_BYTES);
    rows += strip.rows;
  }
  expect(rows).toBe(source.pixelHeight);
});

it('sends a picture that is shown half uploaded with one frame, not with each until the page is idle', () => {
  const update = vi.spyOn(source, 'update');
  idle(9);
  uploads.completeShown();
  expect(update).not.toHaveBeenCalled();
  pictureMemory.turn({ onPixelsBack: () => {} }, null, source);
  for (let frame = 0; frame < 3; frame++) uploads.completeShown();
  expect(update).toHaveBeenCalledOnce();
});
