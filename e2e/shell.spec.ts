import { test } from './support/test';

test('panels stack, slide in, float and lead home', async ({ dev }) => {
  await dev.open('/dev/shell');
  await dev.tap('机库');
  await dev.see('机库甲板');
  await dev.tap('换成实验室');
  await dev.see('MainUI › TechnologyPanel');
  await dev.shot('shell-stack');

  await dev.tap('透明面板');
  await dev.see('从右侧滑入');
  await dev.shot('shell-transparent');
  await dev.tap(['Drawer', 'BtnClose']);
  await dev.gone('Drawer');

  await dev.tap('浮层');
  await dev.tap('再开一层');
  await dev.see('CommonDialogBox');
  await dev.shot('shell-hover');
  await dev.tap('BtnCancel');
  await dev.tap('关闭');
  await dev.tap('回到主页');
  await dev.see('舰桥');
  await dev.gone('科研舱');
});

test('the dialog box in every mode', async ({ dev }) => {
  await dev.open('/dev/shell');
  const modes = [
    ['plain', '普通', 'BtnCancel'],
    ['two-texts', '两段文字', 'BtnConfirm'],
    ['long', '长文', 'BtnClose'],
    ['forced', '强制', 'BtnConfirm'],
    ['skill', '激活技能', 'BtnClose'],
    ['gems', '花费蓝晶', 'Option', 'BtnConfirm'],
    ['exit', '可退出', 'BtnExitGame'],
  ] as const;
  for (const [name, opener, ...keys] of modes) {
    await dev.tap(opener);
    await dev.see('CommonDialogBox');
    await dev.shot(`dialog-${name}`);
    for (const key of keys) await dev.tap(['CommonDialogBox', key]);
    await dev.gone('CommonDialogBox');
    await dev.skip(3);
  }
  await dev.see('EndScreen');
});

test('toasts rise and go; tips open beside what was touched and close by a touch outside', async ({ dev }) => {
  await dev.open('/dev/shell');
  await dev.tap('三条消息');
  await dev.see('<b>玩家写的标签只是文字</b>');
  await dev.shot('tips-toasts');
  await dev.gone('CommonSystemTips');

  const tips = [
    ['text', '说明', 'CommonItemTips', /每位船员/],
    ['item', 'Item', 'CommonGoodsTips', /使用等级/],
    ['new-piece', 'NewPiece', 'CommonGoodsTips', /类型/],
    ['worn-piece', 'WornPiece', 'CommonGoodsTips', /（\+/],
  ] as const;
  for (const [name, opener, tip, text] of tips) {
    await dev.tap(opener);
    await dev.see([tip, text]);
    await dev.shot(`tips-${name}`);
    const { x, y } = await dev.see('MainUI');
    await dev.page.touchscreen.tap(x, y);
    await dev.gone(tip);
  }
});
