import { createHash } from 'node:crypto';
import * as v from 'valibot';
import type {
  AccountData,
  AccountLoginReply,
  AccountPath,
  PasswordLogin,
  ServerAddress,
  Signed,
} from '@/login/messages';
import { MAX_ACCOUNT_NAME_LENGTH, PHONE_CODE_LENGTH } from '@/login/rules/limits';
import {
  AccountLoginResultType,
  AccountLoginStatus,
  AppLoginType,
  Language,
  PackageType,
  PlatformId,
} from '@/runtime/config/CommonEnum';
import { integer, refuse, type Step } from '@server/core';
import type { LocalServer } from '@server/LocalServer';
import { AccountError } from './AccountError';
import {
  acceptPassword,
  accountOf,
  accountOfSession,
  createAccount,
  drawPassword,
  findAccount,
  noteEntry,
  openSession,
  renewPassword,
  sameSecret,
  type Account,
} from './accounts';
import { certify } from './certify';
import { GAME_SERVERS, gameServerOf, OPEN_SERVER, refuseUnlessOpen } from './gameServers';
import { NOTICES } from './notices';
import type { PasswordCookies } from './PasswordCookies';

const LOGIN_CODE = 1;
const CODE = new RegExp(`^\\d{${PHONE_CODE_LENGTH}}$`);
const ACCOUNT_NAME = new RegExp(`^[0-9A-Za-z]{1,${MAX_ACCOUNT_NAME_LENGTH}}$`);

interface Call {
  server: LocalServer;
  step: Step;
  /** The address from which the request came. */
  caller: string;
  /** Where this client reaches the game link. */
  address: ServerAddress;
  cookies: PasswordCookies;
}

type PathHandler<Path extends AccountPath> = (call: Call, form: unknown) => AccountData<Path>;

function path<Form extends object, Data>(
  schema: v.GenericSchema<unknown, Form>,
  run: (call: Call, form: Form) => Data,
) {
  return (call: Call, form: unknown) => run(call, v.parse(schema, form));
}

// A form carries nothing but text.
const text = v.pipe(v.string(), v.maxLength(256));
const number = v.pipe(text, v.transform(Number), integer);
const member = <Enum extends v.Enum>(members: Enum) =>
  v.pipe(
    v.unknown(),
    v.transform((value): unknown => Number(value)),
    v.enum(members),
  );
const signed = { time: number, sign: text };
const serverQuery = v.object({ ...signed, serverId: number });
const listQuery = v.object({ token: text, packageType: member(PackageType) });
const platformId = member(PlatformId);

export function signOf(time: number, clientSecure: string): string {
  return createHash('md5').update(`${time}${clientSecure}`).digest('hex');
}

/** Any page is told the secret, and `time` comes from the device's clock: a sign proves neither who asks nor when. */
function checkSign({ server, step }: Call, { time, sign }: Signed) {
  if (!sameSecret(sign, signOf(time, server.accounts.clientSecure(step)))) refuse(AccountError.BadSign);
}

function accountNamed(step: Step, name: string) {
  return ACCOUNT_NAME.test(name) ? findAccount(step, name) : refuse(AccountError.BadAccountName);
}

function redeemCode({ server, step, caller }: Call, phone: string, code: string, test: number): boolean {
  if (test === 1 && server.options.trustTestFlag) return true;
  const { codes, wrongCodes } = server.accounts;
  return CODE.test(code) && wrongCodes.judge(caller, step.now, () => codes.redeem(phone, code, step.now));
}

/** Its check takes so long that strangers are slowed down. */
const showsOldPassword = ({ server, step, caller }: Call, account: Account, key: string): boolean =>
  account.salt !== undefined &&
  !CODE.test(key) &&
  server.accounts.wrongCodes.judge(caller, step.now, () => renewPassword(account, key));

/** For the device to keep: sealed, or in two parts. */
function issuePassword({ cookies }: Call, account: Account): string {
  const password = drawPassword(account);
  cookies.keep(password);
  return password;
}

function logIn(call: Call, { openId, openKey, test }: PasswordLogin): AccountLoginReply {
  const account = accountNamed(call.step, openId);
  if (!account) return { status: AccountLoginStatus.ABSENT, token: '' };
  const refused = { status: AccountLoginStatus.PASS_ERROR, token: '' };
  // Without a key the client only asks whether the number has an account.
  if (!openKey) return refused;
  const key = call.cookies.complete(openKey);
  const knowsPassword = acceptPassword(account, key) || showsOldPassword(call, account, key);
  if (!knowsPassword && !redeemCode(call, openId, openKey, test)) return refused;
  const password = knowsPassword ? undefined : issuePassword(call, account);
  return { status: AccountLoginStatus.NORMAL, token: openSession(account), password };
}

function logInByPlatform({ server, step }: Call, platformId: PlatformId, id: string): AccountLoginReply {
  if (!server.switches.allowPlatformLogins) refuse(AccountError.PlatformClosed);
  // No phone account can have a colon in its name.
  const name = `${platformId}:${id}`;
  const account = findAccount(step, name) ?? createAccount(step, name);
  return { status: AccountLoginStatus.NORMAL, token: openSession(account), platformId };
}

export const PATHS: { [Path in AccountPath]: PathHandler<Path> } = {
  clientSettings: ({ server, step }) => ({ CLIENT_SECURE: server.accounts.clientSecure(step) }),

  getNotice: path(
    v.object({ ...signed, packageType: member(PackageType), platformId, languageType: member(Language) }),
    (call, form) => {
      checkSign(call, form);
      return NOTICES;
    },
  ),

  getServerInfo: path(serverQuery, (call, form) => {
    checkSign(call, form);
    gameServerOf(form.serverId);
    return call.address;
  }),

  getServerStatus: path(serverQuery, (call, form) => {
    checkSign(call, form);
    return gameServerOf(form.serverId).status;
  }),

  sendCode: path(v.object({ ...signed, accountName: text, type: number, test: number }), (call, form) => {
    checkSign(call, form);
    const { server, step, caller } = call;
    const known = accountNamed(step, form.accountName) !== undefined;
    if (known !== (form.type === LOGIN_CODE)) refuse(known ? AccountError.AccountExists : AccountError.NoSuchAccount);
    // The console stands in for the text message.
    server.log(`Code for ${form.accountName}: ${server.accounts.codes.issue(form.accountName, caller, step.now)}`);
    return undefined;
  }),

  accountlogin: path(
    v.union([
      v.object({ platformId, app_login_type: member(AppLoginType), openId: text, openKey: text, test: number }),
      v.object({ platformId, uid: text }),
    ]),
    (call, form) => {
      if ('uid' in form) return logInByPlatform(call, form.platformId, form.uid);
      if (form.platformId !== PlatformId.DEFAULT_ACCOUNT) return logInByPlatform(call, form.platformId, form.openId);
      return logIn(call, form);
    },
  ),

  register: path(
    v.object({ accountName: text, password: text, phone_code: text, test: number }),
    (call, { accountName, phone_code, test }) => {
      if (accountNamed(call.step, accountName)) refuse(AccountError.AccountExists);
      if (!redeemCode(call, accountName, phone_code, test)) refuse(AccountError.WrongCode);
      // The client logs in with whatever comes back, so nobody depends on the password that was sent.
      return { accountName, password: issuePassword(call, createAccount(call.step, accountName)) };
    },
  ),

  'token/validator': path(listQuery, ({ server, step }, { token }) => {
    const { openId, stage, serverIds } = accountOfSession(step, token);
    const { serverId, serverName, serverNum } = gameServerOf(serverIds[0] ?? OPEN_SERVER.serverId);
    const addiction = { loginResult: server.switches.playLimit, stage };
    return { token, openId, addiction, serverId, serverName, serverNum };
  }),

  certification: path(v.object({ name: text, id_card: text, openId: text }), ({ server, step }, form) => {
    const account = accountOf(step, step.records('uidByOpenId').get(form.openId));
    const passed = certify(account, form.name, form.id_card, step.now);
    return passed ? server.switches.playLimit : AccountLoginResultType.ERROR;
  }),

  serverlist: path(listQuery, ({ step, address }, { token }) => {
    accountOfSession(step, token);
    return GAME_SERVERS.map((server) => ({ ...server, ...address }));
  }),

  userserverlist: path(listQuery, ({ step }, { token }) => {
    const { serverIds } = accountOfSession(step, token);
    return { historyServerIds: serverIds, lastServerId: serverIds[0] ?? 0 };
  }),

  userlogin: path(v.object({ token: text, serverId: number }), ({ server, step }, { token, serverId }) => {
    const account = accountOfSession(step, token);
    refuseUnlessOpen(serverId);
    if (server.switches.playLimit !== AccountLoginResultType.NORMAL) refuse(AccountError.PlayLimited);
    // Until he has a commander: whoever was called away from the opening story hears it again.
    const firstLogin = !step.records('players').get(account.uid);
    account.serverIds = [...new Set([serverId, ...account.serverIds])];
    noteEntry(account, token);
    return { uid: account.uid, createTime: account.createTime, firstLogin };
  }),
};

export const isAccountPath = (name: string): name is AccountPath => Object.hasOwn(PATHS, name);
