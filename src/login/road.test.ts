import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { director } from '@/engine';
import { finger } from '@/engine/headless';
import { AccurateGuideType } from '@/runtime/config/ClientEnum';
import {
  AccountLoginResultType,
  AccountStageType,
  KickOffType,
  PackageType,
  PlatformId,
} from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { RuntimeText } from '@/runtime/RuntimeText';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { GameMgr } from '@/runtime/start/GameMgr';
import { caption, captionTitle } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { loadContent } from '@content/load';
import { GeneralError } from '@server/core';
import { FakeShell } from '@testing/FakeShell';
import { closeNotices, logInByCode, openPhoneScreen, pressStart, startReturning } from '@testing/features/loginRoad';
import { TestClient, type ClientOptions } from '@testing/TestClient';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';
import { savedAccounts } from './account/savedAccounts';
import { LoginText } from './LoginText';

/** Without the story and the greetings that lie over a newcomer's screens, but for these groups. */
const startUnguided = (...groups: number[]) =>
  TestClient.start({ tables: { guideCfg: Object.fromEntries(groups.map((id) => [id, guideCfg[id]])) } });

const { guideCfg } = await loadContent();
const PHONE = '13800000001';

async function arriveAtNaming(...guides: number[]): Promise<TestClient> {
  const client = await startUnguided(...guides);
  await openPhoneScreen(client);
  await logInByCode(client, PHONE);
  await client.tap('确 定');
  await client.tap('以后再说');
  await pressStart(client);
  await client.see('SetNamePanel');
  return client;
}

async function arriveAtFirstHero(): Promise<TestClient> {
  const client = await arriveAtNaming();
  await client.tap('确 认');
  await client.tap('登上舰桥');
  await client.see('ChoosePlayerPanel');
  return client;
}

describe('a newcomer', () => {
  test('who closes the server list is given one, also from an empty tab, for his code is used up', async () => {
    const client = await startUnguided();
    await openPhoneScreen(client);
    await logInByCode(client, PHONE);
    await client.see('ChooseServerPanel');
    await client.tap(caption(LoginText.HistoryServers));
    await client.tap('BtnClose', client.find('ChooseServerPanel'));
    await client.tap('以后再说');
    await pressStart(client);
    await client.see('SetNamePanel');
  });

  test('is named, scanned and given a first hero, and the next visit logs in by itself', async () => {
    const client = await startUnguided();
    await TestPlayer.join(client.server, { name: '林澈' });
    const guides = client.record(CustomEvents.AccurateGuide);
    await openPhoneScreen(client);
    await logInByCode(client, PHONE);
    await client.tap('确 定');
    await client.tap('以后再说');
    await client.tap('点击开始');
    expect(client.tips).toEqual([caption(LoginText.AcceptBothFirst)]);
    await pressStart(client);
    expect(guides).toEqual([AccurateGuideType.ActorFirstLogin]);

    expect(client.texts(await client.see('PlayerName'))).not.toContain('请输入名字');
    for (const name of ['', '林澈', '<b>{1}</b>']) {
      await client.type('PlayerName', name);
      await client.tap('确 认');
    }
    expect(client.sent(RoutoType.ActorCreate)).toHaveLength(2);
    expect(client.tips.at(-1)).toBe('这个名字已被使用');

    await client.see('<b>{1}</b>', await client.see('BindPanelPanel'));
    await client.play(7.5);
    expect([client.find('身份验证完毕'), client.find('登上舰桥')].map(Boolean)).toEqual([true, false]);
    await client.tap('登上舰桥');
    await client.tap('沃尔夫');
    await client.tap('一同启航');
    await client.until(() => SceneMgr.IsMainScene());
    expect(client.sent(RoutoType.SelectHero)).toEqual([{ Value: 1023 }]);
    expect(client.find('ChoosePlayerPanel')).toBeUndefined();

    await client.restart();
    await closeNotices(client);
    await client.tap('以后再说');
    await client.tap('点击开始');
    await client.until(() => SceneMgr.IsMainScene());
    expect(ModelMgr.PlayerModel.getPlayerData()?.basicInfo.name).toBe('<b>{1}</b>');
    expect(guides).toHaveLength(1);
  });

  test('sees the figure of the hero chosen last, however late an earlier one arrives', async () => {
    const client = await arriveAtNaming();
    await client.tap('确 认');
    const holds = ['HeroDraw/1005', 'lihui03_ske'].map((part) => client.assets.hold(part));
    await client.tap('登上舰桥');
    await client.tap('塞莱斯特');
    await client.see('BigTexture_denglu_lihui01_ske');
    for (const release of holds) release();
    await client.play(0.5);
    expect(['01', '03'].map((number) => Boolean(client.find(`BigTexture_denglu_lihui${number}_ske`)))).toEqual([
      true,
      false,
    ]);
  });

  test('who taps the first hero twice on a slow link comes aboard all the same', async () => {
    const client = await arriveAtFirstHero();
    const key = await client.see('一同启航');
    finger.tap(key);
    finger.tapAgain();
    await client.see('MainUI');
    await client.play(1);
    expect(UIManager.isTopPanel(UIPanelType.MainUI)).toBe(true);
    expect(client.sent(RoutoType.SelectHero)).toHaveLength(1);
  });

  test('who loses the link between the first hero and the home screen is brought there', async () => {
    const client = await arriveAtFirstHero();
    client.server.switches.hold(RoutoType.ActorLogin);
    await client.tap('一同启航');
    client.server.switches.dropLinks();
    await client.until(() => SceneMgr.IsMainScene());
    await client.tap('设置');
    await client.see('SettingPanel');
  });

  test.each([3, 9])('who loses the link %i seconds into the scan is greeted at the choice alone', async (seconds) => {
    const client = await arriveAtNaming(2, 3);
    await client.tap('确 认');
    await client.see('BindPanelPanel');
    await client.play(seconds);
    client.server.switches.dropLinks();
    await client.see('ChoosePlayerPanel');
    await client.play(9);
    expect(client.texts(await client.see('GuidePanel')).join('')).toMatch('先带一个人上岸');
    await client.tap('GuidePanel');
    await client.tap('一同启航');
    await client.until(() => SceneMgr.IsMainScene());
  });

  test('keeps the name that was typed while a random one was on its way', async () => {
    const client = await arriveAtNaming();
    const answer = client.server.switches.hold(RoutoType.GetRandomNickname);
    await client.tap('BtnRandomName');
    await client.type('PlayerName', '林澈');
    answer();
    await client.play(0.5);
    expect(client.texts(client.find('PlayerName'))).toEqual(['林澈']);
  });

  test.each([
    ['a name', arriveAtNaming, '确 认', 'BindPanelPanel'],
    ['a first hero', arriveAtFirstHero, '一同启航', 'MainUI'],
  ])('who loses the link before having %s is left in peace to choose one', async (_what, arrive, key, next) => {
    const client = await arrive();
    const asked = client.sent(RoutoType.GetActorId).length;
    client.server.switches.dropLinks();
    await client.until(() => client.sent(RoutoType.GetActorId).length > asked);
    await client.play(11);
    expect(client.find('连接中断')).toBeUndefined();
    await client.tap(key);
    await client.see(next);
  });
});

test.each([
  ['NoticePanel', (client: TestClient) => client.restart()],
  ['BindPanelPanel', (client: TestClient) => client.tap('确 认')],
])('%s, the only way on, is asked for again when its load fails', async (panel, goOn) => {
  const client = await arriveAtNaming();
  const mend = client.assets.fail(panel);
  await goOn(client);
  await client.until(() => client.tips.includes(caption(UIText.PanelFailed)));
  mend();
  await client.see(panel);
});

describe('the start screen', () => {
  test('shows the notices as tabs before the login starts, and goes on without them when they fail', async () => {
    const client = await startUnguided();
    await client.tap('关于本服务器');
    expect(client.texts()).toEqual(
      expect.arrayContaining([
        expect.stringContaining('立即存档'),
        '舰桥值班室',
        expect.stringMatching(/^2026-\d\d-\d\d$/),
      ]),
    );
    expect(client.find('点击开始')).toBeUndefined();

    client.server.switches.refuse('getNotice', GeneralError.NotAllowed);
    await client.restart();
    await client.see('手机登录');
  });

  test('takes an account server that has no notices, and none but the usual requests', async () => {
    const clientSecure = 'a'.repeat(31);
    const server = await TestServer.start({ clientSecure });
    onTestFinished(() => server.dispose());
    server.switches.refuse('clientSettings', GeneralError.NotFound);
    const rewrite = (route: string, body: unknown) => (route === 'getNotice' ? undefined : body);
    const client = await TestClient.start({ server, rewrite, settings: { clientSecure } });
    await client.see('手机登录');
    expect(client.tips).toEqual([]);
  });

  test('opens each legal text by its own link, and has no account button in the operated package', async () => {
    const { client } = await startReturning({ settings: { packageType: PackageType.OPERATE } });
    for (const text of [LoginText.Agreement, LoginText.Privacy]) {
      await client.tap(captionTitle(text));
      await client.see(captionTitle(text), await client.see('AgreementPanel'));
      await client.tap('确 认');
    }
    expect(client.find('BtnChangeAccount')).toBeUndefined();
  });

  test('offers the servers played on first, stays at a full one, and shows no season that a server lacks', async () => {
    const { client } = await startReturning();
    await client.tap('换服');
    const servers = () => client.texts(client.find('ChooseServerPanel')).filter((text) => /^\d服/.test(text));
    await client.see('ChooseServerPanel');
    expect(servers()).toEqual(['1服 启明星港']);
    await client.see(/^开服时间/);

    Object.assign(ModelMgr.LoginModel.GetAllServerList()[1] ?? {}, { seasonType: 9 });
    await client.tap('全部');
    await client.tap('2服 猎户前哨');
    expect([servers().length, client.find(/^开服时间/)]).toEqual([3, undefined]);
    await client.tap('确 定');
    await client.tap('点击开始');
    expect(client.tips).toEqual([expect.stringContaining('已满员')]);
    expect(ModelMgr.LoginModel.getLoginServerId()).toBe(0);
  });

  test('says that the game server is out of reach, and lets the player try again', async () => {
    const { client } = await startReturning();
    client.server.switches.refuseLinks(60_000);
    await client.tap('点击开始');
    await client.until(() => client.tips.includes(caption(RuntimeText.NotConnected)));
    client.server.switches.refuseLinks(0);
    await client.tap('点击开始');
    await client.see('MainUI');
  });

  test('begins no second login for whoever presses again while a slow server answers', async () => {
    const { client } = await startReturning();
    const release = client.server.switches.hold(RoutoType.AccountLogin);
    await client.tap('点击开始');
    await client.until(() => client.sent(RoutoType.AccountLogin).length > 0);
    await client.play(2);
    finger.tap(await client.see('点击开始'));
    await client.play(1);
    release();
    await client.see('MainUI');
    expect(client.sent(RoutoType.AccountLogin)).toHaveLength(1);
  });

  test('stays in view until home can be seen, also on a phone that draws 120 frames a second', async () => {
    let release = () => {};
    const { client } = await startReturning({}, ({ assets }) => void (release = assets.hold('MainUI')));
    await client.tap('点击开始');
    await client.play(3);
    expect(SceneMgr.IsMainScene()).toBe(false);
    release();
    const drawn = new Set<string | undefined>();
    while (!drawn.has('MainUI')) {
      await client.settle();
      director.tick(1 / 120, () => drawn.add(['MainUI', 'LoginPanel'].find((name) => client.find(name))));
    }
    expect([...drawn]).toEqual(['LoginPanel', 'MainUI']);
  });

  test('lets the player in even when a listener of the player data throws', async () => {
    const { client } = await startReturning();
    const owner = {};
    EventMgr.on(
      CustomEvents.GetRoleData,
      () => {
        throw new Error('a broken model');
      },
      owner,
    );
    onTestFinished(() => EventMgr.targetOff(owner));
    await client.tap('点击开始');
    await client.until(() => SceneMgr.IsMainScene());
    expect(client.tips).toContain('a broken model');
  });
});

describe('the certification', () => {
  async function submit(client: TestClient, name: string, number: string) {
    await client.type('NameEditBox', name);
    await client.type('NumEditBox', number);
    await client.tap('提交认证');
    return client.tips.at(-1);
  }

  test.each(['at the login', 'in the game'])(
    '%s stays open when refused, and is not asked for again once passed',
    async (where) => {
      const { client } = await startReturning({ certified: false });
      if (where === 'in the game') {
        await client.tap('以后再说');
        await client.tap('点击开始');
        await client.until(() => SceneMgr.IsMainScene());
        UIManager.showHoverPanel(UIPanelType.CertificationPanel);
      }
      expect(await submit(client, '', '')).toBe(caption(LoginText.NameMissing));
      expect(await submit(client, '无名', '')).toBe(caption(LoginText.NumberMissing));
      expect(await submit(client, '无名', '123')).toBe(caption(UIText.NotCertified));
      expect(await submit(client, '无名', '000000199001010000')).toBe(caption(UIText.Certified));
      expect(client.find('CertificationPanel')).toBeUndefined();
      expect(ModelMgr.LoginModel.getCertificationData()).toMatchObject({
        stage: AccountStageType.NORMAL,
        loginResult: AccountLoginResultType.NORMAL,
      });
    },
  );

  test.each([
    [AccountLoginResultType.NIGHT_LIMIT, LoginText.NightLimit, true],
    [AccountLoginResultType.OVER_LIMIT, LoginText.TimeLimit, false],
  ] as const)('is no way round limit %i', async (limit, text, certified) => {
    const { client } = await startReturning({ certified }, ({ server }) => server.switches.setPlayLimit(limit));
    if (!certified) await client.tap('以后再说');
    await client.see(captionTitle(text));
    await client.tap('BtnConfirm');
    await client.see('重新登舰');
  });
});

test.each([
  [KickOffType.KICK_BY_LOGIN, '账号已在别处登录', 'NoticePanel'],
  [99 as KickOffType, '已下线', 'NoticePanel'],
  [KickOffType.TIME_LIMIT, '该休息了', '重新登舰'],
])('kick %i says why over any open dialog, and starts no reconnect', async (reason, title, afterwards) => {
  const { client } = await TestClient.enter();
  UIManager.showHelpHoverPanel(LoginText.Privacy);
  await client.see('CommonDialogBox');
  client.server.switches.kick(reason);
  await client.see(title);
  await client.play(1);
  expect(client.sent(RoutoType.AccountLogin)).toHaveLength(1);
  await client.tap('BtnConfirm');
  await client.see(afterwards);
});

describe('an outside platform', () => {
  async function startInShell(platformId: PlatformId, options?: ClientOptions) {
    const shell = new FakeShell();
    vi.stubGlobal('nativeShell', shell);
    onTestFinished(() => void vi.unstubAllGlobals());
    const client = await TestClient.start({ ...options, settings: { platformId } });
    client.server.switches.allowPlatformLogins = true;
    await closeNotices(client);
    return { client, shell };
  }

  test('vivo is asked again after a refusal, frees the screen when cancelled, and reconnects to the last address', async () => {
    const { client, shell } = await startInShell(PlatformId.VIVO);
    client.server.switches.refuse('accountlogin', GeneralError.NotAllowed);
    shell.send('SdkLoginEvent', { authToken: 'token' });
    await client.settle();
    expect(shell.calls).toEqual([['login'], ['login']]);
    shell.send('SdkLoginCancelEvent', undefined);
    await client.tap('账号');
    await client.tap('BtnConfirm');
    expect(shell.calls.at(-1)).toEqual(['exit']);

    shell.send('SdkLoginEvent', { authToken: 'token' });
    await client.see('1服 启明星港');
    await pressStart(client);
    await client.see('SetNamePanel');
    expect(savedAccounts.all()).toEqual([]);
    client.server.switches.dropLinks();
    await client.until(() => client.sent(RoutoType.AccountLogin).length === 2);
  });

  test('the aggregator hears of a new role twice, and of a known one once', async () => {
    const { client, shell } = await startInShell(PlatformId.QUICK);
    const enter = async () => {
      shell.send('QuickSdkLoginSuccessEvent', { uid: 'u1', token: 't', channelId: 'c', imei: 'i' });
      await client.see('1服 启明星港');
      await pressStart(client);
    };
    await enter();
    await client.tap('跳过引导');
    await client.tap('确定');
    await client.type('PlayerName', '林澈');
    await client.tap('确 认');
    await client.see('BindPanelPanel');
    await client.restart();
    await closeNotices(client);
    await enter();
    await client.see('ChoosePlayerPanel');
    expect(shell.calls.filter(([name]) => name === 'qucik_upload').map((call) => call[2])).toEqual([
      true,
      false,
      false,
    ]);
  });

  test('who has not played on any server yet chooses one first', async () => {
    const rewrite = (route: string, body: unknown) =>
      route === 'token/validator' ? { ...Object(body), serverId: undefined, serverNum: undefined } : body;
    const { client, shell } = await startInShell(PlatformId.QUICK, { rewrite });
    shell.send('QuickSdkLoginSuccessEvent', { uid: 'u1', token: 't', channelId: 'c', imei: 'i' });
    await pressStart(client);
    await client.tap('确 定', await client.see('ChooseServerPanel'));
    await client.tap('以后再说');
    await client.tap('点击开始');
    await client.see('SetNamePanel');
    expect(ModelMgr.LoginModel.getCurServerNumAndName()).toMatchObject({ serverNum: 1 });
  });

  test('a saved WeChat account logs in through the shell again', async () => {
    const { client, shell } = await startInShell(PlatformId.DEFAULT_ACCOUNT);
    await client.tap('微信登录');
    shell.send('SdkWechatLoginEvent', 'code');
    await client.tap('换服');
    await client.tap('确 定');
    await client.tap('以后再说');
    await pressStart(client);
    await client.see('SetNamePanel');
    expect(savedAccounts.newest()?.platformId).toBe(PlatformId.WECHAT);

    await client.restart();
    await closeNotices(client);
    await client.see('微信登录', await client.see('AutoLoginingPanel'));
    await client.play(2.1);
    expect([shell.calls, GameMgr.platformId]).toEqual([[['wechatLogin'], ['wechatLogin']], PlatformId.DEFAULT_ACCOUNT]);
  });
});
