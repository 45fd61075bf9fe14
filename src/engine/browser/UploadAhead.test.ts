import type { WebGLRenderer } from 'pixi.js';
import { expect, it, vi } from 'vitest';
import { pictureMemory } from '../assets/pictureMemory';
import { startHeadless } from '../headless';
import { UploadAhead } from './UploadAhead';

it('sends a picture that is shown half uploaded with one frame, not with each until the page is idle', async () => {
  startHeadless();
  const idle: IdleRequestCallback[] = [];
  vi.stubGlobal('requestIdleCallback', (work: IdleRequestCallback) => idle.push(work));
  const gl = new Proxy({}, { get: () => () => null });
  const renderer: WebGLRenderer = Object.create({ gl, texture: { getGlSource: () => ({ width: 0 }) } });
  const uploads = new UploadAhead(renderer);

  const source = await pictureMemory.read('Places/activity-construction.webp');
  const update = vi.spyOn(source, 'update');
  const moments = [9, 0, 0];
  idle.shift()?.({ didTimeout: false, timeRemaining: () => moments.shift() ?? 0 });
  uploads.completeShown();
  expect(update).not.toHaveBeenCalled();
  pictureMemory.turn({ onPixelsBack: () => {} }, null, source);
  for (let frame = 0; frame < 3; frame++) uploads.completeShown();
  expect(update).toHaveBeenCalledOnce();
});
