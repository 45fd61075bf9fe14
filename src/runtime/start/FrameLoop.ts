import { Component, director, Signal } from '@/engine';

/** Hands the engine's frames to those who are no components. */
export class FrameLoop extends Component {
  readonly onUpdate = new Signal<[dt: number, scaledDt: number]>();
  readonly onLateUpdate = new Signal();

  override update(scaledDt: number): void {
    this.onUpdate.emit(director.realDelta, scaledDt);
  }

  override lateUpdate(): void {
    this.onLateUpdate.emit();
  }
}
