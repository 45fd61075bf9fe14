/*
 * These tests drive the purchase offers of `PlayerModel` through a `ModelClient` with its own
 * server. An offer opens a question, the test reads it and taps an answer, and the amounts in the
 * model then show what was bought. Between them they cover the switched-off question, the daily
 * limit, the wording of the stock, the change of day and a refusal by the server that turns into
 * an offer.
 */
import { expect, it } from 'vitest';
import { lookAround } from '@/engine/headless';
import { PlayerText } from '@/player/PlayerText';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { DAY_MS } from '@/runtime/rules/calendar';
import { caption } from '@/runtime/text';
import { UIText } from '@/ui/UIText';
import { takePrice } from '@server/features/player/goods';
import { PlayerError } from '@server/features/player/PlayerError';
import { resourceGoods } from '@server/features/player/resources';
import { ModelClient } from '@testing/ModelClient';

/**
 * Reads the client's model, so a purchase shows here once its answer has been handled.
 */
const amountOf = (id: ResourceId) => ModelMgr.PlayerModel.getActorResource(id).cur;

it.each([
  ['onBtnEventAddMilitaryOrders', ResourceId.MILITARY_ORDERS, /75.*5 点军令.*5 次/s, 375],
  ['onBtnEventAddPhysicalStrength', ResourceId.PHYSICAL, /50.*5 点体力.*5 次/s, 325],
] as const)('%s asks until the question is switched off, and ends after five', async (offer, id, question, gems) => {
  // Cancelling comes first, to show that a mere question changes no amount.
  const { client } = await ModelClient.start();
  const before = amountOf(id);
  ModelMgr.PlayerModel[offer]();
  await client.see(question);
  await client.tap(caption(UIText.Cancel));
  expect(amountOf(id)).toBe(before);

  ModelMgr.PlayerModel[offer]();
  await client.tap(caption(UIText.DontAskAgain));
  await client.tap(caption(UIText.Confirm));
  // The confirmed question made the first purchase. Four rounds of this loop make the other four
  // without asking, and the last finds none left and gets the tip.
  for (let i = 0; i < 5; i++) {
    lookAround();
    ModelMgr.PlayerModel[offer]();
    await client.settle();
  }

  // Five purchases of 5 points add 25. The gems start at 1000, and orders leave 1000 - 375 = 625
  // of them.
  expect([amountOf(id), amountOf(ResourceId.BLUE_GEM)]).toEqual([before + 25, 1000 - gems]);
  expect(client.tips).toEqual([caption(PlayerText.NoPurchaseLeft)]);
  expect([...client.sent(RoutoType.BuyMilitaryOrders), ...client.sent(RoutoType.BuyPhysical)]).toHaveLength(5);
});

it('the offer of stamina tells how much is left, or that it has run out', async () => {
  const { client } = await ModelClient.start();
  const { uid } = ModelMgr.PlayerModel.getBasicInfo();
  for (const [spent, words] of [
    [amountOf(ResourceId.PHYSICAL) - 1, /^体力还剩 1 点/],
    [1, /^体力已经用完了.*恢复.*背包/s],
  ] as const) {
    // The first round takes all but one point and the second takes that last point, so the rounds
    // depend on their order.
    client.server.withPlayer(uid, (ctx) => takePrice(ctx, [resourceGoods(ResourceId.PHYSICAL, spent)]));
    await client.settle();
    ModelMgr.PlayerModel.onBtnEventAddPhysicalStrength();
    await client.see(words);
    await client.tap(caption(UIText.Cancel));
  }
});

it('an open offer takes over the price and the count of the new day', async () => {
  const { client } = await ModelClient.start();
  // Two direct purchases move the offer to the third price, 75, with 5 - 2 = 3 left.
  for (const _ of [1, 2]) {
    lookAround();
    ModelMgr.PlayerModel.onReqMsgBuyPhysical();
    await client.settle();
  }
  const gems = amountOf(ResourceId.BLUE_GEM);
  ModelMgr.PlayerModel.onBtnEventAddPhysicalStrength();
  await client.see(/75 蓝晶.*3 次/s);
  // The dialog stays open while the day turns, so the new numbers can come only from asking for
  // the values again.
  await client.turnClock(DAY_MS);
  await client.see(/50 蓝晶.*5 次/s);
  await client.tap(caption(UIText.Confirm));
  // The confirmed purchase costs the 50 of the new day, not the 75 that the dialog first showed.
  expect(amountOf(ResourceId.BLUE_GEM)).toBe(gems - 50);
});

it('a refusal for lack of orders offers their purchase', async () => {
  const { client } = await ModelClient.start();
  // The refused request brings up the question about orders in place of a tip.
  client.server.switches.refuse(RoutoType.SetExchange, PlayerError.NotEnoughOrders);
  ModelMgr.PlayerModel.reqSetExchange();
  await client.see(/5 点军令/);
  expect(client.tips).toEqual([]);
});
