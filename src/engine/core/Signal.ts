export type Unsubscribe = () => void;

/** Calls its listeners at once, in order. One removed meanwhile is passed over; one added waits for the next time. */
export class Signal<Args extends unknown[] = []> {
  private listeners: readonly ((...args: Args) => void)[] = [];

  get isEmpty(): boolean {
    return this.listeners.length === 0;
  }

  add(listener: (...args: Args) => void): Unsubscribe {
    this.listeners = [...this.listeners, listener];
    return () => this.remove(listener);
  }

  once(listener: (...args: Args) => void): Unsubscribe {
    const remove = this.add((...args) => {
      remove();
      listener(...args);
    });
    return remove;
  }

  remove(listener: (...args: Args) => void): void {
    this.listeners = this.listeners.filter((other) => other !== listener);
  }

  clear(): void {
    this.listeners = [];
  }

  emit(...args: Args): void {
    const listeners = this.listeners;
    for (const listener of listeners) {
      if (listeners === this.listeners || this.listeners.includes(listener)) listener(...args);
    }
  }
}
