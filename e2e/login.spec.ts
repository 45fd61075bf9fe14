import { ServerProcess } from '@testing/ServerProcess';
import { TestPlayer } from '@testing/TestPlayer';
import { WINDOWS } from './support/browser';
import { logInByCode } from './support/logInByCode';
import { expect, test } from './support/test';

const PHONE_NUMBER = '13800000001';
const SCAN_SECONDS = 8.5;

const afterNpmStart = test.extend<{ host: ServerProcess }>({
  // oxlint-disable-next-line no-empty-pattern -- Playwright reads a fixture's needs from this pattern.
  async host({}, use) {
    const host = new ServerProcess();
    await host.start();
    await use(host);
    await host.dispose();
  },
  origin: ({ host }, use) => use(host.url),
});

afterNpmStart(
  'a newcomer comes aboard, outlasts a crash, and gives way to a second window',
  async ({ game, otherGame, host }) => {
    await TestPlayer.join(host, { name: '林澈' });

    await test.step('splash and notices', async () => {
      await game.open();
      await game.see('健康游戏忠告');
      await game.skip(3);
      await game.shot('login-01-splash');
      await game.skip(3);
      await game.see('每周日程');
      await game.shot('login-02-notices');
      await game.tap(['NoticePanel', 'BtnClose']);
    });

    await test.step('registration, with a wrong code first', async () => {
      await game.see('手机登录');
      await game.shot('login-03-account-choice');
      await game.tap('手机登录');
      await game.type('PhoneNumEdit', PHONE_NUMBER);
      await game.shot('login-04-phone');
      await game.tap('BtnEnsure');
      await game.tap(['MobileRegisterPanel', '用户协议']);
      await game.see(/没有运营公司/);
      await game.shot('login-05-agreement');
      await game.tap(['AgreementPanel', '确 认']);
      await game.tap('获取验证码');
      await game.tap(['MobileRegisterPanel', '同意']);
      await game.type('VerificationEdit', '0');
      await game.tap('注册');
      await game.see('验证码错误或已失效');
      await game.shot('login-06-wrong-code');
      await game.type('VerificationEdit', await host.codeFor(PHONE_NUMBER));
      await game.tap('注册');
    });

    await test.step('a full server, the certification put off, then done on an open one', async () => {
      await game.tap('全部');
      await game.tap('2服 猎户前哨');
      await game.shot('login-07-servers');
      await game.tap(['ChooseServerPanel', '确 定']);
      await game.see('实名认证');
      await game.shot('login-08-certification');
      await game.tap('以后再说');
      await game.tap('我已阅读并同意');
      await game.tap('点击开始');
      await game.see(/已满员/);
      await game.tap('换服');
      await game.tap(['ChooseServerPanel', '确 定']);
      await game.type('NameEditBox', '无名');
      await game.type('NumEditBox', '000000199001010000');
      await game.tap('提交认证');
      await game.gone('CertificationPanel');
      await game.tap('点击开始');
      await game.skipGuide();
    });

    await test.step('a taken name, the scan and the first hero', async () => {
      await game.type('PlayerName', '林澈');
      await game.tap('确 认');
      await game.see('这个名字已被使用');
      await game.shot('login-09-naming');
      await game.type('PlayerName', '叶知秋');
      await game.tap('确 认');
      await game.see('BindPanelPanel');
      await game.skip(SCAN_SECONDS);
      await game.shot('login-10-scan');
      for (let steps = 3; steps > 0; steps--) await game.followGuide();
      await game.tap('沃尔夫');
      await game.shot('login-11-first-hero');
      await game.tap('背景故事');
      await game.shot('login-12-story');
      await game.tap(['ChoosePlayerPanel', 'BtnClose']);
      await game.tap('一同启航');
      await game.see(['MainUI', '叶知秋']);
      await game.skipGuide();
    });

    await test.step('the server is killed for 30 seconds, right after a purchase', async () => {
      await game.tap(['physical', 'BtnAdd']);
      await game.tap('BtnConfirm');
      await game.see(['blueGems', '950']);
      await host.kill();
      await game.see('正在重新连接…');
      await game.skip(1);
      await game.shot('reconnect-automatic');
      await game.skip(30);
      await game.see('连接中断');
      await game.shot('reconnect-choice');

      await host.start();
      // Unheard by the client: what it shows next can only have come from the store.
      host.type('give resource 2 7');
      await host.read(/Done/);
      await game.tap('重试');
      for (const kept of ['叶知秋', '957', '65']) await game.see(['MainUI', kept]);
      await game.gone(/连接/);
    });

    await test.step('the next visit', async () => {
      const [saved] = Object.values(JSON.parse(await game.page.evaluate(() => localStorage.loginedAccountKey)));
      expect(saved).toHaveProperty('sealedPassword');
      expect(saved).not.toHaveProperty('password');
      await game.start();
      await game.logIn();
    });

    await test.step('a second window', async () => {
      await otherGame.start();
      await logInByCode(otherGame, host, PHONE_NUMBER);
      await otherGame.tap('我已阅读并同意');
      await otherGame.tap('点击开始');
      await game.see('账号已在别处登录');
      await game.shot('login-13-sent-off');
    });
  },
);

test('the start screen fits every window', async ({ game, server }) => {
  await game.remember(server);
  await game.start();
  await game.tap(['NoticePanel', 'BtnClose']);
  await game.see('自动登录中');
  await game.shot('login-automatic');
  await game.skip(2);
  await game.see('1服 启明星港');
  for (const [name, size] of Object.entries(WINDOWS)) {
    await game.resize(size);
    await game.shot(`start-${name}`);
    for (const thing of ['点击开始', '隐私政策', '账号', /^版本号：\d/]) await game.see(thing);
  }

  await game.tap('账号');
  await game.tap('BtnConfirm');
  await game.see('快速登录');
  await game.shot('login-quick');
  await game.tap('BtnDownlist');
  await game.shot('login-saved-accounts');
});
