import { randomInt } from 'node:crypto';
import { PHONE_CODE_INTERVAL_SECONDS, PHONE_CODE_LENGTH } from '@/login/rules/limits';
import { refuse } from '@server/core';
import { AccountError } from './AccountError';

const LIFETIME_MS = 5 * 60_000;
const TRIES = 5;

/** One-time codes. They live in memory alone, where a refused step cannot give a try back. */
export class PhoneCodes {
  private readonly latest = new Map<string, { code: string; issued: number; triesLeft: number }>();

  issue(phone: string, now: number): string {
    for (const [other, { issued }] of this.latest) if (issued + LIFETIME_MS <= now) this.latest.delete(other);
    const secondsLeft = PHONE_CODE_INTERVAL_SECONDS - (now - (this.latest.get(phone)?.issued ?? -Infinity)) / 1000;
    if (secondsLeft > 0) refuse(AccountError.CodeTooSoon, Math.ceil(secondsLeft));
    const code = String(randomInt(10 ** PHONE_CODE_LENGTH)).padStart(PHONE_CODE_LENGTH, '0');
    this.latest.set(phone, { code, issued: now, triesLeft: TRIES });
    return code;
  }

  redeem(phone: string, code: string, now: number): boolean {
    const entry = this.latest.get(phone);
    if (!entry?.triesLeft || entry.issued + LIFETIME_MS <= now) return false;
    const right = entry.code === code;
    entry.triesLeft = right ? 0 : entry.triesLeft - 1;
    return right;
  }
}
