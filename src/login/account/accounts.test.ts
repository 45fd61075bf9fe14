import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { seal, storage } from '@/engine';
import { startHeadless } from '@/engine/headless';
import { LoginText } from '@/login/LoginText';
import { PHONE_CODE_INTERVAL_SECONDS } from '@/login/rules/limits';
import { PackageType, PlatformId } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { GeneralError } from '@server/core';
import { closeNotices, logInByCode, openPhoneScreen, pressStart, startReturning } from '@testing/features/loginRoad';
import { TestAccount } from '@testing/TestAccount';
import { TestClient } from '@testing/TestClient';
import { TestPlayer } from '@testing/TestPlayer';
import { loginedAccountKey, savedAccounts, type LoginedAccountData } from './savedAccounts';

const HOME = 'http://home/';

const record = (accountName: string, more?: Partial<LoginedAccountData>): LoginedAccountData => ({
  accountName,
  platformId: PlatformId.DEFAULT_ACCOUNT,
  serverId: 1,
  serverNum: 1,
  serverName: 1,
  ip: 'ws://home',
  port: 1,
  httpServerUrl: HOME,
  loginTime: 5,
  ...more,
});

const stored = (...records: LoginedAccountData[]) =>
  JSON.stringify(Object.fromEntries(records.map((each) => [each.accountName, each])));

describe('the saved accounts', () => {
  test.each([
    ['fit', stored(record('a'), record('b', { loginTime: 9 }), record('c', { loginTime: 9 })), 'b'],
    ['have no times', stored(record('a', { loginTime: 0 }), record('b', { loginTime: undefined })), 'a'],
    ['include one of another server', stored(record('a'), record('b', { httpServerUrl: 'http://other/' })), undefined],
    ['include one without a server name', stored(record('a'), record('b', { serverName: undefined })), undefined],
    ['hold no record', '{"a":null}', undefined],
    ['are no JSON', '{', undefined],
  ])('that %s', (_, text, newest) => {
    startHeadless();
    storage.setItem(loginedAccountKey, text);
    savedAccounts.check(HOME);
    expect(savedAccounts.newest()?.accountName).toBe(newest);
  });

  test('have a clear password of an earlier version sealed at the start', async () => {
    startHeadless();
    storage.setItem(loginedAccountKey, stored(record('a', { password: 'secret' })));
    savedAccounts.check(HOME);
    await vi.waitFor(() => expect(storage.getItem(loginedAccountKey)).not.toContain('secret'));
    expect(await Promise.all(savedAccounts.all().map(savedAccounts.passwordOf))).toEqual(['secret']);
  });
});

describe('the phone screen', () => {
  test('stays as it is without an answer, says that a code is wrong, and keeps a secret in place of the right one', async () => {
    const client = await TestClient.start();
    const { account } = await TestPlayer.join(client.server);
    client.server.switches.turnClock(PHONE_CODE_INTERVAL_SECONDS * 1000);
    await openPhoneScreen(client);
    await client.type('PhoneNumEdit', `+86 ${account.phone.replace(/(?=(?:.{4}){1,2}$)/g, ' ')}`);
    client.server.switches.refuse('accountlogin', GeneralError.NotAllowed);
    await client.tap('BtnEnsure');
    expect(client.find('VerificationEdit')).toBeUndefined();

    await client.tap('BtnEnsure');
    await client.tap('获取验证码');
    await client.tap('登录');
    await client.tap('同意');
    await client.type('VerificationEdit', '0');
    await client.tap('登录');
    expect(client.tips.slice(1)).toEqual([caption(LoginText.AcceptFirst), caption(LoginText.WrongCode)]);

    await client.type('VerificationEdit', client.server.codeFor(account.phone));
    await client.tap('登录');
    await client.tap('确 定');
    await client.tap('以后再说');
    await pressStart(client);
    const [kept = ''] = await Promise.all(savedAccounts.all().map(savedAccounts.passwordOf));
    expect((await account.tryKey(kept)).token).not.toBe('');
    expect(storage.getItem(loginedAccountKey)).not.toContain(kept);
  });

  test('registers with a password that is not the number', async () => {
    const client = await TestClient.start();
    const register = vi.spyOn(ModelMgr.LoginModel, 'httpRegister');
    await openPhoneScreen(client);
    await logInByCode(client, '13800000001');
    expect(register).toHaveBeenCalledWith('13800000001', expect.stringMatching(/^[\da-f]{32}$/), expect.any(String));
  });

  test('closes the code button for 90 seconds, unless the request fails', async () => {
    const client = await TestClient.start();
    await openPhoneScreen(client);
    await client.type('PhoneNumEdit', new TestAccount(client.server).phone);
    await client.tap('BtnEnsure');
    client.server.switches.refuse('sendCode', GeneralError.NotAllowed);
    await client.tap('获取验证码');

    const now = vi.spyOn(TimeMgr, 'now').mockReturnValue(1000);
    onTestFinished(() => now.mockRestore());
    await client.tap('获取验证码');
    await client.tap('90s');
    expect(client.server.logged.filter((line) => line.startsWith('Code for'))).toHaveLength(1);
    for (const [time, words] of [
      [1030.5, '60s'],
      [1090.5, '0s'],
      [1091, '获取验证码'],
    ] as const) {
      now.mockReturnValue(time);
      await client.play(1);
      expect(client.texts(client.find('BtnGetCode'))).toEqual([words]);
    }
  });
});

describe('a saved account', () => {
  test('that the server refuses leads to the phone screen with its number', async () => {
    const { client, player } = await startReturning();
    client.server.switches.refuse('accountlogin', GeneralError.NotAllowed);
    await client.see(player.account.phone, await client.see('PhoneNumEdit'));
    expect(client.find('AutoLoginingPanel')).toBeUndefined();
  });

  test('of a page that cannot seal asks for a code where the browser has not kept its part of the password', async () => {
    const { client, player } = await startReturning();
    const close = vi.spyOn(seal, 'close').mockResolvedValue(undefined);
    onTestFinished(() => close.mockRestore());
    await client.tap('点击开始');
    expect(storage.getItem(loginedAccountKey)).not.toContain(player.account.password);
    await client.restart();
    await closeNotices(client);
    await client.see(player.account.phone, await client.see('PhoneNumEdit'));
  });

  test('can be picked from the list or deleted, and its quick login checks the certification', async () => {
    const { client, player } = await startReturning({ certified: false });
    await savedAccounts.save(record('2', { loginTime: 9 }), 'wrong');
    await client.tap('切换账号');
    await client.play(3);
    expect(ModelMgr.LoginModel.token).toBe('');

    await client.tap('快速登录');
    expect(client.tips).toEqual([caption(LoginText.SavedAccountRefused)]);
    await client.tap('BtnDownlist');
    await client.tap(player.account.phone);
    await client.tap('快速登录');
    await client.tap('以后再说');

    await client.tap('账号');
    await client.tap('BtnConfirm');
    for (const left of [['2'], []]) {
      await client.tap('BtnDownlist');
      await client.tap('BtnDelete');
      expect(savedAccounts.all().map(({ accountName }) => accountName)).toEqual(left);
    }
    await client.tap('快速登录');
    expect(client.tips.at(-1)).toBe(caption(LoginText.NoSavedAccount));
  });
});

test('the server of the last login trades places with the first of the history', async () => {
  const { client } = await startReturning();
  await client.see('1服 启明星港');
  const realFetch = globalThis.fetch;
  const history = { statusCode: 0, data: { historyServerIds: [1, 7, 2, 3], lastServerId: 3 } };
  const fetch = vi
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (url, init) =>
      String(url).endsWith('userserverlist') ? Response.json(history) : realFetch(url, init),
    );
  await client.tap('换服');
  await client.see('ChooseServerPanel');
  fetch.mockRestore();
  expect(ModelMgr.LoginModel.GetHistoryServerList().map(({ serverId }) => serverId)).toEqual([3, 2, 1]);
});

test.each([
  [PackageType.BETA, '138', 1],
  [PackageType.OPERATE, '138', 0],
  [PackageType.OPERATE, 'ceshi1', 1],
])('package %i sends the login of %s with the test flag %i', async (packageType, name, flag) => {
  await TestClient.start({ settings: { packageType } });
  const send = vi.spyOn(NetworkMgr, 'SendHttpMsg').mockReturnValue();
  onTestFinished(() => send.mockRestore());
  ModelMgr.LoginModel.httpAccountLogin(name, '');
  expect(send.mock.lastCall?.[1]).toMatchObject({ openId: name, test: flag });
});
