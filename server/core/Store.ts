import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { open, type RootDatabase } from 'lmdb';

/** Key → new text, or `undefined` to delete. */
export type Changes = Map<string, string | undefined>;

/** The disk is full, or fails. Whatever was to be stored is as it was. */
export class DiskError extends Error {
  constructor(reason: unknown) {
    super(reason instanceof Error ? reason.message : String(reason));
  }
}

/** The number of a process that reads it. Those that were killed don't count, and this one has not read anything yet. */
const readerOf = (db: RootDatabase<string, string>): string | undefined => /^\s*(\d+)/m.exec(db.readerList())?.[1];

/** Texts by key on disk. A commit is whole or not at all, and flushed before it returns. */
export class Store {
  private readonly db: RootDatabase<string, string>;

  constructor(dataDir: string) {
    try {
      mkdirSync(dataDir, { recursive: true, mode: 0o700 });
      const path = join(dataDir, 'game.mdb');
      this.db = open({ path, encoding: 'string', compression: true, overlappingSync: false });
      // Each would keep its own players, and half of the news would never reach them.
      const other = readerOf(this.db);
      if (other) {
        void this.db.close();
        throw new Error(`another server runs on it. Stop process ${other} first`);
      }
    } catch (error) {
      throw new DiskError(error);
    }
  }

  read(key: string): string | undefined {
    return this.db.get(key);
  }

  /** The keys that begin with `prefix`, in order. */
  keys(prefix: string, limit?: number): string[] {
    return [...this.db.getKeys({ start: prefix, end: `${prefix}\u{10ffff}`, limit })];
  }

  commit(changes: Changes): void {
    if (changes.size === 0) return;
    this.batch(() => {
      for (const [key, text] of changes) {
        if (text === undefined) this.db.removeSync(key);
        else this.db.putSync(key, text);
      }
    });
  }

  /** The commits within `work` reach the disk together, when it returns. */
  batch(work: () => void): void {
    let isDone = false;
    try {
      this.db.transactionSync(() => {
        work();
        isDone = true;
      });
    } catch (error) {
      throw isDone ? new DiskError(error) : error;
    }
  }

  close(): Promise<void> {
    return this.db.close();
  }
}
