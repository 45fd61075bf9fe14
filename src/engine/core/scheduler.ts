import type { Component } from './Component';

/** Who takes part in a frame. Components enter and leave by themselves; the director runs the steps. */
class Scheduler {
  frame = 0;
  readonly starting = new Set<Component>();
  readonly updating = new Set<Component>();
  readonly lateUpdating = new Set<Component>();
  readonly timing = new Set<Component>();
  private readonly endOfFrame: (() => void)[] = [];

  leave(component: Component): void {
    this.starting.delete(component);
    this.updating.delete(component);
    this.lateUpdating.delete(component);
    this.timing.delete(component);
  }

  atEndOfFrame(task: () => void): void {
    this.endOfFrame.push(task);
  }

  update(dt: number): void {
    this.frame++;
    for (const component of this.starting) component.runStart();
    for (const component of this.updating) component.update?.(dt);
    for (const component of this.timing) component.runTimers(dt);
    for (const component of this.lateUpdating) component.lateUpdate?.();
  }

  finishFrame(): void {
    while (this.endOfFrame.length > 0) this.endOfFrame.shift()?.();
  }
}

export const scheduler = new Scheduler();
