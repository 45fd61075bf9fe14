import { createHash, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import { AccountStageType } from '@/runtime/config/CommonEnum';
import { refuse, type Step } from '@server/core';
import { AccountError } from './AccountError';

const FIRST_UID = 100_000;
/** Each device that logs in has a password and a session of its own; the oldest give way. */
const MAX_DEVICES = 10;

export interface Account {
  uid: number;
  /** Cannot be guessed: it is all that a certification request shows. */
  openId: string;
  createTime: number;
  passwordHashes: string[];
  /** Only of an account from the time when passwords were hashed slowly. */
  salt?: string;
  sessionHashes: string[];
  stage: AccountStageType;
  /** The servers entered so far, the last one first. */
  serverIds: number[];
}

declare module '@server/core/registries' {
  interface Records {
    accounts: Account;
    uidByAccountName: number;
    uidByOpenId: number;
  }
}

export const drawSecret = () => randomBytes(24).toString('base64url');

export function sameSecret(a: string, b: string): boolean {
  return timingSafeEqual(Buffer.from(digest(a)), Buffer.from(digest(b)));
}

const digest = (text: string) => createHash('sha256').update(text).digest('hex');

export function createAccount(step: Step, name: string): Account {
  const uid = FIRST_UID + step.nextId('uid');
  const openId = drawSecret();
  step.records('uidByAccountName').set(name, uid);
  step.records('uidByOpenId').set(openId, uid);
  return step.records('accounts').set(uid, {
    uid,
    openId,
    createTime: step.now,
    passwordHashes: [],
    sessionHashes: [],
    stage: AccountStageType.DEFAULT,
    serverIds: [],
  });
}

export function findAccount(step: Step, name: string): Account | undefined {
  return step.records('accounts').get(step.records('uidByAccountName').get(name) ?? 0);
}

export function accountOf(step: Step, uid: number | undefined): Account {
  return step.records('accounts').get(uid ?? 0) ?? refuse(AccountError.BadSession);
}

/** Nobody chooses a password, so none can be guessed, and a quick digest keeps them safe. */
export function drawPassword(account: Account): string {
  const password = drawSecret();
  account.passwordHashes = [digest(password), ...account.passwordHashes].slice(0, MAX_DEVICES);
  return password;
}

export const hasPassword = ({ passwordHashes }: Account, password: string): boolean =>
  passwordHashes.includes(digest(password));

/** Whether a device shows a password from that time, which gets a quick digest now. */
export function renewPassword({ salt, passwordHashes }: Account, password: string): boolean {
  const place = salt === undefined ? -1 : passwordHashes.indexOf(scryptSync(password, salt, 32).toString('hex'));
  if (place < 0) return false;
  passwordHashes[place] = digest(password);
  return true;
}

/** Returns the session's token. */
export function openSession(account: Account): string {
  const token = `${account.uid}.${drawSecret()}`;
  account.sessionHashes = [digest(token), ...account.sessionHashes].slice(0, MAX_DEVICES);
  return token;
}

export function accountOfSession(step: Step, token: string): Account {
  const account = accountOf(step, Number.parseInt(token));
  return account.sessionHashes.includes(digest(token)) ? account : refuse(AccountError.BadSession);
}
