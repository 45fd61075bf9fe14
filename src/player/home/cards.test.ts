import { expect, onTestFinished, test, vi } from 'vitest';
import { director } from '@/engine';
import { PropValueShowType } from '@/runtime/config/ClientEnum';
import { ClientBuffModuleType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { UIManager } from '@/ui/UIManager';
import { loadContent } from '@content/load';
import { addBuff } from '@server/features/player/buffs';
import { enterHome } from '@testing/enterHome';

test('the badge follows the server and opens the own card; another player has a card too', async () => {
  const { client, player, run } = await enterHome({ name: '林澈', commands: ['level 10'] });
  await run('level 11');
  expect(client.read('PlayerUI')).toBe('林澈 Lv.11 见习通行证');

  const card = async () => client.texts(await client.see('PlayerInfoPanel')).join(' ');
  await client.tap('BtnHead');
  expect(await card()).toBe(`指挥官资料 指挥官 林澈 等级 11 军团 暂无 (id:${player.uid}) 复制`);
  await client.tap('BtnClose');
  UIManager.showHoverPanel(UIPanelType.PlayerInfoPanel, {
    uid: 7,
    name: '{0}',
    level: 3,
    legionName: '北线',
    legionCodeName: 'N1',
  });
  expect(await card()).toBe('指挥官资料 指挥官 {0} 等级 3 军团 [N1] 北线 (id:7) 复制');
});

test.each([
  { copies: true, tip: '复制成功' },
  { copies: false, tip: '复制失败，请手动记下编号' },
])('copying the id says $tip', async ({ copies, tip }) => {
  const javaCopy = vi.fn(async () => copies);
  vi.stubGlobal('nativeShell', { AppActivity: { javaCopy } });
  onTestFinished(() => void vi.unstubAllGlobals());
  const { client, player } = await enterHome();
  await client.tap('BtnHead');
  await client.tap('复制');
  expect([javaCopy.mock.calls, client.tips]).toEqual([[[String(player.uid)]], [tip]]);
});

test('buffs of four kinds show the largest unit of their time, and leave when the server ends them', async () => {
  const { client, onServer } = await enterHome({ commands: ['activity 401 close'] });
  const { ITEM_BUFF, GREEN_HAND, ACTIVITY, FORTRESS_BUFF, RANK_POINT } = ClientBuffModuleType;
  await onServer((ctx) => {
    addBuff(ctx, 1, 172_790, ITEM_BUFF);
    addBuff(ctx, 2, 500, GREEN_HAND);
    addBuff(ctx, 3, 7300, ACTIVITY);
    addBuff(ctx, 4, 110, FORTRESS_BUFF);
    addBuff(ctx, 5, 59, RANK_POINT);
  });
  expect(client.read('BuffPart')).toMatch(/^1d 2h 1m \d\ds$/);
  await client.turnClock(200_000);
  await client.play(1);
  expect(client.read('BuffPart')).toBe('1d 1h');
});

test.each([
  { valueType: PropValueShowType.Decimal, value: 0.07, shown: 7 },
  { valueType: PropValueShowType.ExtremeRatio, value: 1510, shown: 15.1 },
  { valueType: PropValueShowType.SingleNumber, value: 20, shown: 20 },
])('a buff of $value reads $shown, in a bubble that stays in view', async ({ shown, ...property }) => {
  const { propertyCfg } = await loadContent();
  const { client } = await enterHome({
    commands: ['buff 1'],
    tables: { propertyCfg: { 1: { ...propertyCfg[1], ...property } } },
  });
  await client.tap('Buff');
  const bubble = await client.see('Content', await client.see('BuffDetailPanel'));
  await client.play(0.3);
  expect(client.texts(bubble)).toEqual(['熔炉增压', `合金产量提高${shown}%`]);
  expect(bubble.worldBox.x).toBeCloseTo(24);

  await client.tap('BuffDetailPanel');
  director.visibleSize = { width: 1667, height: 750 };
  UIManager.showHoverPanel(UIPanelType.BuffDetailPanel, { propertyId: 1, worldPos: { x: 1660, y: 5 } });
  await client.play(0.3);
  const { x, y, width } = (await client.see('Content')).worldBox;
  expect([Math.round(x + width), Math.abs(Math.round(y))]).toEqual([1667 - 24, 0]);
});
