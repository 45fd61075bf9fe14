import { ID_CARD_LENGTH } from '@/login/rules/limits';
import { AccountStageType } from '@/runtime/config/CommonEnum';
import type { Account } from './accounts';

const OLDEST_AGE = 120;
const STAGES_FROM_AGE = [
  [18, AccountStageType.NORMAL],
  [16, AccountStageType.YOUTH],
  [8, AccountStageType.BOY],
  [0, AccountStageType.CHILDREN],
] as const;

/**
 * Any number of the right length with a possible birth date passes, so that nobody has to type a real one.
 * Only the age group is kept. Returns whether the form passed.
 */
export function certify(account: Account, name: string, idCard: string, now: number): boolean {
  const age = name.trim() && idCard.length === ID_CARD_LENGTH ? ageOf(idCard, now) : undefined;
  const stage = STAGES_FROM_AGE.find(([from]) => age !== undefined && age >= from && age <= OLDEST_AGE)?.[1];
  if (stage) account.stage = stage;
  return stage !== undefined;
}

function ageOf(idCard: string, now: number): number | undefined {
  const digitsOf = (date: Date) => date.toJSON()?.slice(0, 10).replaceAll('-', '');
  const born = idCard.slice(6, 14);
  // A date such as 30 February is read as one in March, and so fails to come back the same.
  if (digitsOf(new Date(`${born.slice(0, 4)}-${born.slice(4, 6)}-${born.slice(6)}`)) !== born) return undefined;
  return Math.floor((Number(digitsOf(new Date(now))) - Number(born)) / 10_000);
}
