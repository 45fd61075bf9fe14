import { WINDOWS } from './support/browser';
import { expect, test } from './support/test';

const DETAIL = 'FacilityDetail';
const QUEUES = 'FacilityBuildQueuePanel';
const CONFIRM = ['CommonDialogBox', '确定'];
/** Longer than a toast stays. */
const TOAST_SECONDS = 3;
/** Longer than a function's announcement takes. */
const UNLOCK_SECONDS = 6;
const SHIP_BUILD_MS = 140_000;

test('a new commander builds the barracks, raises the ship and cools its engine', async ({ game, server }) => {
  // What the first chapter would have brought.
  await game.enter(server, { commands: ['give resource 5 9000', 'give resource 6 15000'] });

  await test.step('the barracks', async () => {
    await game.see(['ConsoleStateBar', '空闲']);
    await game.shot('starship-dark');
    await game.tap('舰桥');
    await game.see([DETAIL, '星舰']);
    await game.shot('starship-console');
    await game.tap('军事');
    await game.tap(['Facilities', '火力信标站']);
    await game.shot('starship-prerequisites');
    await game.tap([DETAIL, '前往']);
    await game.tap([DETAIL, '建造']);
    await game.see([DETAIL, '1/60']);
    await game.shot('starship-built');
    await game.tap(['ConsolePanel', 'BtnBack']);
    await game.see('征兵已解锁');
    await game.skip(UNLOCK_SECONDS);
    await game.gone('BarracksMask');
  });

  await test.step('the ship and a second slot', async () => {
    await game.tap('ConsoleStateBar');
    await game.tap([QUEUES, '前往']);
    await game.tap([DETAIL, '升级']);
    await game.see([DETAIL, '粒子加速']);
    await game.tap('科研');
    await game.shot('starship-building');
    await game.resize(WINDOWS['4x3']);
    await game.shot('starship-building-4x3');
    await game.resize(WINDOWS['16x9']);
    await game.tap(['ConsolePanel', 'BtnBack']);
    await game.tap(['ConsoleStateBar', '1/1']);
    await game.tap([QUEUES, '解锁']);
    await game.tap(CONFIRM);
    await game.see([QUEUES, '800']);
    await game.skip(TOAST_SECONDS);
    await game.shot('starship-queues');
    await game.tap([QUEUES, 'BtnClose']);
  });

  await test.step('level 2', async () => {
    server.switches.turnClock(SHIP_BUILD_MS);
    await game.see('世界地图已解锁');
    await game.see(['Celebration', 'Lv.2']);
    await game.shot('starship-risen');
    await game.gone('Celebration');
    await game.see(['PlayerUI', 'Lv.2']);
    expect(await game.all(['ConsoleStateBar', 'Lamp'])).toHaveLength(2);
  });

  await test.step('the engine', async () => {
    await game.tap('BtnDungeonPanel');
    await game.tap('1-1');
    await game.tap(['StartFightPanel', 'BtnFight']);
    await game.tap('跳过');
    await game.tap(['SettlePanel', '返回']);
    await game.tap(['WarRoomPanel', 'BtnBack']);
    await game.see('引擎负载');
    await game.shot('starship-engine');
    await game.tap('引擎负载');
    await game.tap(CONFIRM);
    await game.gone('引擎负载');
  });
});
