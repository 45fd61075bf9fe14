/*
 * Plays the welfare pages through taps and visible texts, and checks the models behind them with
 * pushed messages. openWelfare enters the home screen, opens the panel at one tab and returns pay,
 * which carries a started purchase through its panels. The tests in the middle use it for supply
 * packs, the fund and the recharge targets. The last group needs no page: it starts a bare client
 * and pushes the server's messages by hand.
 */
import { describe, expect, it } from 'vitest';
import { WelfareType } from '@/runtime/config/ClientEnum';
import { ActivityType, PlanStatusType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { DAY_MS } from '@server/core';
import { enterHome } from '@testing/enterHome';
import { enterEmptyBattle } from '@testing/features/emptyBattle';
import { findAll } from '@testing/screen';
import { ModelClient } from '@testing/ModelClient';

const { Recharge, Apply, Achievement } = WelfareType;

async function openWelfare(tab: string, commands: string[] = []) {
  const home = await enterHome({ commands });
  const { client } = home;
  UIManager.showPanel(UIPanelType.CommonActivityPanel, { activityType: ActivityType.WELFARE });
  await client.tap(tab, await client.see('CommonActivityPanel'));
  // Only a real payment brings up the reward panel, and that has to be confirmed before the page
  // is used again. With another key, such as BtnClose, there is no such panel to wait for.
  const pay = async (key = 'BtnPay') => {
    await client.tap(key, await client.see('PayPanel'));
    if (key === 'BtnPay') await client.tap('确 定', await client.see('RechargeRewardPanel'));
  };
  return { ...home, pay };
}

it('a supply pack counts down, is renewed from Monday on, and offers itself again when its time is up', async () => {
  const { client, pay } = await openWelfare('补给包');
  // Looked up at each call, so the test doesn't hold on to a card that a redraw may have replaced.
  const card = () => findAll('WelfareApplyItem')[1];
  // The card's prefab ends with the time row and the buy key, so its last three texts are the
  // time's title, the time and the price.
  const look = () => client.texts(card()).slice(-3);
  expect(look()).toEqual(['持续时间', '7天', '￥12']);

  await client.tap('BtnBuy', card());
  // The first try is called off. It yields the first of the two tips below and sends no BuyGood,
  // so the count stays at 1 after the real purchase.
  await pay('BtnClose');
  await client.tap('BtnBuy', card());
  await pay();
  // A moment of the 7 days has passed by the time the text is read, so it starts with 6 days. The
  // pattern leaves the rest open.
  expect(look()).toEqual(['剩余时间', expect.stringMatching(/^6天 /), '续期 ￥12']);
  // Still the same week, so this tap ends in the tip and not in the pay panel.
  await client.tap('BtnBuy', card());
  expect(client.tips).toEqual(['您已取消支付', '这种补给包本周已经买过，下周一再来']);
  expect(client.sent(RoutoType.BuyGood)).toHaveLength(1);

  // Jumps over the whole run of the pack. The card then changes by itself when its countdown ends,
  // which is why the test waits for the text.
  await client.turnClock(7 * DAY_MS);
  await client.until(() => look()[0] === '持续时间');
  expect(look()).toEqual(['持续时间', '7天', '￥12']);
});

it('shows what was paid for after a battle that has covered it', async () => {
  const { client } = await openWelfare('补给包');
  await client.tap('BtnBuy', findAll('WelfareApplyItem')[1]);
  await client.tap('BtnPay', await client.see('PayPanel'));
  const bought = client.texts(await client.see('RechargeRewardPanel'));
  // The battle starts while the reward panel is still unconfirmed. The panel has to be gone during
  // the battle and come back afterwards with the same texts.
  const leave = await enterEmptyBattle(client);
  expect(client.find('RechargeRewardPanel')).toBeUndefined();
  await leave();
  expect(client.texts(await client.see('RechargeRewardPanel'))).toEqual(bought);
});

it('a tier of a fund says what is missing until it can be taken', async () => {
  const { client, pay } = await openWelfare('征程基金', ['road 217']);
  expect(client.texts(await client.see('AchieveView'))).toEqual(expect.arrayContaining(['2-16', '￥98']));
  await client.tap('第2章');
  await client.tap('BtnBuy');
  await pay();
  await client.see('已购买');
  await client.tap('第3章');
  // The tips stand in the order of the taps: chapter 2 before the fund was bought, then chapter 3,
  // which is paid for but not reached.
  expect(client.tips).toEqual(['先购买征程基金，才能领取', '这一档还没达成']);

  // Chapter 2 is now paid for and reached, so there is one point until its reward is taken.
  expect(ModelMgr.ActivityModel.isShowRedPointByID(Achievement)).toBe(1);
  await client.tap('第2章');
  await client.tap('确 定', await client.see('RewardInfoPanel'));
  expect(ModelMgr.ActivityModel.isShowRedPointByID(Achievement)).toBe(0);
  // A tier that is already taken must not ask the server again, so the count of requests stays at
  // 1.
  await client.tap('第2章');
  expect(client.sent(RoutoType.TakeActivityPlanReward)).toHaveLength(1);
});

it('the targets lead from the first purchase to the last reward', async () => {
  const { client, run, onServer } = await openWelfare('累计充值');
  const view = await client.see('RechargeView');
  // The names that can be found in the view, in this fixed order; a hidden part is simply absent
  // from the result.
  const shown = () => ['BtnGet', 'BtnGoto', 'Taken', 'Missing', 'HeroBox'].filter((name) => client.find(name, view));
  expect(shown()).toEqual(['BtnGoto', 'HeroBox']);
  await client.tap('BtnGoto');
  expect(client.tips).toEqual(['暂未开放']);
  await run('buy 102');
  expect(shown()).toEqual(['BtnGet', 'HeroBox']);
  // Marks the targets as taken on the server directly, which spares a tap for each. The purchase
  // after it lets the client hear of the new state.
  await onServer(({ player }) => void (player.recharge.targetsTaken = 5));
  await run('buy 102');
  expect(shown()).toEqual(['Taken']);
});

describe('the server tells', () => {
  // The cases differ by id and status only. The amounts are the same throughout and are not
  // checked.
  const item = (planId: number, planStatus: PlanStatusType) => ({ planId, planStatus, value: 0, configValue: 6 });
  const { QUEST_NOT_TAKE_REWARD, QUEST_NOT_ACHIEVE } = PlanStatusType;

  it('of a target without its flags, and they stay; with them, both are new', async () => {
    const game = await ModelClient.start();
    const model = ModelMgr.ActivityRechargeModel;
    const content = () => model.getActivityContentByID(Recharge);
    const items = item(17, QUEST_NOT_ACHIEVE);
    await game.push(RoutoType.PushTargetChargeChange, {
      activityId: Recharge,
      items,
      ifFirstCharge: false,
      ifDailyRewardGot: true,
    });
    // Carries neither flag, so both must keep the values of the push before, while the target
    // itself changes from 17 to 18.
    await game.push(RoutoType.PushTargetChargeChange, { activityId: Recharge, items: item(18, QUEST_NOT_TAKE_REWARD) });
    expect(content()).toMatchObject({ ifFirstCharge: false, ifDailyRewardGot: true, items: { planId: 18 } });
    // The daily box is already taken, so the point can only come from the target, whose reward is
    // ready.
    expect(model.isShowRedPointByID(Recharge)).toBe(1);
    // The first flag is there, so the message counts as complete: the absent ifDailyRewardGot now
    // means false and no longer keeps the earlier true.
    await game.push(RoutoType.PushTargetChargeChange, { activityId: Recharge, items, ifFirstCharge: false });
    expect(content()).toMatchObject({ ifDailyRewardGot: false });
  });

  it('of a pack that is not on offer, and it is dropped', async () => {
    const game = await ModelClient.start();
    const packs = () => ModelMgr.ActivityGoodsModel.getActivityContentByID(Apply)?.items;
    const before = packs();
    // No pack on offer has the id 999. The model has to ignore the entry instead of adding a pack
    // to the list.
    await game.push(RoutoType.PushGoodsSupplyChange, {
      activityId: Apply,
      items: [{ goodsId: 999, supplyOverTime: 1 }],
    });
    expect(packs()).toEqual(before);
  });
});
