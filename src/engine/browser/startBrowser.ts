import './olderBrowsers';
import 'pixi.js/filters';
import { Container, extensions, GlProgram, WebGLRenderer } from 'pixi.js';
import { AssetKind } from '../assets/AssetKind';
import { pictureMemory } from '../assets/pictureMemory';
import { director, LEAST_TAP_TOLERANCE } from '../core/director';
import { greyFilter } from '../core/grey';
import { visibleSizeFor } from '../core/viewport';
import { installPlatform } from '../platform';
import { TextView } from '../text/TextView';
import { touches } from '../touch/touches';
import { browserPlatform } from './browserPlatform';
import { listenToInput } from './listenToInput';
import { stripUploader } from './strips';
import { UploadAhead } from './UploadAhead';
import { whenIdle } from './whenIdle';

/** In pixels of the page, as in a phone's own lists. */
const TAP_TOLERANCE = 10;
/** Beyond this nothing looks sharper: the art has no more detail. */
const MOST_PIXELS_PER_UNIT = 2;

const EDGES = ['top', 'right', 'bottom', 'left'];

const inspectable = { director, touches, AssetKind, TextView, pictureMemory };

/** A canvas has no DOM to look into, so it carries the way to its nodes: for the browser's console and for `e2e/`. */
export type InspectableCanvas = HTMLCanvasElement & { engine?: typeof inspectable };

/** Starts the engine on a new canvas that fills `container`, and runs its frames from then on. */
export async function startBrowser(container: HTMLElement): Promise<void> {
  const canvas = Object.assign(document.createElement('canvas'), { engine: inspectable });
  canvas.style.cssText = 'display: block; width: 100%; height: 100%; touch-action: none';
  container.append(canvas);
  installPlatform(browserPlatform(canvas));

  extensions.add(stripUploader);
  // Many phones compute `mediump` with 16 bits, which cannot point between the pixels of a large picture.
  GlProgram.defaultOptions.preferredFragmentPrecision = 'highp';
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, background: '#04101a', antialias: false, skipExtensionImports: true });
  // After a lost context PixiJS forgets only the first 16 bound textures, and those in further units would stay black.
  canvas.addEventListener('webglcontextrestored', () => renderer.resetState());
  // Else the first screen with something grey in it would wait for this shader.
  whenIdle(() => renderer.shader.bind(greyFilter(), true));
  const uploadAhead = new UploadAhead(renderer);
  const stage = new Container();
  stage.addChild(director.root.view);

  const inset = (edge: string) => `env(safe-area-inset-${edge})`;
  const safeEdges = document.createElement('div');
  safeEdges.style.cssText = 'position: fixed; visibility: hidden';
  safeEdges.style.padding = EDGES.map(inset).join(' ');
  // So its size changes when a phone is turned round, which keeps its own.
  Object.assign(safeEdges.style, { width: inset('left'), height: inset('bottom') });
  container.append(safeEdges);
  const fitToWindow = () => {
    const frame = container.getBoundingClientRect();
    if (frame.width === 0 || frame.height === 0) return;
    const size = visibleSizeFor(frame);
    const pixelsPerUnit = Math.min(MOST_PIXELS_PER_UNIT, (frame.width * window.devicePixelRatio) / size.width);
    renderer.resize(size.width, size.height, pixelsPerUnit);
    stage.y = size.height;
    director.tapTolerance = Math.max(LEAST_TAP_TOLERANCE, (TAP_TOLERANCE * size.width) / frame.width);
    director.visibleSize = size;
    const style = getComputedStyle(safeEdges);
    const unitsAt = (edge: string) =>
      (parseFloat(style.getPropertyValue(`padding-${edge}`)) * size.width) / frame.width;
    director.safeArea = {
      top: unitsAt('top'),
      right: unitsAt('right'),
      bottom: unitsAt('bottom'),
      left: unitsAt('left'),
    };
  };
  const draw = () => {
    TextView.paintAll(renderer.resolution);
    uploadAhead.completeShown();
    renderer.render(stage);
  };
  fitToWindow();
  const observer = new ResizeObserver(() => {
    fitToWindow();
    draw();
  });
  for (const element of [container, safeEdges]) observer.observe(element);
  listenToInput(canvas);

  let last: number | undefined;
  const frame = (now: number) => {
    requestAnimationFrame(frame);
    const dt = (now - (last ?? now)) / 1000;
    last = now;
    director.tick(dt, draw);
  };
  requestAnimationFrame(frame);
}
