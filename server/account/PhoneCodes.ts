import { randomInt } from 'node:crypto';
import { PHONE_CODE_LENGTH } from '@/login/rules/limits';

const LIFETIME_MS = 5 * 60_000;
const TRIES = 5;

/** One-time codes. They live in memory alone, where a refused step cannot give a try back. */
export class PhoneCodes {
  private readonly pending = new Map<string, { code: string; expires: number; triesLeft: number }>();

  issue(phone: string, now: number): string {
    for (const [other, { expires }] of this.pending) if (expires <= now) this.pending.delete(other);
    const code = String(randomInt(10 ** PHONE_CODE_LENGTH)).padStart(PHONE_CODE_LENGTH, '0');
    this.pending.set(phone, { code, expires: now + LIFETIME_MS, triesLeft: TRIES });
    return code;
  }

  redeem(phone: string, code: string, now: number): boolean {
    const entry = this.pending.get(phone);
    if (!entry || entry.expires <= now) return false;
    const right = entry.code === code;
    if (right || --entry.triesLeft === 0) this.pending.delete(phone);
    return right;
  }
}
