/*
 * Checks the resource bar against a started game client: which slots a screen gets, how amounts
 * follow server pushes, and what rewards and taps do. Each test mounts a fresh bar through `start`
 * and finds a slot by its node name, which is the resource's column name.
 */
import { expect, it } from 'vitest';
import { ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { palette } from '@/ui/kit';
import { ModelClient } from '@testing/ModelClient';
import { mount } from '@testing/mount';
import { PropertyUI, ResourceBar } from './PropertyUI';
import { ResourceSlot } from './ResourceSlot';

const STORES = ['redGems', 'blueGems', 'alloy', 'energy', 'troops'];

const alloy = (cur: number) => ({ [ResourceId.ALLOY]: { cur, max: 200_000, lock: false, recoveryTime: 0 } });

async function start() {
  const game = await ModelClient.start();
  const bar = mount(PropertyUI, <ResourceBar />);
  const slot = async (name: string) => (await game.client.see(name)).requireComponent(ResourceSlot);
  return { game, client: game.client, bar, slot };
}

// The comparison includes order: active children come in the order in which the bar added its
// slots, so `physical` or `militaryOrders` stands last.
it.each([
  ['MainUI', 1, [...STORES, 'physical']],
  ['MainUI', 2, [...STORES, 'militaryOrders']],
  ['CommonActivityPanel', 1, [...STORES, 'militaryOrders']],
  ['RechargePanel', 7, ['redGems', 'blueGems']],
])('%s in mode %d shows its own resources', async (screen, mode, shown) => {
  const { bar } = await start();
  bar.refreshItemShow(screen, mode);
  expect(bar.node.children.filter(({ active }) => active).map(({ name }) => name)).toEqual(shown);
});

// The two amounts sit on either side of the switch to short form: 99999 keeps its digits, 100000
// becomes 10万. With a maximum of 200000 the bar then stands at 0.5.
it('follows the amounts, also those that changed while it was covered', async () => {
  const { game, bar, slot } = await start();
  const { amount, bar: fill } = await slot('alloy');
  await game.push(RoutoType.PushResourceChange, alloy(99_999));
  expect(amount.text).toBe('99999');

  bar.node.active = false;
  await game.push(RoutoType.PushResourceChange, alloy(100_000));
  bar.node.active = true;
  expect([amount.text, fill.progress]).toEqual(['10万', 0.5]);
});

// The second reward carries the id of energy but the type ITEM, so its slot must keep the plain
// text colour.
it('flashes a gained resource, and no other goods of the same id', async () => {
  const { client, slot } = await start();
  const slots = [await slot('alloy'), await slot('energy')];
  EventMgr.emit(CustomEvents.CommonGotReward, [
    { type: RewardType.RESOURCE, id: ResourceId.ALLOY, num: 1 },
    { type: RewardType.ITEM, id: ResourceId.ENERGY, num: 1 },
  ]);
  expect(slots.map(({ amount }) => amount.color)).toEqual([palette.light, palette.text]);
  await client.play(1);
  expect(slots.map(({ amount }) => amount.color)).toEqual([palette.text, palette.text]);
});

// The stamina slot starts hidden, so MainUI's mode 1 has to show it before its button can be
// tapped. The tip gives 123456 in full, without the short form of the slot.
it('explains a resource, and buys stamina after asking', async () => {
  const { game, client, bar } = await start();
  bar.refreshItemShow('MainUI', 1);
  await client.tap('BtnAdd', await client.see('physical'));
  await client.tap('确定');
  expect(client.sent(RoutoType.BuyPhysical)).toHaveLength(1);

  await game.push(RoutoType.PushResourceChange, alloy(123_456));
  await client.tap('BtnTip', await client.see('alloy'));
  await client.see(/123456 \/ 200000\s每小时产出 \d+/);
});
