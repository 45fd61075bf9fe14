import { scryptSync } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { request } from 'node:http';
import { join } from 'node:path';
import { json } from 'node:stream/consumers';
import { afterEach, beforeEach, describe, expect, it, onTestFinished } from 'vitest';
import {
  AccountLoginResultType,
  AccountLoginStatus,
  AccountStageType,
  KickOffType,
  PlatformId,
  ServerStatusType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { GeneralError } from '@server/core';
import { TestAccount } from '@testing/TestAccount';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';
import { AccountError } from './AccountError';
import { findAccount } from './accounts';

let server: TestServer;
let account: TestAccount;
beforeEach(async () => {
  server = await TestServer.start({ realTime: () => Date.UTC(2027, 5, 15) });
  account = new TestAccount(server);
});
afterEach(() => server.dispose());

const refused = (request: Promise<unknown>, statusCode: number) =>
  expect(request).rejects.toMatchObject({ statusCode });
const refusedFor = (request: Promise<unknown>, statusCode: number, seconds: number) =>
  expect(request).rejects.toMatchObject({ statusCode, errorCodeParams: [seconds] });
const wrong = (code: string) => code.replace(/^./, (digit) => String((Number(digit) + 1) % 10));
/** As if it asked from another machine. */
const elsewhere = (account: TestAccount) => Object.assign(account, { headers: { 'X-Forwarded-For': '192.0.2.7' } });
const waitForNextCode = () => server.switches.turnClock(90_000);
const session = () => ({ token: account.token, packageType: 1 });
const statusOf = async (key: string, test = 0) => (await account.tryKey(key, test)).status;

describe('phone accounts', () => {
  it('tells a new number from a known one, and registers each once', async () => {
    expect(await statusOf('')).toBe(AccountLoginStatus.ABSENT);
    await refused(account.requestCode('login'), AccountError.NoSuchAccount);
    await account.register();
    expect(await account.tryKey('')).toEqual({ status: AccountLoginStatus.PASS_ERROR, token: '' });
    expect(await statusOf(account.password)).toBe(AccountLoginStatus.NORMAL);
    await refused(account.requestCode('register'), AccountError.AccountExists);
    waitForNextCode();
    await refused(account.register(await account.requestCode('login')), AccountError.AccountExists);
    await refused(new TestAccount(server, '1\n2').requestCode('register'), AccountError.BadAccountName);
  });

  it('trades a code, once, for a secret, and lets the other device keep its own', async () => {
    await account.register();
    waitForNextCode();
    const code = await account.requestCode('login');
    const { password = '' } = await account.tryKey(code);
    expect(code).toMatch(/^\d{6}$/);
    expect([await statusOf(code), await statusOf(password), await statusOf(account.password)]).toEqual([1, 0, 0]);
  });

  it.each([
    { waitMs: 299_999, holds: true },
    { waitMs: 300_000, holds: false },
  ])('a code after $waitMs ms holds: $holds', async ({ waitMs, holds }) => {
    const code = await account.requestCode('register');
    server.switches.turnClock(waitMs);
    await (holds ? account.register(code) : refused(account.register(code), AccountError.WrongCode));
  });

  it('sends a number one code in 90 seconds, and one caller few for all numbers', async () => {
    await account.requestCode('register');
    server.switches.turnClock(89_001);
    await refusedFor(account.requestCode('register'), AccountError.CodeTooSoon, 1);
    for (const _ of oneTo(49)) await new TestAccount(server).requestCode('register');
    await refusedFor(new TestAccount(server).requestCode('register'), AccountError.CodeTooSoon, 211);
    await elsewhere(new TestAccount(server)).requestCode('register');
  });

  it('lets the owner ask for codes, and use each for its five minutes, whoever else asks for his number', async () => {
    await account.register();
    const stranger = elsewhere(new TestAccount(server, account.phone));
    waitForNextCode();
    await stranger.requestCode('login');
    const code = await account.requestCode('login');
    waitForNextCode();
    await stranger.requestCode('login');
    const newer = await account.requestCode('login');
    expect([await statusOf(newer), await statusOf(code), await statusOf(code)]).toEqual([0, 0, 1]);
  });

  it('lets who guesses codes wait ever longer, until a right one comes', async () => {
    await account.register();
    waitForNextCode();
    const code = await account.requestCode('login');
    for (const _ of oneTo(4)) await account.tryKey(wrong(code));
    for (const seconds of [30, 60, 120]) {
      expect(await statusOf(wrong(code))).toBe(AccountLoginStatus.PASS_ERROR);
      await refusedFor(account.tryKey(code), AccountError.TooManyTries, seconds);
      server.switches.turnClock(seconds * 1000);
    }
    for (const key of [code, wrong(code)]) await account.tryKey(key);
    expect(await statusOf(wrong(code))).toBe(AccountLoginStatus.PASS_ERROR);
  });

  it('keeps no owner out, whatever a stranger tries with his number', async () => {
    const stranger = elsewhere(new TestAccount(server, account.phone));
    const code = await account.requestCode('register');
    for (const _ of oneTo(5)) await refused(stranger.register(wrong(code)), AccountError.WrongCode);
    await refused(stranger.register(code), AccountError.TooManyTries);
    await account.register(code);
    for (const _ of oneTo(20)) await stranger.tryKey('a guess');
    expect(await statusOf(account.password)).toBe(AccountLoginStatus.NORMAL);
  });

  it('keeps the password that is used, however often another device logs in by code', async () => {
    await account.register();
    const byCode = async () => {
      waitForNextCode();
      return (await account.tryKey(await account.requestCode('login'))).password ?? '';
    };
    const first = await byCode();
    for (const _ of oneTo(10)) {
      expect(await statusOf(account.password)).toBe(AccountLoginStatus.NORMAL);
      await byCode();
    }
    expect([await statusOf(account.password), await statusOf(first)]).toEqual([0, 1]);
  });

  it('takes a password of which the browser keeps a part, and neither part alone', async () => {
    const start = (await account.register()).password.replace(/[^.]+$/, '');
    expect([await statusOf(''), await statusOf(start)]).toEqual([1, 0]);
    account.headers = {};
    expect(await statusOf(start)).toBe(AccountLoginStatus.PASS_ERROR);
  });

  it('takes no password that a client has chosen', async () => {
    account.password = account.phone;
    await account.register();
    expect([await statusOf(account.phone), await statusOf(account.password)]).toEqual([1, 0]);
  });

  it('still takes the password that a device has kept since passwords were hashed slowly', async () => {
    await account.register();
    const hash = scryptSync('an old one', 'salt', 32).toString('hex');
    server.game.step((step) =>
      Object.assign(findAccount(step, account.phone) ?? {}, { salt: 'salt', passwordHashes: [hash] }),
    );
    expect([await statusOf('another'), await statusOf('an old one'), await statusOf('an old one')]).toEqual([1, 0, 0]);
    for (const _ of oneTo(5)) await account.tryKey('a guess');
    await refused(account.tryKey('a guess'), AccountError.TooManyTries);
    expect(await statusOf('an old one')).toBe(AccountLoginStatus.NORMAL);
  });

  it('heeds the test flag only when started for it', async () => {
    await refused(account.register('any', 1), AccountError.WrongCode);
    await account.register();
    expect(await statusOf('any', 1)).toBe(AccountLoginStatus.PASS_ERROR);

    const trusting = await TestServer.start({ trustTestFlag: true });
    onTestFinished(() => trusting.dispose());
    account = await new TestAccount(trusting).register('any', 1);
    expect([await statusOf('', 1), await statusOf('any', 0), await statusOf('any', 1)]).toEqual([1, 1, 0]);
  });

  it('refuses outside platforms until they are switched on', async () => {
    const form = { platformId: PlatformId.QUICK, uid: 'u1', token: 't', channelId: 'c', imei: '' };
    await refused(account.post('accountlogin', form), AccountError.PlatformClosed);
    server.console.run('platforms on');
    expect(await account.post('accountlogin', form)).toMatchObject({ status: 0, platformId: PlatformId.QUICK });
  });

  it('keeps and logs no password, token, real name or identity number', async () => {
    await (await account.register()).logIn();
    const { openId } = await account.post('token/validator', session());
    await account.post('certification', { name: '欧阳真名', id_card: '123456199001017890', openId });
    const kept = readFileSync(join(server.options.dataDir, 'game.mdb'), 'utf8') + server.logged.join();
    const secrets = [account.password, account.token, '欧阳真名', '19900101'];
    expect([openId, ...secrets].filter((text) => kept.includes(text))).toEqual([openId]);
  });
});

describe('signed requests', () => {
  it('pass with any time, but only with the right sign', async () => {
    const old = await account.signature(1);
    expect(await account.post('getServerStatus', { serverId: 2, ...old })).toBe(ServerStatusType.FULL);
    const forged = { ...old, time: 2, serverId: 1, accountName: '1', type: 0, test: 0 };
    for (const path of ['getNotice', 'getServerInfo', 'getServerStatus', 'sendCode'] as const) {
      const form = { ...forged, packageType: 1, platformId: 10, languageType: 1 };
      await refused(account.post(path, form), AccountError.BadSign);
    }
  });

  it('use the secret of the setting, or one drawn for this server for good', async () => {
    const drawn = await account.post('clientSettings', {});
    expect(drawn.CLIENT_SECURE).toMatch(/^[0-9a-z]{31}$/i);
    await server.restart();
    expect(await account.post('clientSettings', {})).toEqual(drawn);

    const configured = await TestServer.start({ clientSecure: 'a'.repeat(31) });
    onTestFinished(() => configured.dispose());
    const form = { serverId: 1, time: 5, sign: '01802378ef7ac91fe6787ac0c898cdaa' };
    expect(await new TestAccount(configured).post('getServerStatus', form)).toBe(ServerStatusType.FREE);
  });
});

describe('servers', () => {
  it('lets an account into the open one only, and remembers that', async () => {
    const { token } = await (await account.register()).tryKey(account.password);
    const enter = (serverId: number) => account.post('userlogin', { token, serverId });
    const history = () => account.post('userserverlist', { token, packageType: 1 });
    await refused(enter(2), AccountError.ServerFull);
    await refused(enter(3), AccountError.ServerNotOpen);
    await refused(enter(4), AccountError.NoSuchServer);
    expect(await history()).toEqual({ historyServerIds: [], lastServerId: 0 });
    await enter(1);
    expect(await history()).toEqual({ historyServerIds: [1], lastServerId: 1 });
  });

  it('calls each entry the first until the player has a commander', async () => {
    const { token } = await (await account.register()).tryKey(account.password);
    const enter = async (session: string) =>
      (await account.post('userlogin', { token: session, serverId: 1 })).firstLogin;
    const { account: veteran } = await TestPlayer.join(server);
    expect([await enter(token), await enter(token), await enter(veteran.token)]).toEqual([true, true, false]);
  });

  it.each(['token/validator', 'serverlist', 'userserverlist', 'userlogin'] as const)(
    '%s needs a session',
    async (path) => {
      const { uid } = await (await account.register()).logIn();
      const form = { token: `${uid}.guess`, packageType: 1, serverId: 1 };
      await refused(account.post(path, form), AccountError.BadSession);
    },
  );

  it.each([
    [{ Host: '192.168.1.7:5173' }, { ip: 'ws://192.168.1.7', port: 5173 }],
    [
      { Host: 'game.example', 'X-Forwarded-Proto': 'https' },
      { ip: 'wss://game.example', port: 443 },
    ],
  ])('hands out the address that the request came to: %j', async (headers, address) => {
    const { token } = await (await account.register()).logIn();
    const reply = await new Promise((resolve) =>
      request(`${server.url}serverlist`, { method: 'POST', headers }, (response) => resolve(json(response))).end(
        `token=${token}&packageType=1`,
      ),
    );
    expect(reply).toMatchObject({ data: [address, address, address] });
  });

  it.each(['a b', 'host:port', '[::1'])('takes the host %j for a bad request, not for its own fault', async (Host) => {
    const status = await new Promise((resolve) =>
      request(`${server.url}clientSettings`, { method: 'POST', headers: { Host } }, (response) =>
        resolve(response.resume().statusCode),
      ).end(),
    );
    expect(status).toBe(400);
  });

  it('answers a form that is incomplete or too large without harm', async () => {
    const post = (body: string) => fetch(`${server.url}register`, { method: 'POST', body });
    expect(await (await post('accountName=1')).json()).toEqual({ statusCode: GeneralError.BadRequest });
    expect((await post('x'.repeat(100_000))).status).toBe(413);
  });
});

describe('certification', () => {
  it('finds the age group in any possible birth date, and keeps it through a refused form', async () => {
    await (await account.register()).logIn();
    const { openId } = await account.post('token/validator', session());
    for (const [born, result, stage] of [
      ['20090230', 0, AccountStageType.DEFAULT],
      ['20270616', 0, AccountStageType.DEFAULT],
      ['20200101', 1, AccountStageType.CHILDREN],
      ['20150101', 1, AccountStageType.BOY],
      ['20090616', 1, AccountStageType.YOUTH],
      ['20090615', 1, AccountStageType.NORMAL],
      ['abcdefgh', 0, AccountStageType.NORMAL],
      ['200906150', 0, AccountStageType.NORMAL],
    ] as const) {
      const answer = await account.post('certification', { name: '张三', id_card: `ABCDEF${born}000X`, openId });
      const { addiction } = await account.post('token/validator', session());
      expect([born, answer, addiction.stage]).toEqual([born, result, stage]);
    }
  });

  it('sends players off and keeps them out while a limit is set', async () => {
    const player = await TestPlayer.join(server);
    account = player.account;
    server.console.run('limit night');
    expect(await player.link.next(RoutoType.ActorBeKickOff)).toEqual({ value: KickOffType.NIGHT_LIMIT });
    const { addiction } = await account.post('token/validator', session());
    expect(addiction.loginResult).toBe(AccountLoginResultType.NIGHT_LIMIT);
    await refused(account.logIn(), AccountError.PlayLimited);
    server.console.run('limit off');
    await account.logIn();
  });
});
