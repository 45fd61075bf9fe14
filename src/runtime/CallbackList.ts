interface Entry {
  callback: (value: never) => void;
  target: object | undefined;
  removed: boolean;
}

/** Callbacks by key, called in the order of registration. One removed during a call is skipped, one added waits. */
export class CallbackList {
  // The lists are replaced, never changed, so a running call needs no copy.
  private readonly entries = new Map<string, readonly Entry[]>();

  add(key: string, callback: Entry['callback'], target?: object): void {
    const list = this.entries.get(key) ?? [];
    if (list.some((entry) => entry.callback === callback && entry.target === target)) return;
    this.entries.set(key, [...list, { callback, target, removed: false }]);
  }

  remove(key: string, callback: Entry['callback'], target?: object): void {
    this.removeWhere(key, (entry) => entry.callback === callback && entry.target === target);
  }

  removeTarget(target: object): void {
    for (const key of this.entries.keys()) this.removeWhere(key, (entry) => entry.target === target);
  }

  has(key: string): boolean {
    return Boolean(this.entries.get(key)?.length);
  }

  invoke(key: string, value: unknown): void {
    for (const entry of this.entries.get(key) ?? []) {
      if (!entry.removed) Reflect.apply(entry.callback, entry.target, [value]);
    }
  }

  private removeWhere(key: string, matches: (entry: Entry) => boolean): void {
    const list = this.entries.get(key) ?? [];
    for (const entry of list) entry.removed = matches(entry);
    this.entries.set(
      key,
      list.filter((entry) => !entry.removed),
    );
  }
}
