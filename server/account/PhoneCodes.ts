import { randomInt } from 'node:crypto';
import { PHONE_CODE_INTERVAL_SECONDS, PHONE_CODE_LENGTH } from '@/login/rules/limits';
import { refuse } from '@server/core';
import { AccountError } from './AccountError';

const LIFETIME_MS = 5 * 60_000;
/** At one time. More would scroll the others' codes off the console. */
const MOST_FOR_ONE_CALLER = 50;

interface PhoneCode {
  phone: string;
  /** The address that asked for it. */
  caller: string;
  issued: number;
  /** Empty once it has been used. */
  code: string;
}

/**
 * One-time codes. They live in memory alone. Each holds beside newer ones, and each caller waits for his own alone, so
 * that nobody can keep a number's owner out by asking for it.
 */
export class PhoneCodes {
  /** The oldest first. */
  private codes: PhoneCode[] = [];

  issue(phone: string, caller: string, now: number): string {
    this.codes = this.codes.filter(({ issued }) => issued + LIFETIME_MS > now);
    const own = this.codes.filter((entry) => entry.caller === caller);
    const nextAt = Math.max(
      (own.findLast((entry) => entry.phone === phone)?.issued ?? -Infinity) + PHONE_CODE_INTERVAL_SECONDS * 1000,
      (own.at(-MOST_FOR_ONE_CALLER)?.issued ?? -Infinity) + LIFETIME_MS,
    );
    if (nextAt > now) refuse(AccountError.CodeTooSoon, Math.ceil((nextAt - now) / 1000));
    const code = String(randomInt(10 ** PHONE_CODE_LENGTH)).padStart(PHONE_CODE_LENGTH, '0');
    this.codes.push({ phone, caller, issued: now, code });
    return code;
  }

  redeem(phone: string, code: string, now: number): boolean {
    const entry = this.codes.find(
      (other) => other.phone === phone && other.code === code && other.issued + LIFETIME_MS > now,
    );
    if (entry) entry.code = '';
    return entry !== undefined;
  }
}
