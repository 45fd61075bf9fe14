/*
 * Checks how SdkMgr translates between the game and the shell around it, in both directions. Most
 * tests install a fake shell that records calls and can send events, choose a platform, and then
 * compare the recorded calls or effects with a table. The order matters: shell, game hooks and
 * platform must be in place before `SdkMgr.init`, which picks its listeners by platform. Further
 * tests cover a page without a shell and a full client start.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { director } from '@/engine';
import { PlatformId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { GameMgr } from '@/runtime/start/GameMgr';
import { setup } from '@/runtime/start/setup';
import { FakeShell } from '@testing/FakeShell';
import { TestClient } from '@testing/TestClient';
import { SdkMgr } from './SdkMgr';

const { DEFAULT_ACCOUNT, QUICK, VIVO, WECHAT, WX } = PlatformId;

/**
 * Returns two logs: `shell.calls` holds what the client asked of the shell, `effects` what the
 * shell's events caused in the game.
 */
function startOn(platformId: PlatformId) {
  const shell = new FakeShell();
  const effects: unknown[][] = [];
  class LoginModel {
    onInit() {}
    /**
     * Records the platform at the moment of the call, which shows that the WeChat listener
     * switches it before it logs in.
     */
    httpAccountLogin = (...args: unknown[]) => effects.push(['login', GameMgr.platformId, ...args]);
    httpAccountLogin_quick = (...args: unknown[]) => effects.push(['quick login', ...args]);
  }
  vi.stubGlobal('nativeShell', shell);
  setup.game = { restartGame: () => effects.push(['restart']), endGame: () => effects.push(['end']) };
  // Registered under SdkMgr as target, so that `targetOff(SdkMgr)` in the clean-up removes it.
  EventMgr.on(CustomEvents.ChoosedServer, (server) => effects.push(['server', server]), SdkMgr);
  ModelMgr.setModelClasses({ LoginModel });
  ModelMgr.createModel('LoginModel');
  // SdkMgr reads `setup.platformId`, so these tests rely on this assignment reaching it.
  GameMgr.platformId = platformId;
  SdkMgr.init(() => {});
  return { shell, effects };
}

afterEach(() => {
  ModelMgr.tearDown();
  EventMgr.targetOff(SdkMgr);
  vi.unstubAllGlobals();
});

// On WECHAT the first call does nothing, as it wants DEFAULT_ACCOUNT; the second resets the
// platform and then asks the shell. On DEFAULT_ACCOUNT both calls ask, hence two entries.
it.each([
  [DEFAULT_ACCOUNT, ['wechatLogin', 'wechatLogin'], DEFAULT_ACCOUNT],
  [WECHAT, ['wechatLogin'], DEFAULT_ACCOUNT],
  [VIVO, ['login', 'exit'], VIVO],
  [QUICK, ['qucik_login'], QUICK],
  [WX, [], WX],
])('on platform %i asks the shell for %j', (platform, calls, platformAfter) => {
  const { shell } = startOn(platform);
  SdkMgr.callSdkWechatLoginFunction();
  SdkMgr.callSdkLoginFunction();
  SdkMgr.callSdkExitFunction();
  // These calls carry no arguments, so flattening leaves just the names.
  expect(shell.calls.flat()).toEqual(calls);
  expect(GameMgr.platformId).toBe(platformAfter);
});

const quickData = { uid: 'u', token: 't', channelId: 'c', imei: 'i' };

// Each platform gets the same nine events. On VIVO, logout and cancel each clear the chosen
// server, hence two entries with `undefined`; on QUICK, logout and exit each end the game.
it.each([
  [DEFAULT_ACCOUNT, [['login', WECHAT, 'code', 'code']]],
  [WECHAT, [['login', WECHAT, 'code', 'code']]],
  [
    VIVO,
    [
      ['login', VIVO, 'auth', 'auth'],
      ['server', undefined],
      ['server', undefined],
    ],
  ],
  [QUICK, [['quick login', quickData], ['restart'], ['end'], ['end']]],
  [WX, []],
])('on platform %i heeds only the events of that platform', (platform, expected) => {
  const { shell, effects } = startOn(platform);
  shell.send('SdkGotIMEIEvent', 'device');
  shell.send('SdkWechatLoginEvent', 'code');
  shell.send('SdkLoginEvent', { authToken: 'auth' });
  shell.send('SdkLogoutEvent', undefined);
  shell.send('SdkLoginCancelEvent', undefined);
  shell.send('QuickSdkLoginSuccessEvent', quickData);
  shell.send('QuickSdkSwtichAccountSuccessEvent', undefined);
  shell.send('QuickSdkLogoutSuccessEvent', undefined);
  shell.send('QuickSdkExitSuccessEvent', undefined);
  expect(effects).toEqual(expected);
  // The device id arrives on every platform, even on WX, which has no listeners of its own.
  expect(SdkMgr.imei).toBe('device');
});

it('reports a role twice at its first login and once afterwards', () => {
  const { shell } = startOn(QUICK);
  SdkMgr.callUploadFunction_quick(7, 1000, true);
  SdkMgr.callUploadFunction_quick(7, 1000);
  const report = '{"gameRoleID":7,"roleCreateTime":1000}';
  // The first call yields `true` then `false`, the second just `false`.
  expect(shell.calls).toEqual([true, false, false].map((first) => ['qucik_upload', report, first]));
});

// No shell is stubbed here, so SdkMgr falls back to `browserShell`, whose missing services are
// skipped by optional calls.
it('keeps outside logins closed in a plain browser', () => {
  for (const platform of [DEFAULT_ACCOUNT, VIVO, QUICK]) {
    GameMgr.platformId = platform;
    SdkMgr.init(() => {});
    expect(() => SdkMgr.callSdkLoginFunction()).not.toThrow();
  }
  expect(SdkMgr.hasWechatLogin).toBe(false);
});

it('is started with the game and hands the back key to the shell', async () => {
  const shell = new FakeShell();
  vi.stubGlobal('nativeShell', shell);
  await TestClient.start();
  shell.send('SdkGotIMEIEvent', 'phone');
  // An ordinary key must leave no trace in `shell.calls`.
  director.keyPressed.emit('a');
  director.keyPressed.emit('GoBack');
  expect([SdkMgr.imei, shell.calls]).toEqual(['phone', [['backToFunction']]]);
});
