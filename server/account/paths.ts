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
import { MAX_ACCOUNT_NAME_LENGTH } from '@/login/rules/limits';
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
  accountOf,
  accountOfSession,
  addPassword,
  createAccount,
  drawSecret,
  findAccount,
  hasPassword,
  openSession,
  sameSecret,
} from './accounts';
import { certify } from './certify';
import { GAME_SERVERS, gameServerOf, OPEN_SERVER, refuseUnlessOpen } from './gameServers';
import { NOTICES } from './notices';

const MIN_PASSWORD_LENGTH = 8;
const LOGIN_CODE = 1;
const ACCOUNT_NAME = new RegExp(`^[0-9A-Za-z]{1,${MAX_ACCOUNT_NAME_LENGTH}}$`);

interface Call {
  server: LocalServer;
  step: Step;
  /** Where this client reaches the game link. */
  address: ServerAddress;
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

/** `time` comes from the device's clock, so its age proves nothing. */
function checkSign({ server, step }: Call, { time, sign }: Signed) {
  if (!sameSecret(sign, signOf(time, server.accounts.clientSecure(step)))) refuse(AccountError.BadSign);
}

function accountNamed(step: Step, name: string) {
  return ACCOUNT_NAME.test(name) ? findAccount(step, name) : refuse(AccountError.BadAccountName);
}

function redeemCode({ server, step }: Call, phone: string, code: string, test: number): boolean {
  return (test === 1 && server.options.trustTestFlag) || server.accounts.codes.redeem(phone, code, step.now);
}

function judgeKey({ server, step }: Call, accountName: string, isRight: () => boolean): boolean {
  return server.accounts.wrongKeys.judge(accountName, step.now, isRight);
}

function logIn(call: Call, { openId, openKey, test }: PasswordLogin): AccountLoginReply {
  const account = accountNamed(call.step, openId);
  if (!account) return { status: AccountLoginStatus.ABSENT, token: '' };
  const refused = { status: AccountLoginStatus.PASS_ERROR, token: '' };
  // Without a key the client only asks whether the number has an account.
  if (!openKey) return refused;
  let password: string | undefined;
  const admitted = judgeKey(call, openId, () => {
    if (hasPassword(account, openKey)) return true;
    if (redeemCode(call, openId, openKey, test)) password = addPassword(account, drawSecret());
    return password !== undefined;
  });
  return admitted ? { status: AccountLoginStatus.NORMAL, token: openSession(account), password } : refused;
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
    const { server, step } = call;
    const known = accountNamed(step, form.accountName) !== undefined;
    if (known !== (form.type === LOGIN_CODE)) refuse(known ? AccountError.AccountExists : AccountError.NoSuchAccount);
    // The console stands in for the text message.
    server.log(`Code for ${form.accountName}: ${server.accounts.codes.issue(form.accountName, step.now)}`);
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
    (call, { accountName, password, phone_code, test }) => {
      if (accountNamed(call.step, accountName)) refuse(AccountError.AccountExists);
      const isRight = () => redeemCode(call, accountName, phone_code, test);
      if (!judgeKey(call, accountName, isRight)) refuse(AccountError.WrongCode);
      // The client logs in with whatever comes back, so a password that anybody could guess is simply replaced.
      const guessable = password === accountName || password.length < MIN_PASSWORD_LENGTH;
      const account = createAccount(call.step, accountName);
      return { accountName, password: addPassword(account, guessable ? drawSecret() : password) };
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
    const firstLogin = account.serverIds.length === 0;
    account.serverIds = [...new Set([serverId, ...account.serverIds])];
    return { uid: account.uid, createTime: account.createTime, firstLogin };
  }),
};

export const isAccountPath = (name: string): name is AccountPath => Object.hasOwn(PATHS, name);
