import { expect, test, vi } from 'vitest';
import { director, distance } from '@/engine';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { enterHome } from '@testing/enterHome';
import { TestClient } from '@testing/TestClient';

const F = FunctionUnlockType;
const isOpen = (id: FunctionUnlockType) => ModelMgr.UnlockModel.checkFunctionUnlock(id);

test('functions are announced in turn; each icon lands on its own button, and only then is it open', async () => {
  const { client, home, run } = await enterHome();
  director.visibleSize = { width: 1667, height: 750 };
  const closed = client.record(CustomEvents.PanelClosed);
  const cases = [
    { id: F.WORLD, title: '世界地图已解锁', button: 'BtnWorld' },
    { id: F.ARENA, title: '竞技场已解锁', button: 'BtnHandle' },
    { id: F.RESOURCE_COLLECT, title: '采集已解锁', button: 'FortressResBtn' },
    { id: F.DAILY_PLAN, title: '每日军务已解锁', button: 'BtnTask' },
    { id: F.RECRUIT_SOLDIER, title: '征兵已解锁', button: '征兵' },
  ];
  await run(...cases.map(({ id }) => `open ${id}`));

  for (const { id, title, button } of cases) {
    await client.see(title);
    const icon = await client.see('Icon', await client.see('FunctionUnlockPanel'));
    if (id !== F.WORLD) await client.tap('BtnClose');
    await client.until(() => !icon.active);
    const landing = icon.toWorld();
    expect(isOpen(id)).toBe(false);
    await client.until(() => isOpen(id));
    expect(distance(landing, (await client.see(button, home.node)).toWorld())).toBeLessThan(1);
  }
  expect(closed.map((panel) => panel.getGuideValue())).toEqual(cases.map(({ id }) => id));
});

test('an announcement waits for the ship view, for hover panels and for the guide', async () => {
  const { client, run } = await enterHome({ commands: ['open 4'] });
  const isAnnounced = async () => {
    await client.play(0.2);
    return client.find('FunctionUnlockPanel') !== undefined;
  };
  await client.tap('BtnHead');
  await client.see('PlayerInfoPanel');
  await run('open 2');
  expect(await isAnnounced()).toBe(false);
  await client.tap('BtnClose');

  await client.tap('BtnWorld');
  expect(await isAnnounced()).toBe(false);

  const guide = vi.spyOn(UIManager.GuideManager, 'isOnScreen', 'get').mockReturnValue(true);
  await client.tap('BtnStarship');
  expect(await isAnnounced()).toBe(false);
  guide.mockRestore();

  EventMgr.emit(CustomEvents.GotoTheMapItem, 0);
  expect(await isAnnounced()).toBe(false);
  UIManager.toHomePanel();
  expect(await isAnnounced()).toBe(true);
  expect(client.find('StarshipPanel')).toBeDefined();
});

test.each([
  { fate: 'is closed early', cover: false },
  { fate: 'is swept away beneath another panel', cover: true },
])('a function opens although its announcement $fate', async ({ cover }) => {
  const { client, run } = await enterHome();
  const opened = client.record(CustomEvents.UpdateFunctionUnlock);
  await run('open 4');
  await client.see('FunctionUnlockPanel');
  if (cover) UIManager.showPanel(UIPanelType.BackpackPanel);
  await client.play(0.2);
  UIManager.toHomePanel();
  await client.see('BtnWorld');
  await client.play(5);
  expect(opened).toEqual([F.WORLD]);
});

type Act = (client: TestClient) => unknown;

test.each<[string, Act, Act?]>([
  ['while his link was lost', ({ server }) => server.switches.dropLinks()],
  ['while his page was closed', (client) => client.restart(), (client) => client.logIn()],
  [
    'before he lost the page in another room',
    () => UIManager.showPanel(UIPanelType.BackpackPanel),
    async (client) => {
      await client.restart();
      await client.logIn();
    },
  ],
])('what a player earned %s is announced when he is back', async (_, leave, comeBack) => {
  const { client, run } = await enterHome();
  await leave(client);
  await run('level 2');
  await comeBack?.(client);
  await client.see('世界地图已解锁');
});

test('what was to be announced stays closed in a world that has begun anew', async () => {
  const { client, run } = await enterHome();
  UIManager.showPanel(UIPanelType.BackpackPanel);
  await run('level 2');
  client.stop();
  const { client: newcomer } = await TestClient.enter({ storage: client.platform.storage });
  await newcomer.play(1);
  expect(newcomer.find('FunctionUnlockPanel')).toBeUndefined();
});

test('a function that has no place on the home screen opens, and lets the next one through', async () => {
  const { client, onServer, run } = await enterHome();
  const unknown: number = 99;
  await onServer((ctx) => ctx.push(RoutoType.PushFunctionUnlock, { value: unknown }));
  await run('open 4');
  await client.see('世界地图已解锁');
  expect(isOpen(unknown)).toBe(true);
});
