import type { Rect } from './geometry';
import { Transform } from './Transform';

/**
 * A node's size and anchor. An axis whose length was never set follows the content: a text, a picture, a layout.
 */
export abstract class Box extends Transform {
  private readonly box = { width: 0, height: 0, anchorX: 0.5, anchorY: 0.5 };
  private widthGiven = false;
  private heightGiven = false;

  protected abstract onResized(): void;

  get width(): number {
    return this.box.width;
  }

  set width(width: number) {
    this.setSize(width, null);
  }

  get height(): number {
    return this.box.height;
  }

  set height(height: number) {
    this.setSize(null, height);
  }

  get hasGivenWidth(): boolean {
    return this.widthGiven;
  }

  get hasGivenHeight(): boolean {
    return this.heightGiven;
  }

  /** `null` leaves an axis as it is. */
  setSize(width: number | null, height: number | null): void {
    const newlyGiven = (width !== null && !this.widthGiven) || (height !== null && !this.heightGiven);
    this.widthGiven ||= width !== null;
    this.heightGiven ||= height !== null;
    if (!this.resize(width ?? this.width, height ?? this.height) && newlyGiven) this.onResized();
  }

  /** Takes the content's size on the axes that were not given one. */
  fitContent(width: number, height: number): void {
    this.resize(this.widthGiven ? this.width : width, this.heightGiven ? this.height : height);
  }

  get anchorX(): number {
    return this.box.anchorX;
  }

  set anchorX(anchorX: number) {
    this.setAnchor(anchorX, this.anchorY);
  }

  get anchorY(): number {
    return this.box.anchorY;
  }

  set anchorY(anchorY: number) {
    this.setAnchor(this.anchorX, anchorY);
  }

  setAnchor(anchorX: number, anchorY: number): void {
    if (anchorX === this.anchorX && anchorY === this.anchorY) return;
    Object.assign(this.box, { anchorX, anchorY });
    this.onResized();
  }

  /** The box in the node's own space. */
  get localBox(): Rect {
    const { width, height, anchorX, anchorY } = this.box;
    return { x: -anchorX * width, y: -anchorY * height, width, height };
  }

  private resize(width: number, height: number): boolean {
    if (width === this.width && height === this.height) return false;
    Object.assign(this.box, { width, height });
    this.onResized();
    return true;
  }
}
