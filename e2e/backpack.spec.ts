import { ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { TestServer } from '@testing/TestServer';
import { WINDOWS } from './support/browser';
import type { Game } from './support/Game';
import { expect, test } from './support/test';

const PANE = 'BackpackPanelRightPart';
const CHOOSER = 'ItemUseOrRecoveyPanel';
/** Longer than a toast stays. */
const TOAST_SECONDS = 3;

async function openBag(game: Game, server: TestServer, commands: string[] = []) {
  const player = await game.enter(server, { commands });
  await game.tap('BtnBag');
  await game.see([PANE, '拥有']);
  return player;
}

/** Scrolls on until the entry is in sight. */
async function choose(game: Game, name: string): Promise<void> {
  const isInSight = async () => (await game.all(['Entries', name])).some(({ covered }) => !covered);
  for (let drags = 0; drags < 12 && !(await isInSight()); drags++) {
    await game.drag('Entries', { x: 0, y: -0.12 });
    await game.skip(2);
  }
  await game.tap(['Entries', name]);
  await game.see([PANE, name]);
}

test('a new player uses, chooses, recycles, identifies and sells, and nothing is lost or doubled', async ({
  game,
  server,
}) => {
  const { uid } = await openBag(game, server, ['give item 207 20']);
  const stored = () => server.withPlayer(uid, ({ player }) => structuredClone(player));
  const held = (itemId: number) => Object.values(stored().itemInfos).find((stack) => stack.itemId === itemId)?.num ?? 0;
  await game.shot('backpack-items');

  await test.step('a level too low', async () => {
    await game.tap([PANE, '使用']);
    await game.see('等级不足，暂时无法使用');
    await game.shot('backpack-level-too-low');
    await game.skip(TOAST_SECONDS);
  });

  await test.step('23 valuable rewards', async () => {
    await choose(game, '武器箱');
    await game.tap([PANE, '批量使用']);
    await game.tap([CHOOSER, '全部']);
    await game.shot('backpack-use-many');
    await game.tap([CHOOSER, 'BtnConfirm']);
    for (const icons of [10, 10, 3]) {
      await game.see(['RewardInfoPanel', '恭喜获得']);
      await game.skip(1);
      expect(await game.all(['RewardInfoPanel', 'CommonGoods'])).toHaveLength(icons);
      await game.shot(`backpack-rewards-${icons}`);
      await game.tap(['RewardInfoPanel', '确 定']);
    }
    await game.gone('RewardInfoPanel');
    await game.see(['Tab', '23']);
  });

  await test.step('the third choice', async () => {
    await choose(game, '配给券');
    await game.tap([PANE, '使用']);
    await game.tap(['ItemChoosePanel', '兵力']);
    await game.shot('backpack-choice');
    await game.tap(['ItemChoosePanel', 'BtnConfirm']);
    await game.see('获得 兵力*2400');
    await game.see(['troops', '7400']);
  });

  await test.step('seven units recycled', async () => {
    await game.tap('材料');
    await choose(game, '虫颚');
    await game.skip(TOAST_SECONDS);
    await game.shot('backpack-materials');
    await game.tap([PANE, '回收']);
    for (let count = 1; count < 7; count++) await game.tap([CHOOSER, 'BtnPlus']);
    await game.see(['Yields', '840']);
    await game.shot('backpack-recycle');
    await game.tap([CHOOSER, 'BtnConfirm']);
    await game.see('获得 合金*840');
    await game.see([PANE, '17']);
  });

  await test.step('a piece identified, and another sold', async () => {
    await game.tap('装备');
    await game.tap('筛选');
    await game.tap(['FilterPopup', '武器模组']);
    await game.skip(TOAST_SECONDS);
    await game.shot('backpack-filter');
    await game.tap(['FilterPopup', '确认']);
    await choose(game, '镜面面罩');
    await game.shot('backpack-equipment');
    await game.tap([PANE, '鉴定']);
    await game.shot('backpack-identifying');
    await game.see([PANE, 'EquipSecondaryPropItem']);
    await game.shot('backpack-identified');
    await choose(game, '防刺背心');
    await game.tap([PANE, '回收']);
    await game.tap([CHOOSER, 'BtnConfirm']);
    await game.gone(['Entries', '防刺背心']);
  });

  await test.step('a lost link between use and reply, and a restart of the server', async () => {
    await game.tap('物品');
    await choose(game, '回炉合金');
    const alloyBefore = stored().resources[ResourceId.ALLOY].cur;
    const release = server.switches.hold(RoutoType.UseItems);
    await game.tap([PANE, '使用']);
    await game.see([PANE, '12']);
    server.switches.dropLinks();
    release();
    await expect.poll(() => held(121)).toBe(11);
    await game.see([PANE, '11']);

    const before = stored();
    await server.restart();
    await expect.poll(() => stored().loginTime, { timeout: 30_000 }).toBeGreaterThan(before.loginTime);
    expect(stored()).toMatchObject({ itemInfos: before.itemInfos, equips: before.equips });
    await game.tap([PANE, '使用']);
    await game.see([PANE, '10']);
    const alloy = stored().resources[ResourceId.ALLOY].cur;
    expect(alloy - alloyBefore).toBe(2000);
  });
});

test('the backpack fits every window', async ({ game, server, page }) => {
  await openBag(game, server);
  for (const [name, size] of Object.entries(WINDOWS)) {
    await page.setViewportSize(size);
    await game.shot(`backpack-${name}`);
    const [list, pane] = [await game.see('Entries'), await game.see(PANE)];
    const cells = await game.all('BackpackItem');
    const rightEdge = Math.max(...cells.map(({ x, width }) => x + width / 2));
    expect(rightEdge).toBeCloseTo(list.x + list.width / 2, -1);
    expect(rightEdge).toBeLessThan(pane.x - pane.width / 2);
  }
});
