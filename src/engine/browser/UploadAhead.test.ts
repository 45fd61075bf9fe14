import type { TextureSource, WebGLRenderer } from 'pixi.js';
import { beforeEach, expect, it, vi } from 'vitest';
import { pictureMemory } from '../assets/pictureMemory';
import { startHeadless } from '../headless';
import { stripUploader } from './strips';
import { UploadAhead } from './UploadAhead';

/** More than this makes the page wait for the graphics card. */
const MOST_BYTES = 15 * 2 ** 16;

const moments: IdleRequestCallback[] = [];
/** What reached the card, by the name of the call. */
let steps: [name: string, ...values: unknown[]][] = [];
const texture = { width: 0 };
const recorded = ['texImage2D', 'texSubImage2D', 'generateMipmap'];
const gl = new Proxy(
  {},
  {
    get: (_, name: string) =>
      recorded.includes(name) ? (...values: unknown[]) => steps.push([name, ...values]) : () => null,
  },
);
const getGlSource = vi.fn(() => texture);
const renderer: WebGLRenderer = Object.create({ gl, context: { webGLVersion: 2 }, texture: { getGlSource } });
const uploads = new UploadAhead(renderer);
let source: TextureSource;

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);
const idle = (ms: number) => moments.shift()?.({ didTimeout: false, timeRemaining: () => ms });

beforeEach(async () => {
  startHeadless();
  vi.stubGlobal('requestIdleCallback', (work: IdleRequestCallback) => moments.push(work));
  texture.width = moments.length = 0;
  steps = [];
  getGlSource.mockClear();
  source = await pictureMemory.read('Places/activity-construction.webp');
});

it('takes one step in each idle moment, and none that would make the page wait', () => {
  let rows = 0;
  const names: string[] = [];
  while (moments.length > 0) {
    idle(0);
    idle(9);
    const [[name, , , , from, , height] = [''], ...others] = steps.splice(0);
    expect(others).toEqual([]);
    names.push(name);
    if (name !== 'texSubImage2D') continue;
    expect(from).toBe(rows);
    expect(Number(height) * source.pixelWidth * 4).toBeLessThan(MOST_BYTES);
    rows += Number(height);
  }
  expect(rows).toBe(source.pixelHeight);
  expect([names[0], names.at(-1)]).toEqual(['texImage2D', 'generateMipmap']);
});

it('sends a picture that is shown half uploaded with one frame, not with each until the page is idle', () => {
  const update = vi.spyOn(source, 'update');
  idle(9);
  uploads.completeShown();
  expect(update).not.toHaveBeenCalled();
  pictureMemory.turn({ onPixelsBack: () => {} }, null, source);
  idle(9);
  for (let frame = 0; frame < 3; frame++) uploads.completeShown();
  expect(update).toHaveBeenCalledOnce();
  idle(9);
  expect(moments).toEqual([]);
});

it('leaves a picture alone in a moment that is too short, so that whoever shows it next sends it', () => {
  idle(0);
  expect(getGlSource).not.toHaveBeenCalled();
});

it('sends what a frame shows before it is there whole, and still in strips', () => {
  stripUploader.upload(source, Object.create(texture), renderer.gl, renderer.context.webGLVersion);
  const strips = steps.filter(([name]) => name === 'texSubImage2D').map(([, , , , from, , rows]) => [from, rows]);
  const heights = strips.map(([, rows]) => Number(rows));
  expect(strips.map(([from]) => from)).toEqual(heights.map((_, index) => sum(heights.slice(0, index))));
  expect(sum(heights)).toBe(source.pixelHeight);
  expect(Math.max(...heights) * source.pixelWidth * 4).toBeLessThan(MOST_BYTES);
});
