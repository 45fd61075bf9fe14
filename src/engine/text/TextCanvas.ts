import { CanvasSource, Sprite as PixiSprite, Texture } from 'pixi.js';
import { platform } from '../platform';

const LARGEST_TEXTURE = 4096;

/** The picture that one text is painted on. */
export class TextCanvas {
  readonly sprite = new PixiSprite();
  private source: CanvasSource | null = null;

  /** Hands an empty canvas of the size to `paint`, which works in design units. */
  paint(
    width: number,
    height: number,
    pixelsPerUnit: number,
    paint: (context: CanvasRenderingContext2D) => void,
  ): void {
    const resolution = Math.min(pixelsPerUnit, LARGEST_TEXTURE / Math.max(width, height));
    const [pixelWidth, pixelHeight] = [Math.ceil(width * resolution), Math.ceil(height * resolution)];
    if (this.source?.pixelWidth !== pixelWidth || this.source.pixelHeight !== pixelHeight) {
      this.free();
      const resource = Object.assign(platform().createCanvas(), { width: pixelWidth, height: pixelHeight });
      this.source = new CanvasSource({ resource });
      this.sprite.texture = new Texture({ source: this.source });
    }
    const context = this.source.context2D;
    context.setTransform(resolution, 0, 0, resolution, 0, 0);
    context.clearRect(0, 0, pixelWidth / resolution, pixelHeight / resolution);
    paint(context);
    this.source.update();
    this.sprite.scale.set(1 / resolution);
  }

  free(): void {
    const { texture } = this.sprite;
    this.sprite.texture = Texture.EMPTY;
    if (this.source) texture.destroy(true);
    this.source = null;
  }
}
