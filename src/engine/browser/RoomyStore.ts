import type { KeyValueStore } from '../platform';

/** A store that is never full: what the one beneath it has no room for holds until the page is left. */
export class RoomyStore implements KeyValueStore {
  private readonly unsaved = new Map<string, string>();

  constructor(private readonly lasting: KeyValueStore) {}

  getItem(key: string): string | null {
    return this.unsaved.get(key) ?? this.lasting.getItem(key);
  }

  setItem(key: string, value: string): void {
    try {
      this.lasting.setItem(key, value);
      this.unsaved.delete(key);
    } catch {
      this.unsaved.set(key, value);
    }
  }

  removeItem(key: string): void {
    this.unsaved.delete(key);
    this.lasting.removeItem(key);
  }
}
