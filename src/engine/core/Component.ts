import { applyAttributes } from './attributes';
import type { Node } from './Node';
import { scheduler } from './scheduler';
import type { Unsubscribe } from './Signal';
import { Timer } from './Timer';

export type ComponentClass<T extends Component = Component> = new () => T;

/** How long a subscription lasts: while the component is enabled, or until it is destroyed. */
export type Lifetime = 'enabled' | 'alive';

interface Subscription {
  lifetime: Lifetime;
  subscribe: () => Unsubscribe;
  unsubscribe: Unsubscribe | null;
}

/**
 * Behaviour on a node. The hooks run in this order: `onAttach`, `onConfigured`, `onLoad`, `onEnable`, `start`,
 * `update`, `lateUpdate`, `onDisable`, `onDestroy`.
 */
export abstract class Component {
  node!: Node;
  private switchedOn = true;
  private loaded = false;
  private started = false;
  private running = false;
  private timers: Timer[] = [];
  private subscriptions: Subscription[] = [];

  /** When the component has got its node, which need not be active: for what must work on hidden templates too. */
  protected onAttach?(): void;
  /** When the layout has set the component's members. */
  protected onConfigured?(): void;
  /** Once, when the node is first active in the tree. */
  protected onLoad?(): void;
  protected onEnable?(): void;
  /** Once, before the first update. */
  protected start?(): void;
  update?(dt: number): void;
  lateUpdate?(): void;
  protected onDisable?(): void;
  /** At the end of the frame in which a loaded component's node was destroyed. */
  protected onDestroy?(): void;

  get isValid(): boolean {
    return this.node.isValid;
  }

  get enabled(): boolean {
    return this.switchedOn;
  }

  set enabled(enabled: boolean) {
    this.switchedOn = enabled;
    this.syncWithNode();
  }

  /** Enabled, on a node that is active in the tree. */
  get isRunning(): boolean {
    return this.running;
  }

  /** Calls back every `interval` seconds (0: every frame), `times` times. The time stands while not running. */
  schedule(callback: () => void, interval: number, times = Infinity): void {
    this.unschedule(callback);
    this.timers = [...this.timers, new Timer(callback, interval, times, scheduler.frame)];
    if (this.running) scheduler.timing.add(this);
  }

  /** Calls back after `delay` seconds; 0 is the next frame. Scheduling the same function again restarts its timer. */
  scheduleOnce(callback: () => void, delay = 0): void {
    this.schedule(callback, delay, 1);
  }

  unschedule(callback: () => void): void {
    for (const timer of this.timers) if (timer.callback === callback) timer.cancel();
  }

  unscheduleAll(): void {
    for (const timer of this.timers) timer.cancel();
  }

  /** Holds a subscription for the given lifetime. Call it once, typically in `onLoad`. */
  keep(lifetime: Lifetime, subscribe: () => Unsubscribe): void {
    if (!this.isValid) return;
    const unsubscribe = lifetime === 'alive' || this.running ? subscribe() : null;
    this.subscriptions.push({ lifetime, subscribe, unsubscribe });
  }

  /** @internal */
  attachTo(node: Node, members: object): void {
    this.node = node;
    this.onAttach?.();
    this.configure(members);
  }

  /** @internal */
  configure(members: object): void {
    applyAttributes(this, members);
    this.onConfigured?.();
  }

  /** @internal */
  runLoad(): void {
    if (this.loaded || !this.node.activeInHierarchy) return;
    this.loaded = true;
    this.onLoad?.();
  }

  /** @internal Enables or disables the component, as its node and its own switch demand. */
  syncWithNode(): void {
    const shouldRun = this.loaded && this.switchedOn && this.node.activeInHierarchy;
    if (shouldRun === this.running) return;
    this.running = shouldRun;
    if (shouldRun) {
      for (const entry of this.subscriptions) entry.unsubscribe ??= entry.subscribe();
      if (this.started) this.joinUpdates();
      else scheduler.starting.add(this);
      if (this.timers.length > 0) scheduler.timing.add(this);
      this.onEnable?.();
    } else {
      scheduler.leave(this);
      this.endSubscriptions('enabled');
      this.onDisable?.();
    }
  }

  /** @internal */
  runStart(): void {
    scheduler.starting.delete(this);
    this.started = true;
    this.joinUpdates();
    this.start?.();
  }

  /** @internal */
  runTimers(dt: number): void {
    for (const timer of this.timers) timer.advance(dt, scheduler.frame, () => this.running);
    if (this.timers.some((timer) => timer.isOver)) this.timers = this.timers.filter((timer) => !timer.isOver);
    if (this.timers.length === 0) scheduler.timing.delete(this);
  }

  /** @internal */
  dispose(): void {
    this.unscheduleAll();
    this.endSubscriptions('alive');
    this.subscriptions = [];
    if (this.loaded) scheduler.atEndOfFrame(() => this.onDestroy?.());
  }

  private joinUpdates(): void {
    if (this.update) scheduler.updating.add(this);
    if (this.lateUpdate) scheduler.lateUpdating.add(this);
  }

  private endSubscriptions(lifetime: Lifetime): void {
    for (const entry of this.subscriptions) {
      if (entry.lifetime !== lifetime) continue;
      entry.unsubscribe?.();
      entry.unsubscribe = null;
    }
  }
}
