import { refuse } from '@server/core';
import { AccountError } from './AccountError';

const FREE_TRIES = 5;
const FIRST_WAIT_MS = 30_000;
/** Short, since a stranger's wrong tries keep the owner out too. */
const LONGEST_WAIT_MS = 5 * 60_000;
const REMEMBERED_MS = 60 * 60_000;

/** Slows down who guesses codes or passwords. It lives in memory, where a refused step cannot give a try back. */
export class WrongKeys {
  private readonly misses = new Map<string, { count: number; last: number }>();

  /** Whether the key is right. After too many wrong ones it is not even looked at, for a time that doubles. */
  judge(accountName: string, now: number, isRight: () => boolean): boolean {
    for (const [name, { last }] of this.misses) if (last + REMEMBERED_MS <= now) this.misses.delete(name);
    const { count, last } = this.misses.get(accountName) ?? { count: 0, last: 0 };
    const waitMs = last + Math.min(FIRST_WAIT_MS * 2 ** (count - FREE_TRIES), LONGEST_WAIT_MS) - now;
    if (count >= FREE_TRIES && waitMs > 0) refuse(AccountError.TooManyTries, Math.ceil(waitMs / 1000));

    const right = isRight();
    if (right) this.misses.delete(accountName);
    else this.misses.set(accountName, { count: count + 1, last: now });
    return right;
  }
}
