import { Texture } from 'pixi.js';
import { Sprite } from './Sprite';

/** The node's box in one plain `color`. */
export class Solid extends Sprite {
  protected override onAttach(): void {
    super.onAttach();
    this.texture = Texture.WHITE;
  }
}
