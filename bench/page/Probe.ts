import type { WebGLRenderer } from 'pixi.js';
import type { InspectableCanvas, Node, Point } from '@/engine';
import { bareRenderer } from './bare';
import { Twin } from './Twin';

type Engine = NonNullable<InspectableCanvas['engine']>;

/** What the player does in every round of frames: pulls a list up or down, or taps these keys in turn. */
export interface Play {
  drag?: string;
  /** Sideways instead. */
  across?: boolean;
  taps?: string[];
}

/** Milliseconds for the same work. */
export interface Pair {
  ours: number;
  bare: number;
}

export interface FrameCost extends Pair {
  /** The part of ours that the reference is spared: touches, rules, layouts and motions. */
  logic: number;
}

const FRAME = 1 / 60;
const LONG_FRAME = 0.2;
const FRAMES_A_ROUND = 30;
const FINGER = 1;
const DRAG_A_FRAME = 30;
const PATIENCE_MS = 30_000;
/** The share of pixels that may differ clearly: PixiJS sets its texts a little differently. */
const MOST_UNLIKENESS = 0.08;

function timed(work: () => void): number {
  const began = performance.now();
  work();
  return performance.now() - began;
}

function pixelsOf(gl: WebGL2RenderingContext, draw: () => void): Uint8Array {
  const { drawingBufferWidth: width, drawingBufferHeight: height } = gl;
  const pixels = new Uint8Array(width * height * 4);
  window.isDrawing = true;
  draw();
  gl.readPixels(0, 0, width, height, gl.RGBA, gl.UNSIGNED_BYTE, pixels);
  window.isDrawing = false;
  return pixels;
}

/** Takes the game's frames over, and gives every other frame of the browser to a twin in bare PixiJS. */
export class Probe {
  private readonly tick: Engine['director']['tick'];
  private readonly twin: Twin;
  private draw?: () => void;

  private constructor(
    private readonly engine: Engine,
    private readonly canvas: HTMLCanvasElement,
    private readonly renderer: WebGLRenderer,
  ) {
    const { director } = engine;
    const stage = director.root.view.parent;
    if (!stage) throw new Error('The game has no stage');
    this.twin = new Twin(stage);
    this.tick = director.tick.bind(director);
    director.tick = (_, draw) => (this.draw = draw);
  }

  static async attach(): Promise<Probe> {
    const canvas = document.querySelector<InspectableCanvas>('canvas');
    if (!canvas?.engine) throw new Error('The game has not started');
    const size = canvas.engine.director.visibleSize;
    const renderer = await bareRenderer({ ...size, resolution: canvas.height / size.height });
    renderer.canvas.style.cssText = 'position: fixed; inset: 0; width: 100%; height: 100%';
    document.body.append(renderer.canvas);
    const probe = new Probe(canvas.engine, canvas, renderer);
    while (!probe.draw) await new Promise(requestAnimationFrame);
    await probe.twinFrame();
    return probe;
  }

  /** The script time of every frame, round by round. */
  async frames(rounds: number, { drag, across, taps = [] }: Play): Promise<FrameCost[][]> {
    const { touches } = this.engine;
    const finger = drag ? this.centreOf(drag) : undefined;
    if (finger) touches.start(FINGER, { ...finger });
    const costs: FrameCost[][] = [];
    for (let round = 0; round < rounds; round++) {
      const key = taps[round % taps.length];
      const target = key && this.centreOf(key);
      const pairs: FrameCost[] = [];
      for (let frame = 0; frame < FRAMES_A_ROUND; frame++) {
        const ours = await this.ourFrame(() => {
          if (target && frame === 0) this.tap(target);
          if (!finger) return;
          finger[across ? 'x' : 'y'] += (round % 2 === 0 ? 1 : -1) * (across ? -DRAG_A_FRAME : DRAG_A_FRAME);
          touches.move(FINGER, { ...finger });
        });
        pairs.push({ ...ours, bare: await this.twinFrame() });
      }
      costs.push(pairs);
    }
    touches.cancel(FINGER);
    this.checkLikeness();
    return costs;
  }

  /**
   * From a tap to the end of the first frame that draws the panel, with all its pictures if `isWhole`; beside it, building
   * its twin and drawing that.
   */
  async open(key: string, panel: string, isWhole = false): Promise<Pair> {
    const target = this.centreOf(key);
    await new Promise(requestAnimationFrame);
    const began = performance.now();
    this.tap(target);
    do {
      if (performance.now() - began > PATIENCE_MS) throw new Error(`${panel} did not open`);
      await this.ourFrame();
    } while (!this.find(panel) || (isWhole && this.engine.AssetKind.allLoading.length > 0));
    const ours = performance.now() - began;
    return { ours, bare: await this.twinFrame() };
  }

  /** What the frame in which the countdowns change costs more than the next. */
  async second(): Promise<Pair> {
    const { director, TextView } = this.engine;
    const texts = () =>
      director.root
        .getComponentsInChildren(TextView)
        .map(({ plainText }) => plainText)
        .join();
    const pair = async (seconds?: number) => ({
      ...(await this.ourFrame(undefined, seconds)),
      bare: await this.twinFrame(),
    });
    // The countdowns read the real clock, and are redrawn by the game's.
    await new Promise((resolve) => setTimeout(resolve, 1000));
    const [before, began] = [texts(), performance.now()];
    let dear = await pair(LONG_FRAME);
    while (texts() === before) {
      if (performance.now() - began > PATIENCE_MS) throw new Error('Nothing counts down');
      dear = await pair(LONG_FRAME);
    }
    const calm = await pair();
    return { ours: dear.ours - calm.ours, bare: dear.bare - calm.bare };
  }

  /** Lets motions end and late pictures arrive, on both sides. */
  async settle(): Promise<void> {
    for (let frame = 0; frame < 6; frame++) await this.ourFrame(undefined, LONG_FRAME);
    await this.twinFrame();
  }

  async press(key: string): Promise<void> {
    this.tap(this.centreOf(key));
    await this.settle();
  }

  /** A reference that shows something else is worth nothing. */
  checkLikeness(): void {
    const gl = this.canvas.getContext('webgl2');
    if (!gl || !this.draw) throw new Error('The game draws nothing');
    const ours = pixelsOf(gl, this.draw);
    const bare = pixelsOf(this.renderer.gl, this.twinWork());
    const unlike =
      ours.filter((value, index) => Math.abs(value - (bare[index] ?? 0)) > 32).length / (ours.length * 0.75);
    if (unlike > MOST_UNLIKENESS) throw new Error(`The twin differs in ${Math.round(unlike * 100)} % of its pixels`);
  }

  private async ourFrame(act?: () => void, seconds = FRAME): Promise<Omit<FrameCost, 'bare'>> {
    await new Promise(requestAnimationFrame);
    let drawing = 0;
    const ours = timed(() => {
      act?.();
      this.tick(seconds, () => (drawing = timed(() => this.draw?.())));
    });
    return { ours, logic: ours - drawing };
  }

  private async twinFrame(): Promise<number> {
    const work = this.twinWork();
    await new Promise(requestAnimationFrame);
    return timed(work);
  }

  private twinWork(): () => void {
    const { director, TextView } = this.engine;
    const change = this.twin.catchUp(director.root.getComponentsInChildren(TextView));
    return () => {
      change();
      this.renderer.render(this.twin.stage);
    };
  }

  private tap(point: Point): void {
    this.engine.touches.start(FINGER, point);
    this.engine.touches.end(FINGER, point);
  }

  /** The topmost active node with this name or text. */
  private find(clue: string): Node | undefined {
    const { director, TextView } = this.engine;
    const fits = (node: Node) => node.name === clue || node.getComponent(TextView)?.plainText === clue;
    return director.root.findAll((node) => node.activeInHierarchy && fits(node)).at(-1);
  }

  private centreOf(clue: string): Point {
    const box = this.find(clue)?.worldBox;
    if (!box) throw new Error(`${clue} is not on the screen`);
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  }
}
