import { refuse } from '@server/core';
import { AccountError } from './AccountError';

const FREE_TRIES = 5;
const FIRST_WAIT_MS = 30_000;
const LONGEST_WAIT_MS = 5 * 60_000;
const REMEMBERED_MS = 60 * 60_000;

/**
 * Slows down who guesses phone codes: the address that they come from, so that nobody can keep a number's owner out.
 * It lives in memory, where a refused step cannot give a try back.
 */
export class WrongCodes {
  private readonly misses = new Map<string, { count: number; last: number }>();

  /** Whether the code is right. After too many wrong ones it is not even looked at, for a time that doubles. */
  judge(caller: string, now: number, isRight: () => boolean): boolean {
    for (const [other, { last }] of this.misses) if (last + REMEMBERED_MS <= now) this.misses.delete(other);
    const { count, last } = this.misses.get(caller) ?? { count: 0, last: 0 };
    const waitMs = last + Math.min(FIRST_WAIT_MS * 2 ** (count - FREE_TRIES), LONGEST_WAIT_MS) - now;
    if (count >= FREE_TRIES && waitMs > 0) refuse(AccountError.TooManyTries, Math.ceil(waitMs / 1000));

    const right = isRight();
    if (right) this.misses.delete(caller);
    else this.misses.set(caller, { count: count + 1, last: now });
    return right;
  }
}
