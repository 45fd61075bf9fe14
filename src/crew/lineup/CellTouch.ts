import { Component, Signal, type Point, type Touch } from '@/engine';

/** Tells a tap on a cell from a drag. It follows one finger at a time. */
export class CellTouch extends Component {
  readonly onGrab = new Signal();
  readonly onTap = new Signal();
  readonly onDrag = new Signal<[location: Point]>();
  readonly onDrop = new Signal<[location: Point]>();
  /** Comes last, however the touch ended. A cancelled touch brings nothing else. */
  readonly onLetGo = new Signal();
  private touch: Touch | null = null;
  private isDrag = false;

  protected override onAttach(): void {
    const { node } = this;
    node.on('touchstart', (touch) => this.begin(touch));
    node.on('touchmove', (touch) => touch === this.touch && this.move(touch));
    node.on('touchend', (touch) => touch === this.touch && this.end(touch));
    node.on('touchcancel', (touch) => touch === this.touch && this.letGo());
  }

  protected override onDisable(): void {
    if (this.touch) this.letGo();
  }

  private begin(touch: Touch): void {
    if (this.touch) return;
    this.touch = touch;
    this.isDrag = false;
    this.onGrab.emit();
  }

  private move({ location, isStill }: Touch): void {
    this.isDrag = !isStill;
    if (this.isDrag) this.onDrag.emit(location);
  }

  private end({ location }: Touch): void {
    if (this.isDrag) this.onDrop.emit(location);
    else this.onTap.emit();
    this.letGo();
  }

  private letGo(): void {
    this.touch = null;
    this.onLetGo.emit();
  }
}
