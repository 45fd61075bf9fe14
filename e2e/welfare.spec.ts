import { WINDOWS } from './support/browser';
import { test } from './support/test';

test('a player takes the free box, buys a supply pack and a fund, and is rewarded for it', async ({ game, server }) => {
  await game.enter(server, { commands: ['road 217'] });
  const takeReward = (panel: string) => game.tap([panel, '确 定']);

  await test.step('the free box', async () => {
    await game.tap(['ActivityBar_normal', '福利']);
    await game.see('RechargeView');
    await game.shot('welfare-first-target');
    await game.tap('免费领取');
    await game.see('RewardInfoPanel');
    await game.shot('welfare-free-box');
    await takeReward('RewardInfoPanel');
    await game.gone('免费领取');
  });

  await test.step('a supply pack', async () => {
    await game.tap('补给包');
    await game.tap(['WelfareApplyItem', '每日物资']);
    await game.shot('welfare-daily-goods');
    await game.tap(['WelfareAwardPanel', 'BtnConfirm']);
    await game.tap('BtnBuy', 1);
    await game.shot('welfare-pay');
    await game.tap('立即支付');
    await game.see('RechargeRewardPanel');
    await game.shot('welfare-bought');
    await takeReward('RechargeRewardPanel');
    await game.see('剩余时间');
    await game.shot('welfare-packs');
  });

  await test.step('the first target, with an officer', async () => {
    await game.tap('累计充值');
    await game.tap('领 取');
    await game.see('RecruitGetCrewPanel');
    await game.shot('welfare-officer');
    await game.tap('确定');
    await game.tap('点击空白处返回');
    await takeReward('RechargeRewardPanel');
    await game.see('还差');
    await game.shot('welfare-next-target');
  });

  await test.step('a fund, and the tier that was reached before', async () => {
    await game.tap('征程基金');
    await game.shot('welfare-fund');
    await game.tap('BtnBuy');
    await game.tap('立即支付');
    await takeReward('RechargeRewardPanel');
    await game.see('已购买');
    await game.shot('welfare-fund-bought');
    await game.tap('第2章');
    await takeReward('RewardInfoPanel');
  });

  await test.step('the first of the daily letters', async () => {
    await game.tap('BtnBack');
    for (const target of ['BtnEmail', '系统', '今日补给']) await game.tap(target);
    await game.see(/合金补给包/);
    await game.shot('welfare-letter');
    await game.tap('BtnBack');
    await game.tap(['ActivityBar_normal', '福利']);
  });

  await test.step('in all windows', async () => {
    for (const [name, size] of Object.entries(WINDOWS)) {
      await game.resize(size);
      for (const tab of ['累计充值', '补给包', '征程基金']) {
        await game.tap(tab);
        await game.shot(`welfare-${tab}-${name}`);
      }
    }
  });
});
