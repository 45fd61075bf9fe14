import { Sprite as PixiSprite, type Texture } from 'pixi.js';
import type { Size } from '../core/geometry';
import { Picture } from './Picture';

/** `contain` and `cover` keep the picture's shape; what covers may reach beyond the box. */
type Fit = 'stretch' | 'contain' | 'cover';

/** A picture. Without a size the node takes the picture's; with one side given, the other keeps the shape. */
export class Sprite extends Picture {
  protected readonly drawing = new PixiSprite({ anchor: 0.5 });
  private fitting: Fit = 'stretch';

  get fit(): Fit {
    return this.fitting;
  }

  set fit(fit: Fit) {
    this.fitting = fit;
    this.refit();
  }

  protected override naturalSize(texture: Texture): Size {
    const { node } = this;
    if (node.hasGivenWidth) return { width: node.width, height: (texture.height * node.width) / texture.width };
    if (node.hasGivenHeight) return { width: (texture.width * node.height) / texture.height, height: node.height };
    return texture;
  }

  protected place(texture: Texture): void {
    const { width, height, anchorX, anchorY } = this.node;
    const [scaleX, scaleY] = [width / texture.width, height / texture.height];
    if (this.fitting === 'stretch') this.drawing.scale.set(scaleX, scaleY);
    else this.drawing.scale.set(this.fitting === 'cover' ? Math.max(scaleX, scaleY) : Math.min(scaleX, scaleY));
    this.drawing.position.set((0.5 - anchorX) * width, (anchorY - 0.5) * height);
  }
}
