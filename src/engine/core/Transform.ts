import { Container } from 'pixi.js';
import { rotate, type Point } from './geometry';

/** Where a node stands in its parent and how it shows: y up, angles counter-clockwise in degrees. */
export abstract class Transform {
  /** @internal The PixiJS side, where y points down. */
  readonly view = new Container();

  protected abstract onScaled(): void;

  get x(): number {
    return this.view.x;
  }

  set x(x: number) {
    this.view.x = x;
  }

  get y(): number {
    return 0 - this.view.y;
  }

  set y(y: number) {
    this.view.y = -y;
  }

  get position(): Point {
    return { x: this.x, y: this.y };
  }

  set position({ x, y }: Point) {
    this.setPosition(x, y);
  }

  setPosition(x: number, y: number): void {
    this.view.position.set(x, -y);
  }

  get angle(): number {
    return 0 - this.view.angle;
  }

  set angle(degrees: number) {
    this.view.angle = -degrees;
  }

  get scaleX(): number {
    return this.view.scale.x;
  }

  set scaleX(scaleX: number) {
    this.setScale(scaleX, this.scaleY);
  }

  get scaleY(): number {
    return this.view.scale.y;
  }

  set scaleY(scaleY: number) {
    this.setScale(this.scaleX, scaleY);
  }

  get scale(): number {
    return this.scaleX;
  }

  set scale(scale: number) {
    this.setScale(scale, scale);
  }

  setScale(scaleX: number, scaleY: number): void {
    if (scaleX === this.scaleX && scaleY === this.scaleY) return;
    this.view.scale.set(scaleX, scaleY);
    this.onScaled();
  }

  /** 0 to 255; reaches the children. */
  get opacity(): number {
    return this.view.alpha * 255;
  }

  set opacity(opacity: number) {
    this.view.alpha = opacity / 255;
  }

  localToParent({ x, y }: Point): Point {
    const turned = rotate({ x: x * this.scaleX, y: y * this.scaleY }, this.angle);
    return { x: turned.x + this.x, y: turned.y + this.y };
  }

  parentToLocal({ x, y }: Point): Point {
    const turned = rotate({ x: x - this.x, y: y - this.y }, -this.angle);
    return { x: turned.x / this.scaleX, y: turned.y / this.scaleY };
  }
}
