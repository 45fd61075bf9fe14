/*
 * Exercises the backpack in three ways. The first test spends one player's items step by step,
 * checking the counts the screen shows after each. The second cuts replies and restarts the
 * server, comparing what the server stores with what the game displays. The third measures the
 * layout in each window size. All of them enter through one helper, and items are picked through
 * another that waits for the detail pane to follow.
 */
import type { TestServer } from '@testing/TestServer';
import { WINDOWS } from './support/browser';
import type { Game } from './support/Game';
import { expect, test } from './support/test';

const PANE = 'BackpackPanelRightPart';
const CHOOSER = 'ItemUseOrRecoveyPanel';
const INGOT = 122;
/** Longer than a toast stays. */
const TOAST_SECONDS = 3;

test.use({ viewport: WINDOWS['20x9'] });

/**
 * Returns the entered player, because the test of lost replies needs the uid to look into the
 * server's state.
 */
async function openBag(game: Game, server: TestServer, commands: string[] = []) {
  const player = await game.enter(server, { commands });
  await game.tap('BtnBag');
  await game.see([PANE, '拥有']);
  return player;
}

/**
 * Waits until the pane names the item; a tap on its buttons before that could act on the item
 * chosen earlier.
 */
async function choose(game: Game, name: string): Promise<void> {
  await game.tap(['Entries', name]);
  await game.see([PANE, name]);
}

/** By a share of the window's height, and on as the list coasts. */
async function scrollOn(game: Game, share: number): Promise<void> {
  await game.drag('Entries', { x: 0, y: -share });
  await game.skip(1);
}

test('a new player uses, chooses, recycles, identifies and sells', async ({ game, server }) => {
  await openBag(game, server, ['give item 207 20']);

  await test.step('a level too low', async () => {
    await choose(game, '远征补给箱');
    await game.tap([PANE, '使用']);
    await game.see('等级不足，暂时无法使用');
    await game.skip(TOAST_SECONDS);
  });

  await test.step('23 valuable rewards', async () => {
    await scrollOn(game, 0.15);
    await choose(game, '武器箱');
    await game.tap([PANE, '批量使用']);
    await game.tap([CHOOSER, '最大']);
    await game.tap([CHOOSER, 'BtnConfirm']);
    // 23 rewards come in pages of 10, 10 and 3, each closed by its own button before the next
    // shows.
    for (const [page, icons] of [10, 10, 3].entries()) {
      await game.see(['RewardInfoPanel', '恭喜获得']);
      await game.skip(1);
      expect(await game.all(['RewardInfoPanel', 'CommonGoods'])).toHaveLength(icons);
      // The second page also holds ten icons and would take the same shot name as the first, so it
      // is left out.
      if (page !== 1) await game.shot(`backpack-rewards-${icons}`);
      await game.tap(['RewardInfoPanel', '确 定']);
    }
    await game.gone('RewardInfoPanel');
    await game.see(['Tab', '23']);
  });

  await test.step('the third choice', async () => {
    await scrollOn(game, 0.45);
    await choose(game, '配给券');
    await game.tap([PANE, '使用']);
    await game.tap(['ItemChoosePanel', '预备队']);
    await game.shot('backpack-choice');
    await game.tap(['ItemChoosePanel', 'BtnConfirm']);
    await game.see('获得 预备队*2400');
    // The 2400 just gained are part of this total, so the player had 5000 before.
    await game.see(['troops', '7400']);
  });

  await test.step('seven units recycled', async () => {
    await game.tap('材料');
    await choose(game, '虫颚');
    await game.skip(TOAST_SECONDS);
    await game.shot('backpack-materials');
    await game.tap([PANE, '回收']);
    // The chooser starts at one, so six taps make seven units; at 120 alloy each they yield the
    // 840 expected next.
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
    await game.tap(['FilterPopup', '确定']);
    await choose(game, '镜面面罩');
    await game.shot('backpack-unidentified');
    await game.tap([PANE, '鉴定']);
    // Gives the identification time to play out before the pane is searched for the new
    // properties.
    await game.skip(1.2);
    await game.see([PANE, 'EquipSecondaryPropItem']);
    await game.shot('backpack-identified');
    await choose(game, '防刺背心');
    await game.tap([PANE, '回收']);
    await game.tap([CHOOSER, 'BtnConfirm']);
    await game.gone(['Entries', '防刺背心']);
  });
});

test('neither a lost reply nor a restart of the server loses or doubles anything', async ({ game, server, page }) => {
  let isDeaf = false;
  // Set up before the game connects, since a route catches just the sockets opened after it.
  // Frames from the server are swallowed while `isDeaf` holds; those from the game still pass, so
  // the server acts on requests whose replies get lost.
  await page.routeWebSocket(/./, (link) => link.connectToServer().onMessage((frame) => isDeaf || link.send(frame)));
  const { uid } = await openBag(game, server);
  // A deep copy, so that a later comparison doesn't set the live object against itself.
  const stored = () => server.withPlayer(uid, ({ player }) => structuredClone(player.itemInfos));
  const ingots = () => Object.values(stored()).find(({ itemId }) => itemId === INGOT)?.num;
  // A new login leads home.
  const seeOneUsed = async () => {
    await game.tap('BtnBag');
    await choose(game, '标准合金锭');
    await game.see([PANE, '2']);
    await game.see(['BackpackPanel', 'alloy', /^700\d$/]);
  };

  await choose(game, '标准合金锭');
  isDeaf = true;
  await game.tap([PANE, '使用']);
  // The server has already used one of the three ingots, while the pane, whose reply was
  // swallowed, still shows 3.
  await expect.poll(ingots).toBe(2);
  await game.see([PANE, '3']);
  // The link is cut while still deaf; hearing again first could let the late reply through and
  // spoil the case.
  server.switches.dropLinks();
  isDeaf = false;
  await seeOneUsed();

  const before = stored();
  await server.restart();
  await seeOneUsed();
  // The restart must bring back the same items, neither an older state nor a second use.
  expect(stored()).toEqual(before);
});

test('the backpack fits every window', async ({ game, server }) => {
  await openBag(game, server);
  for (const [name, size] of Object.entries(WINDOWS)) {
    await game.resize(size);
    await game.shot(`backpack-${name}`);
    const [list, pane] = [await game.see('Entries'), await game.see(PANE)];
    const cells = await game.all('BackpackItem');
    // Positions are those of centres, so half the width is added to reach a cell's right edge.
    const rightEdge = Math.max(...cells.map(({ x, width }) => x + width / 2));
    // A precision of -1 allows a difference of less than 5: the cells must fill the list's width
    // almost exactly.
    expect(rightEdge).toBeCloseTo(list.x + list.width / 2, -1);
    expect(rightEdge).toBeLessThan(pane.x - pane.width / 2);
  }
});
