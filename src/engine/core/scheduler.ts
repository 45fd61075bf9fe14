import { steadyTime } from '../platform';
import type { Component } from './Component';
import type { Node } from './Node';

/** What the script has drawn lights up a few refreshes of the screen later. */
const LIGHT_UP_MS = 50;

/** Who takes part in a frame. Components enter and leave by themselves; the director runs the steps. */
class Scheduler {
  frame = 0;
  readonly starting = new Set<Component>();
  readonly updating = new Set<Component>();
  readonly lateUpdating = new Set<Component>();
  readonly timing = new Set<Component>();
  private readonly appearing: Node[] = [];
  private readonly endOfFrame: (() => void)[] = [];
  private readonly failures: unknown[] = [];

  leave(component: Component): void {
    this.starting.delete(component);
    this.updating.delete(component);
    this.lateUpdating.delete(component);
    this.timing.delete(component);
  }

  appear(node: Node): void {
    node.shownAt = Infinity;
    this.appearing.push(node);
  }

  atEndOfFrame(task: () => void): void {
    this.endOfFrame.push(task);
  }

  update(dt: number): void {
    this.frame++;
    this.runEach(this.starting, (component) => component.runStart());
    this.runEach(this.updating, (component) => component.update?.(dt));
    this.runEach(this.timing, (component) => component.runTimers(dt));
    this.runEach(this.lateUpdating, (component) => component.lateUpdate?.());
    // What this frame has made is not drawn before it has started.
    this.runEach(this.starting, (component) => component.runStart());
  }

  finishFrame(): void {
    while (this.endOfFrame.length > 0) this.endOfFrame.shift()?.();
  }

  finishDrawing(): void {
    const shownAt = steadyTime() + LIGHT_UP_MS;
    for (const node of this.appearing.splice(0)) node.shownAt = shownAt;
  }

  /** Throws what went wrong first since the last call. */
  throwFailure(): void {
    if (this.failures.length > 0) throw this.failures.splice(0)[0];
  }

  /** Once for each, also for one that leaves and comes back meanwhile. One that fails holds up nobody else. */
  private runEach(components: Set<Component>, step: (component: Component) => void): void {
    for (const component of [...components]) {
      try {
        if (components.has(component)) step(component);
      } catch (error) {
        this.failures.push(error);
      }
    }
  }
}

export const scheduler = new Scheduler();
