import { NineSliceSprite, Texture } from 'pixi.js';
import { Picture } from './Picture';

const NO_BORDERS = { left: 0, top: 0, right: 0, bottom: 0 };

/** A frame stretched to the node's box, with the borders that its atlas gives it kept as they are. */
export class NineSlice extends Picture {
  protected readonly drawing = new NineSliceSprite({ texture: Texture.EMPTY });

  protected place(texture: Texture): void {
    const { left, top, right, bottom } = texture.defaultBorders ?? NO_BORDERS;
    const { x, y, width, height } = this.node.localBox;
    Object.assign(this.drawing, { leftWidth: left, topHeight: top, rightWidth: right, bottomHeight: bottom });
    this.drawing.setSize(width, height);
    this.drawing.position.set(x, -y - height);
  }
}
