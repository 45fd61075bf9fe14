import { randomInt } from 'node:crypto';
import { PHONE_CODE_INTERVAL_SECONDS, PHONE_CODE_LENGTH } from '@/login/rules/limits';
import { refuse } from '@server/core';
import { AccountError } from './AccountError';

const LIFETIME_MS = 5 * 60_000;
/** At one time. More would scroll the others' codes off the console. */
const MOST_FOR_ONE_CALLER = 50;

/** One-time codes. They live in memory alone. */
export class PhoneCodes {
  private readonly latest = new Map<string, { code: string; issued: number; caller: string }>();

  issue(phone: string, caller: string, now: number): string {
    for (const [other, { issued }] of this.latest) if (issued + LIFETIME_MS <= now) this.latest.delete(other);
    const own = [...this.latest.values()].filter((entry) => entry.caller === caller);
    const nextAt = Math.max(
      (this.latest.get(phone)?.issued ?? -Infinity) + PHONE_CODE_INTERVAL_SECONDS * 1000,
      (own.at(-MOST_FOR_ONE_CALLER)?.issued ?? -Infinity) + LIFETIME_MS,
    );
    if (nextAt > now) refuse(AccountError.CodeTooSoon, Math.ceil((nextAt - now) / 1000));
    const code = String(randomInt(10 ** PHONE_CODE_LENGTH)).padStart(PHONE_CODE_LENGTH, '0');
    this.latest.delete(phone);
    this.latest.set(phone, { code, issued: now, caller });
    return code;
  }

  redeem(phone: string, code: string, now: number): boolean {
    const entry = this.latest.get(phone);
    if (entry?.code !== code || entry.issued + LIFETIME_MS <= now) return false;
    entry.code = '';
    return true;
  }
}
