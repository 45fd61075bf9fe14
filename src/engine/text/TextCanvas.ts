import { CanvasSource, Rectangle, Sprite as PixiSprite, Texture } from 'pixi.js';
import { platform } from '../platform';

const LARGEST_TEXTURE = 4096;
/** Small, since a page stays until the last of its texts has left it. A larger text has one to itself. */
const PAGE_PIXELS = 60_000;
/** Keeps the edge of one text from showing beside the next. */
const GAP = 1;
/** How many times larger than needed a used canvas may be. */
const MOST_ROOM = 2;
const MOST_SPARE_PIXELS = 750_000;

/** A text in design units. An empty one has no width. */
export interface Painting {
  canvas: TextCanvas;
  width: number;
  height: number;
  paint(context: CanvasRenderingContext2D): void;
}

interface Place extends Painting {
  resolution: number;
  frame: Rectangle;
}

interface Page {
  source: CanvasSource;
  texts: number;
}

/** A new canvas with its texture costs several times what painting a text does. Oldest first. */
const spare: CanvasSource[] = [];

const pixelsOf = ({ width, height }: CanvasSource) => width * height;

function takeCanvas(width: number, height: number): CanvasSource {
  const index = spare.findLastIndex(
    (source) => source.width >= width && source.height >= height && pixelsOf(source) <= width * height * MOST_ROOM,
  );
  const [used] = index < 0 ? [] : spare.splice(index, 1);
  return used ?? new CanvasSource({ resource: Object.assign(platform().createCanvas(), { width, height }) });
}

/**
 * Frees its memory. It isn't destroyed, since PixiJS holds what a batch held when it was built, and may bind it again.
 */
function giveUp(source?: CanvasSource): void {
  source?.unload();
  source?.resize(1, 1);
}

function returnCanvas(source: CanvasSource): void {
  spare.push(source);
  while (spare.reduce((sum, each) => sum + pixelsOf(each), 0) > MOST_SPARE_PIXELS) giveUp(spare.shift());
}

function placeOf(painting: Painting, pixelsPerUnit: number): Place {
  const { width, height } = painting;
  const resolution = Math.min(pixelsPerUnit, LARGEST_TEXTURE / Math.max(width, height));
  const frame = new Rectangle(0, 0, Math.ceil(width * resolution), Math.ceil(height * resolution));
  return { ...painting, resolution, frame };
}

/** One text's part of a canvas, which it shares with others that were painted in the same frame. */
export class TextCanvas {
  readonly sprite = new PixiSprite();
  private page: Page | null = null;

  /** Each row of texts is a page. */
  static paint(paintings: readonly Painting[], pixelsPerUnit: number): void {
    for (const { canvas } of paintings) canvas.free();
    const places = paintings.filter(({ width }) => width > 0).map((painting) => placeOf(painting, pixelsPerUnit));
    const rows: Place[][] = [];
    let [x, end] = [0, 0];
    for (const place of places.sort((a, b) => b.frame.height - a.frame.height)) {
      const { frame } = place;
      if (x + frame.width > end) {
        rows.push([]);
        [x, end] = [0, Math.min(LARGEST_TEXTURE, PAGE_PIXELS / frame.height)];
      }
      rows.at(-1)?.push(place);
      frame.x = x;
      x += frame.width + GAP;
    }
    for (const row of rows) TextCanvas.paintPage(row);
  }

  private static paintPage(row: readonly Place[]): void {
    const source = takeCanvas(row.at(-1)?.frame.right ?? 0, row[0]?.frame.height ?? 0);
    const page = { source, texts: row.length };
    const { context2D: context } = source;
    context.clearRect(0, 0, source.width, source.height);
    for (const { canvas, frame, resolution, paint } of row) {
      context.save();
      context.beginPath();
      context.rect(frame.x, 0, frame.width, frame.height);
      context.clip();
      context.translate(frame.x, 0);
      context.scale(resolution, resolution);
      paint(context);
      context.restore();
      canvas.page = page;
      canvas.sprite.texture = new Texture({ source, frame });
      canvas.sprite.scale.set(1 / resolution);
    }
    source.update();
  }

  free(): void {
    if (!this.page) return;
    this.sprite.texture.destroy();
    this.sprite.texture = Texture.EMPTY;
    if (--this.page.texts === 0) returnCanvas(this.page.source);
    this.page = null;
  }
}
