import type { InspectableCanvas, RichText } from '@/engine';
import { WINDOWS } from './support/browser';
import type { Game } from './support/Game';
import { expect, test } from './support/test';

/** A link is no node: it is a stretch of an entry's text. */
async function followFirstLink(game: Game, entry: RegExp): Promise<void> {
  const body = await game.see(entry);
  const share = await game.page.locator('canvas').evaluate(({ engine }: InspectableCanvas, entry) => {
    const texts: Partial<RichText>[] = engine?.director.root.getComponentsInChildren(engine.TextView) ?? [];
    const { node, links = [] } = texts.find((text) => text.isRunning && entry.test(text.plainText ?? '')) ?? {};
    const box = links[0]?.box;
    if (!node || !box) throw new Error('The entry has no link');
    return { x: (box.x + box.width / 2) / node.width, y: (box.y + box.height / 2) / node.height };
  }, entry);
  await game.page.touchscreen.tap(body.x + share.x * body.width, body.y - share.y * body.height);
}

async function switchStaminaQuestionAndBuy(game: Game): Promise<void> {
  await game.tap('消费确认');
  await game.tap(['SettingItem', 'Switch'], 3);
  await game.shot('settings-confirmations');
  await game.tap(['SettingPanel', 'BtnClose']);
  await game.tap(['physical', 'BtnAdd']);
}

test('the settings: sound, confirmations, help and account', async ({ game, server }) => {
  test.slow();
  await game.enter(server, { name: '林澈', certified: false });

  await game.tap('设置');
  await game.see('消费确认');
  await game.shot('settings-menu');
  await game.tap('声音');
  await game.drag(['Music', 'Slider'], { x: -0.08, y: 0 });
  await game.tap(['Effects', 'Switch']);
  const music = await game.read('Music');
  expect(music).not.toContain('100%');
  await game.shot('settings-sound');

  await game.tap('BtnBack');
  await switchStaminaQuestionAndBuy(game);
  await game.see(['physical', '65']);
  await game.tap('设置');
  await switchStaminaQuestionAndBuy(game);
  await game.tap(['CommonDialogBox', '取消']);

  await game.tap('设置');
  await game.tap('帮助');
  await game.see('长夜号');
  await game.shot('help-start');
  await followFirstLink(game, /^长夜号是/);
  await game.see(/^1\. 打开作战室/);
  await game.shot('help-linked');
  for (const title of ['体力与军令', '军令']) await game.tap(['HelpTree', title]);
  await game.see(/^军令是/);
  await game.shot('help-browsed');
  await game.type('SearchBox', '关卡');
  await game.tap('BtnSearch');
  await game.tap(['HelpResults', '关卡奖励']);
  await game.see(/^每次获胜/);
  await game.shot('help-searched');
  await game.tap(['GameHelpPanel', 'BtnClose']);

  await game.tap('账号信息');
  await game.see('未认证');
  await game.shot('settings-player');
  await game.tap('前往');
  await game.type('任意姓名', '无名');
  await game.type(/^例如/, '000000199001010000');
  await game.tap('提交认证');
  await game.see('已认证');

  await game.tap('切换账号');
  await game.restartBy(() => game.tap(['CommonDialogBox', '确定']));
  await game.logIn();
  await game.tap('设置');
  await game.tap('声音');
  expect(await game.read('Music')).toBe(music);
});

test('a help button opens its entry, in every window', async ({ dev }) => {
  await dev.open('/dev/kit');
  await dev.tap('HelpButton');
  for (const [shape, viewport] of Object.entries(WINDOWS)) {
    await dev.resize(viewport);
    await dev.see(/^阵容有/);
    await dev.shot(`help-${shape}`);
  }
});
