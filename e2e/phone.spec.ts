import { RoutoType } from '@/runtime/net/RoutoType';
import { sampleTeamBattle } from '@testing/features/battles';
import { VETERAN } from '@testing/tour/roads';
import { PHONE } from './support/browser';
import { expect, test } from './support/test';

/** The share of the window that the highest keyboard leaves free. */
const ABOVE_KEYBOARD = 0.28;

test('what is typed stays above the keyboard until the player or a question ends it', async ({ game, server }) => {
  const { page } = game;
  await page.addInitScript((share) => {
    const isTyping = () => document.activeElement !== document.body;
    const height = { get: () => window.innerHeight * (isTyping() ? share : 1) };
    Object.defineProperty(VisualViewport.prototype, 'height', height);
  }, ABOVE_KEYBOARD);
  await game.enter(server, VETERAN);
  await game.tap('BtnEmail');
  await game.tap('写邮件');
  await game.tap('Text');
  const field = page.locator('textarea');
  // Some phones also move the page on their own.
  for (const moved of [200, 0]) {
    await page.evaluate((moved) => {
      Object.defineProperty(VisualViewport.prototype, 'offsetTop', { get: () => moved, configurable: true });
    }, moved);
    await expect(async () => {
      const { y = -1, height = 0 } = (await field.boundingBox()) ?? {};
      expect(y).toBeGreaterThanOrEqual(moved);
      expect(y + height).toBeLessThan(moved + PHONE.viewport.height * ABOVE_KEYBOARD);
    }).toPass();
  }
  await game.shot('phone-typing');
  // Older browsers shrink the whole page instead.
  await page.setViewportSize({ ...PHONE.viewport, height: 150 });
  await game.settle();
  expect(await page.locator('canvas').evaluate(({ clientHeight }) => clientHeight)).toBe(PHONE.viewport.height);
  await page.setViewportSize(PHONE.viewport);

  await field.fill('船长');
  // How some browsers report the key that ends a composition.
  await field.dispatchEvent('keydown', { key: 'Escape', keyCode: 229 });
  await expect(field).toBeVisible();
  // Something else comes to the front for a moment, such as a message that he reads.
  const device = await page.context().newCDPSession(page);
  await device.send('Emulation.setFocusEmulationEnabled', { enabled: false });
  const message = await page.context().newPage();
  await expect.poll(() => page.evaluate(() => document.hasFocus())).toBe(false);
  await message.close();
  await page.bringToFront();
  await expect(field).toBeFocused();
  // As in Firefox, when the touch itself brings the game back to the front.
  await page.evaluate(() => addEventListener('blur', (event) => event.isTrusted && event.stopPropagation(), true));
  await game.tap(['WriteEmailPanel', 'NoticeSwitch']);
  await expect(field).toHaveCount(0);
  await expect(page.locator('canvas')).toHaveCSS('transform', 'none');

  await game.tap('Text');
  await page.goBack();
  await game.tap(['CommonDialogBox', '取消']);
  await game.see(['WriteEmailPanel', '船长']);
});

test('keys keep clear of a notch wherever it is, and the way back asks first', async ({ game, server }) => {
  const { page } = game;
  const pageBefore = new URL('/favicon.png', server.url).href;
  await page.goto(pageBefore);
  await game.enter(server, VETERAN);
  const device = await page.context().newCDPSession(page);
  const placeWith = async (insets: { left?: number; right?: number }) => {
    await device.send('Emulation.setSafeAreaInsetsOverride', { insets });
    await game.settle();
    return (await game.see('BtnHead')).x;
  };
  const without = await placeWith({});
  // Turning the phone round does not change the window's size.
  expect(await placeWith({ left: 65 })).toBeCloseTo(without + 65);
  expect(await placeWith({ right: 65 })).toBeCloseTo(without);

  await page.goBack();
  await game.see('要退出游戏吗？');
  await page.goBack();
  await game.gone('CommonDialogBox');
  await game.tap('BtnPass');
  await game.tap('BtnExpTips');
  await page.goBack();
  await game.tap(['CommonDialogBox', 'BtnClose']);
  await page.goBack();
  await game.see('要退出游戏吗？');
  await game.tap(['CommonDialogBox', '确定']);
  await expect(page).toHaveURL(pageBefore);
});

test('two fingers enlarge nothing, even where a phone lets them enlarge any page', async ({ game, server }) => {
  const { page } = game;
  await page.route(server.url, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replace('user-scalable=no,', '') });
  });
  // Held upright, when the page asks to be turned.
  await page.setViewportSize({ width: PHONE.viewport.height, height: PHONE.viewport.width });
  await game.open();
  const hand = await page.context().newCDPSession(page);
  for (let apart = 20; apart <= 200; apart += 20) {
    const touchPoints = [-apart, apart].map((x, id) => ({ x: 270 + x, y: 300, id }));
    await hand.send('Input.dispatchTouchEvent', { type: apart === 20 ? 'touchStart' : 'touchMove', touchPoints });
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  expect(await page.evaluate(() => visualViewport?.scale)).toBe(1);
});

test('a browser from before 2023 hears touches and shows battles too', async ({ game, server }) => {
  await game.page.addInitScript(() => {
    const names = ['toReversed', 'toSorted', 'toSpliced', 'with', 'findLast', 'findLastIndex'];
    for (const name of names) Reflect.deleteProperty(Array.prototype, name);
    Reflect.deleteProperty(AbortSignal, 'timeout');
    Reflect.deleteProperty(window, 'structuredClone');
  });
  const { uid } = await game.enter(server);
  const battle = sampleTeamBattle(server.options.tables, { left: [[1005]], right: [[1010]], firstUid: uid });
  server.switches.push(RoutoType.pushDungeonTeamBattleReport, battle, { uid });
  await game.tap(['BattleUITeam', '跳过']);
  await game.see('MutilSettlePanel');
});

test('a page whose script was lost says so, and starts at a touch; what others put into it may fail', async ({
  game,
  server,
}) => {
  const { page } = game;
  let lose = () => {};
  const lost = new Promise<void>((resolve) => (lose = resolve));
  await page.route('**/code/*.js', (route) => lost.then(() => route.abort()));
  await page.route(server.url, async (route) => {
    const response = await route.fetch();
    const theirs = '<script src="/gone.js"></script><script>window.isPast = true</script>';
    await route.fulfill({ response, body: (await response.text()).replace('</body>', `${theirs}</body>`) });
  });
  await page.goto(server.url, { waitUntil: 'commit' });
  await page.waitForFunction('window.isPast');
  await expect(page.locator('#boot')).toContainText('正在启动');
  lose();
  await expect(page.getByText('请点击屏幕重试')).toBeVisible();
  await page.unrouteAll();
  await game.restartBy(() => game.tapAside());
  await game.see('NoticePanel');
});
