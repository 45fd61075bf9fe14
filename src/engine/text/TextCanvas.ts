import { CanvasSource, Sprite as PixiSprite, Texture } from 'pixi.js';
import { platform } from '../platform';

const LARGEST_TEXTURE = 4096;
/** Sizes go in steps, so that texts of about the same size can use each other's canvases. */
const STEP = { width: 32, height: 8 };
const MOST_SPARE_PIXELS = 1_000_000;

/** A new canvas with its texture costs several times what painting it does. Oldest first. */
const spare: Texture<CanvasSource>[] = [];

const roundUp = (length: number, step: number) => Math.ceil(length / step) * step;

function takeCanvas(width: number, height: number): Texture<CanvasSource> {
  const index = spare.findLastIndex((texture) => texture.width === width && texture.height === height);
  const [used] = index < 0 ? [] : spare.splice(index, 1);
  if (used) return used;
  const resource = Object.assign(platform().createCanvas(), { width, height });
  return new Texture({ source: new CanvasSource({ resource }) });
}

function returnCanvas(texture: Texture<CanvasSource>): void {
  spare.push(texture);
  const pixels = () => spare.reduce((sum, { width, height }) => sum + width * height, 0);
  while (pixels() > MOST_SPARE_PIXELS) spare.shift()?.destroy(true);
}

/** The picture that one text is painted on. */
export class TextCanvas {
  readonly sprite = new PixiSprite();
  private texture: Texture<CanvasSource> | null = null;

  /** Hands an empty canvas of at least the size to `paint`, which works in design units. */
  paint(
    width: number,
    height: number,
    pixelsPerUnit: number,
    paint: (context: CanvasRenderingContext2D) => void,
  ): void {
    const resolution = Math.min(pixelsPerUnit, LARGEST_TEXTURE / Math.max(width, height));
    const pixelWidth = roundUp(width * resolution, STEP.width);
    const pixelHeight = roundUp(height * resolution, STEP.height);
    if (this.texture?.width !== pixelWidth || this.texture.height !== pixelHeight) {
      this.free();
      this.sprite.texture = this.texture = takeCanvas(pixelWidth, pixelHeight);
    }
    const { source } = this.texture;
    const context = source.context2D;
    context.setTransform(resolution, 0, 0, resolution, 0, 0);
    context.clearRect(0, 0, pixelWidth / resolution, pixelHeight / resolution);
    paint(context);
    source.update();
    this.sprite.scale.set(1 / resolution);
  }

  free(): void {
    this.sprite.texture = Texture.EMPTY;
    if (this.texture) returnCanvas(this.texture);
    this.texture = null;
  }
}
