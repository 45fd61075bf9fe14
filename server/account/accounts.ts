import { createHash, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import { AccountStageType } from '@/runtime/config/CommonEnum';
import { refuse, type Step } from '@server/core';
import { AccountError } from './AccountError';

const FIRST_UID = 100_000;
/** Each device that logs in has a password and a session of its own; those unused for longest give way. */
const MAX_DEVICES = 10;

export interface Account {
  uid: number;
  /** Cannot be guessed: it is all that a certification request shows. */
  openId: string;
  createTime: number;
  /** The last used first, as among the sessions. */
  passwordHashes: string[];
  /** Only of an account from the time when passwords were hashed slowly. */
  salt?: string;
  sessionHashes: string[];
  /** The session that was the last to enter the game by hand. */
  enteredHash?: string;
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

export const digest = (text: string) => createHash('sha256').update(text).digest('hex');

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

type Hashes = 'passwordHashes' | 'sessionHashes';

function keep(account: Account, kind: Hashes, secret: string): void {
  const hash = digest(secret);
  account[kind] = [hash, ...account[kind].filter((other) => other !== hash)].slice(0, MAX_DEVICES);
}

/** Whether it is kept, and so has been used once more. */
function accept(account: Account, kind: Hashes, secret: string): boolean {
  const isKept = account[kind].includes(digest(secret));
  if (isKept) keep(account, kind, secret);
  return isKept;
}

/**
 * Nobody chooses a password, so none can be guessed, and a quick digest keeps them safe. Each half is secret enough
 * for the one who has only the other.
 */
export function drawPassword(account: Account): string {
  const password = `${drawSecret()}.${drawSecret()}`;
  keep(account, 'passwordHashes', password);
  return password;
}

export const acceptPassword = (account: Account, password: string): boolean =>
  accept(account, 'passwordHashes', password);

/** Whether a device shows a password from that time, which gets a quick digest now. */
export function renewPassword(account: Account, password: string): boolean {
  const { salt, passwordHashes } = account;
  const place = salt === undefined ? -1 : passwordHashes.indexOf(scryptSync(password, salt, 32).toString('hex'));
  if (place >= 0) passwordHashes[place] = digest(password);
  return acceptPassword(account, password);
}

/** Returns the session's token. */
export function openSession(account: Account): string {
  const token = `${account.uid}.${drawSecret()}`;
  keep(account, 'sessionHashes', token);
  return token;
}

/** Another device may come back by itself, but takes the seat from this one only if he enters by hand there. */
export function noteEntry(account: Account, token: string): void {
  account.enteredHash = digest(token);
}

/** Whether he has entered by hand with the other device, which plays now. */
export const isOutrun = ({ sessionHashes, enteredHash }: Account, token: string, playing: string): boolean =>
  playing !== token && digest(playing) === enteredHash && sessionHashes.includes(digest(token));

export function accountOfSession(step: Step, token: string): Account {
  const account = accountOf(step, Number.parseInt(token));
  return accept(account, 'sessionHashes', token) ? account : refuse(AccountError.BadSession);
}
