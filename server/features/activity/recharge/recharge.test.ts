import { expect, it, onTestFinished } from 'vitest';
import { WelfareType } from '@/runtime/config/ClientEnum';
import { MailTemplateId, OriginType, PlanStatusType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { sumOf } from '@/runtime/rules/lists';
import { textOfLetter } from '@/social/mail/rules/mails';
import { DAY_MS, GeneralError, type PlayerStep } from '@server/core';
import { storedMails } from '@testing/features/mail';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { RechargeError } from './RechargeError';

const { Recharge, Achievement, AchieveInTime } = WelfareType;
const { QUEST_NOT_TAKE_REWARD, QUEST_NOT_ACHIEVE, QUEST_COMPLETE } = PlanStatusType;
const [RED_PACK, DEAREST_RED_PACK, GEM_PACK, ALLOY_PACK, ROAD_FUND, SHIP_FUND] = [1, 6, 101, 102, 201, 202];
const [FIRST_TARGET, FIRST_ROAD_TIER, SECOND_ROAD_TIER, FIRST_SHIP_TIER] = [16, 21, 22, 28];

async function start() {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  const player = await TestPlayer.join(server);
  const withPlayer = <T>(work: (ctx: PlayerStep) => T) => server.withPlayer(player.uid, work);
  return {
    server,
    player,
    withPlayer,
    command: (...lines: string[]) => server.command(player.uid, ...lines),
    held: (id: ResourceId) => withPlayer((ctx) => ctx.player.resources[id].cur),
    buy: (value: number) => player.request(RoutoType.BuyGood, { value }),
    take: (activityId: number, taskId: number) =>
      player.request(RoutoType.TakeActivityPlanReward, { activityId, taskId }),
    letters: (template: MailTemplateId) =>
      storedMails(server, player.uid).filter(
        ({ title }) => title === withPlayer(({ tables }) => tables.textCfg[textOfLetter(template)]?.title),
      ),
    async contentOf(id: number) {
      const { activities } = await player.reconnect();
      return listOf(activities).find(({ info }) => info.activityId === id)?.content;
    },
  };
}

const refusedWith = (statusCode: number) => ({ statusCode });

it('a supply pack brings its goods on each of its days, also to one who is away, and is sold once a week', async () => {
  const { server, player, held, buy, letters } = await start();
  const gems = held(ResourceId.BLUE_GEM);
  await buy(ALLOY_PACK);
  expect(held(ResourceId.BLUE_GEM)).toBe(gems + 120);
  expect(letters(MailTemplateId.GOODS_DAILY_SUPPLY)).toMatchObject([{ rewards: [{ id: ResourceId.ALLOY }] }]);
  await expect(buy(ALLOY_PACK)).rejects.toMatchObject(refusedWith(RechargeError.SoldOut));

  await player.link.close();
  server.switches.turnClock(6 * DAY_MS);
  expect(letters(MailTemplateId.GOODS_DAILY_SUPPLY)).toHaveLength(7);
  await player.reconnect();
  await buy(ALLOY_PACK);
  server.switches.turnClock(20 * DAY_MS);
  expect(letters(MailTemplateId.GOODS_DAILY_SUPPLY)).toHaveLength(14);
});

it('what is paid reaches one target after the other, and each is taken once', async () => {
  const { player, withPlayer, held, buy, take, contentOf, command } = await start();
  await expect(take(Recharge, FIRST_TARGET)).rejects.toMatchObject(refusedWith(GeneralError.NotAllowed));
  await buy(GEM_PACK);
  expect(await contentOf(Recharge)).toMatchObject({
    ifFirstCharge: true,
    items: { planId: FIRST_TARGET, planStatus: QUEST_NOT_TAKE_REWARD, value: 38, configValue: 6 },
  });
  const redGems = held(ResourceId.RED_GEM);
  await take(Recharge, FIRST_TARGET);
  expect(held(ResourceId.RED_GEM)).toBe(redGems + 400);
  await expect(take(Recharge, FIRST_TARGET)).rejects.toMatchObject(refusedWith(GeneralError.NotAllowed));
  expect(
    player.link.received.findLast(({ routeName }) => routeName === RoutoType.PushTargetChargeChange),
  ).toMatchObject({
    body: { ifFirstCharge: false, items: { planId: FIRST_TARGET + 1, planStatus: QUEST_NOT_ACHIEVE, value: 38 } },
  });

  command(`buy ${DEAREST_RED_PACK}`, `buy ${DEAREST_RED_PACK}`);
  for (const next of [1, 2, 3, 4]) await take(Recharge, FIRST_TARGET + next);
  expect(await contentOf(Recharge)).toMatchObject({ items: { planId: 20, planStatus: QUEST_COMPLETE } });

  const paidInRedGems = (count: number) =>
    withPlayer(({ tables: { activityTargetCfg, dropCfg } }) => {
      const targets = Object.values(activityTargetCfg).filter(({ activityId }) => activityId === Recharge);
      const drops = new Set(targets.slice(0, count).map(({ dropId }) => dropId));
      const gems = dropCfg.filter(
        ({ dropId, itemType, itemId }) =>
          drops.has(dropId) && itemType === RewardType.RESOURCE && itemId === ResourceId.RED_GEM,
      );
      return sumOf(gems, ({ num }) => num);
    });
  const priceOfPass = (level: number) =>
    withPlayer(({ tables }) => Number(JSON.parse(tables.strategyPassCfg[level]?.cost ?? '')[0][2]));
  expect(paidInRedGems(1)).toBeGreaterThanOrEqual(priceOfPass(2));
  expect(paidInRedGems(5)).toBeGreaterThanOrEqual(priceOfPass(2) + priceOfPass(3));
});

it('the free box comes back every day', async () => {
  const { server, player, contentOf } = await start();
  const takeBox = () => player.request(RoutoType.TakeDailyReward, { value: Recharge });
  expect(await takeBox()).toEqual({ value: Recharge });
  expect(player.link.received).toContainEqual(
    expect.objectContaining({ body: expect.objectContaining({ originType: OriginType.ACTIVITY_DAILY_REWARD }) }),
  );
  await expect(takeBox()).rejects.toMatchObject(refusedWith(RechargeError.BoxTaken));
  server.switches.turnClock(DAY_MS);
  expect(await contentOf(Recharge)).toMatchObject({ ifDailyRewardGot: false });
  await takeBox();
});

it('a fund pays the tiers that are reached, also those from before it was bought', async () => {
  const { command, buy, take, contentOf, held } = await start();
  command('road 217');
  expect(await contentOf(Achievement)).toMatchObject({
    ifBuy: false,
    items: { [FIRST_ROAD_TIER]: { planStatus: QUEST_NOT_TAKE_REWARD }, [SECOND_ROAD_TIER]: { value: 217 } },
  });
  await expect(take(Achievement, FIRST_ROAD_TIER)).rejects.toMatchObject(refusedWith(RechargeError.FundNotBought));
  await buy(ROAD_FUND);
  const gems = held(ResourceId.BLUE_GEM);
  await take(Achievement, FIRST_ROAD_TIER);
  expect(held(ResourceId.BLUE_GEM)).toBe(gems + 200);
  await expect(take(Achievement, SECOND_ROAD_TIER)).rejects.toMatchObject(refusedWith(GeneralError.NotAllowed));
  await expect(buy(ROAD_FUND)).rejects.toMatchObject(refusedWith(RechargeError.SoldOut));
});

it('the timed fund is sold while it runs, pays what was left by letter, and goes on in its next run', async () => {
  const { command, buy, take, letters, contentOf } = await start();
  command(`activity ${AchieveInTime} close 1`);
  await expect(buy(SHIP_FUND)).rejects.toMatchObject(refusedWith(RechargeError.NotOnOffer));
  command(`activity ${AchieveInTime} open`);
  await buy(SHIP_FUND);
  command('level 10', `activity ${AchieveInTime} close 1`);
  expect(letters(MailTemplateId.ACTIVITY_UNTAKE_REWARD)).toMatchObject([{ rewards: [{ num: 200 }] }]);

  command(`activity ${AchieveInTime} open`, 'level 15');
  expect(await contentOf(AchieveInTime)).toMatchObject({
    ifBuy: true,
    items: { [FIRST_SHIP_TIER]: { planStatus: QUEST_COMPLETE }, [FIRST_SHIP_TIER + 1]: { value: 15 } },
  });
  await take(AchieveInTime, FIRST_SHIP_TIER + 1);
});

it('no player can order red gems', async () => {
  const { buy } = await start();
  await expect(buy(RED_PACK)).rejects.toMatchObject(refusedWith(RechargeError.NotOnOffer));
});
