/*
 * Plays the pass panel through a test client that is connected to a test server. withPass() sets
 * the player up with server commands, opens the panel and waits for it to be drawn; the tests then
 * send more commands or tap, and read the cards and dialogs as texts. What is expected is
 * therefore the outcome of the whole path from pass experience to drawn price.
 */
import { expect, it } from 'vitest';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { credit } from '@server/features/strategy/efforts';
import { episodes } from '@server/features/strategy/storyline';
import { findAll } from '@testing/screen';
import { TestClient } from '@testing/TestClient';

async function withPass(...commands: string[]) {
  const { client, player } = await TestClient.enter({ commands });
  UIManager.showPanel(UIPanelType.PassCheckPanel);
  await client.see('PassCheckPanel');
  await client.play();
  // A function, not a list, because the cards are drawn anew after commands and taps.
  const cards = () => findAll('PassCheckItem').map((card) => client.texts(card).join(' '));
  return {
    client,
    player,
    cards,
    async run(...lines: string[]) {
      client.server.command(player.uid, ...lines);
      await client.play();
    },
  };
}

// With 5000 of 100000 points, 398 × 95000 / 100000 = 378.1 is rounded up to 379. At 220000 points
// 180000 are missing, and 1188 is 60% of 1980, so the bar of that level is 300000 wide.
it.each([
  ['passexp 0', ['已解锁', '398 提前解锁', '1980 请先解锁上一级'], /再获得 100000 点经验，升级到 精英通行证/],
  ['passexp 5000', ['已解锁', '379 398 提前解锁', '1881 1980 请先解锁上一级'], /再获得 95000 点经验/],
  ['passexp 220000', ['已解锁', '已解锁', '1188 1980 提前解锁'], /再获得 180000 点经验，升级到 统帅通行证/],
  ['passexp 900000', ['已解锁', '已解锁', '已解锁'], /已达到最高等级/],
])('after "%s" the levels read %s', async (command, ends, line) => {
  const { client, cards } = await withPass(command);
  // A card's text also holds what comes before the price, so its end alone is compared; the full
  // text is the message on failure.
  for (const [index, end] of ends.entries()) expect(cards()[index]?.endsWith(end), cards()[index]).toBe(true);
  expect(client.find(line)).toBeDefined();
});

it('celebrates a new level, and no mere experience', async () => {
  const { client, run } = await withPass();
  await run('passexp 5000');
  expect(client.find('PassCheckLevelUp')).toBeUndefined();
  await run('passexp 100000');
  await client.see('PassCheckLevelUp');
  await client.play(1.5);
  await client.tap('确 定');
  expect(client.find('PassCheckLevelUp')).toBeUndefined();
});

it('withdraws its question about a level that he reaches meanwhile, which would buy the one after it', async () => {
  const { client, run } = await withPass();
  await client.tap('提前解锁');
  await client.see('CommonDialogBox');
  // These points reach the very level that the open question offers.
  await run('passexp 100000');
  await client.play(1);
  expect(client.find('CommonDialogBox')).toBeUndefined();
});

it('asks with the price on show, buys once for two taps, and hands out what earlier boxes hold', async () => {
  const { client, player, cards } = await withPass('open 7', 'give resource 1 3000');
  client.server.withPlayer(player.uid, (ctx) => episodes(ctx.step).forEach((episode) => credit(ctx, episode, 20)));
  await client.play();
  expect(cards()[1]).toContain('可补领军需品');
  await client.tap('提前解锁');
  expect(client.find('花费 398 红晶，升级到“精英通行证”？')).toBeDefined();
  await client.tap('确定');
  expect(client.sent(RoutoType.UpgradePassLevel)).toHaveLength(1);
  await client.play(1.5);
  await client.tap('确 定');

  await client.tap('可补领军需品', findAll('PassCheckItem')[1]);
  await client.tap('补领军需品');
  expect([client.find('PassCheckRewardPanel'), cards()[1]?.includes('可补领军需品')]).toEqual([undefined, false]);
});
