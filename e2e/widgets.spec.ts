import { expect, test } from './support/test';

test('goods show in every state, and a drop in its preview', async ({ dev }) => {
  await dev.open('/dev/widgets');
  await dev.see(['道具', '125万']);
  await dev.see(['装备', '+10']);
  await dev.shot('widgets-goods');

  await dev.tap('奖励预览');
  await dev.see(['CommonRewardPreviewPanel', 'CommonGoods']);
  await dev.shot('widgets-reward-preview');
  await dev.tap(['CommonRewardPreviewPanel', 'BtnClose']);
  await dev.gone('CommonRewardPreviewPanel');

  await dev.tap(['alloy', 'BtnTip']);
  await dev.see(/每小时产出/);
  await dev.shot('widgets-resource-tip');
});

test('a count is picked and a filter is set', async ({ dev }) => {
  await dev.open('/dev/widgets');
  await dev.tap('控件');
  await dev.tap('BtnPlus');
  expect(await dev.read('Count')).toBe('25');
  await dev.shot('widgets-controls');

  await dev.tap('BtnFilter');
  await dev.tap('突击');
  await dev.shot('widgets-filter');
  await dev.tap('确定');
  await dev.see('3个兵种，2种品质');

  await dev.tap('立绘');
  await dev.see('Glow');
  await dev.shot('widgets-figures');
});

test('a list of 10,000 rows scrolls on a handful of nodes', async ({ dev }) => {
  await dev.open('/dev/widgets');
  await dev.tap('列表');
  await dev.see(['Members', '<b>{1}</b>']);
  await dev.shot('widgets-list');

  await dev.drag('Members', { x: 0, y: -0.3 });
  await dev.gone(['Members', '1']);
  await dev.tap('最后一名');
  await dev.see(['Members', '10000']);
  expect((await dev.all('MemberRow')).length).toBeLessThanOrEqual(10);
  await dev.shot('widgets-list-end');
});
