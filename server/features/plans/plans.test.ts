import { afterEach, beforeEach, expect, it, onTestFinished } from 'vitest';
import type { SentPlans } from '@/plans/messages';
import { DAILY_PLANS } from '@/plans/rules/daily';
import type { CountGoal } from '@/player/goals';
import { ActorCountType, OriginType, PlanStatusType, RedDotType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { DAY_MS, GeneralError } from '@server/core';
import { counterOf } from '@server/features/player/counters';
import { facilitiesAboard, setFacilityLevel } from '@server/features/starship/facilities';
import { planTables } from '@testing/features/plans';
import { statusOf } from '@testing/statusOf';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { PlanError } from './PlanError';

const R = RoutoType;
const { QUEST_NOT_TAKE_REWARD: CLAIMABLE, QUEST_NOT_ACHIEVE: OPEN, QUEST_COMPLETE: TAKEN } = PlanStatusType;

let server: TestServer;
let player: TestPlayer;

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock, tables: planTables });
  player = await TestPlayer.join(server);
});
afterEach(() => server.dispose());

const run = (...commands: string[]) => server.command(player.uid, ...commands);
const stored = () => server.withPlayer(player.uid, (ctx) => structuredClone(ctx.player));
const statuses = (plans: SentPlans) =>
  Object.fromEntries(listOf(plans).map(({ planId, planStatus }) => [planId, planStatus]));
const claimMain = (Value: number) => player.request(R.MainPlanReward, { Value });

it('a chapter ends only when all its rewards are taken, and the last one leaves nothing', async () => {
  expect(statuses(player.data.mainPlans)).toEqual({ 10101: OPEN, 10102: OPEN, 10103: OPEN });
  expect(await statusOf(claimMain(10101))).toBe(PlanError.NotAchieved);

  run('road 101', 'level 2');
  expect(await statusOf(claimMain(10103))).toBe(PlanError.NotAchieved);
  expect(player.link.bodiesOf(R.PushPlanDataChange).map(statuses)).toMatchObject([
    { 10101: CLAIMABLE },
    { 10102: CLAIMABLE },
  ]);

  expect(await claimMain(10101)).toMatchObject({ planStatus: TAKEN });
  expect(player.link.bodiesOf(R.PushRewards)).toMatchObject([{ popup: true, originType: OriginType.MAIN_PLAN }]);
  expect(player.link.bodiesOf(R.PushPlanDataChange).at(-1)).toMatchObject({ 10103: { value: 1, configValue: 2 } });
  expect(await statusOf(claimMain(10101))).toBe(PlanError.NotAchieved);

  await claimMain(10102);
  await claimMain(10103);
  expect(player.link.bodiesOf(R.PushMainPlanList).map(statuses)).toEqual([{ 10201: OPEN, 10202: OPEN }]);

  run('plan 10201');
  await claimMain(10201);
  await claimMain(10202);
  expect(player.link.bodiesOf(R.PushMainPlanList).at(-1)).toEqual({});
  expect((await player.reconnect()).mainPlans).toEqual({});
});

it('each chain offers its next step, once the ship is large enough and the function that it leads to is open', async () => {
  expect(listOf(player.data.secondaryPlans).map(({ planId }) => planId)).toEqual([20002, 20004]);
  run('road 101');
  await player.request(R.SecondaryReward, { Value: 20002 });
  expect(player.link.bodiesOf(R.PushPlanDataChange).at(-1)).toMatchObject({ 20003: { planStatus: OPEN, value: 0 } });

  run('level 3');
  expect(stored().secondaryPlans[20006]).toMatchObject({ planStatus: OPEN });

  run('open 2');
  await player.link.drain();
  expect(statuses((await player.reconnect()).secondaryPlans)).toEqual({
    20002: TAKEN,
    20003: OPEN,
    20004: OPEN,
    20005: OPEN,
    20006: OPEN,
  });
});

it('daily plans are swapped in their place, as often as the day and the purse allow', async () => {
  expect(player.data.dailyPlans).toEqual({});
  run('open 6');
  const dealt = Object.values(stored().dailyPlans);
  expect(dealt.map(({ position }) => position).sort()).toEqual([1, 2, 3, 4, 5, 6]);
  expect(dealt.every(({ planId }) => planId < 30010)).toBe(true);
  expect(stored().redDots[RedDotType.DAILY_PLAN]).toMatchObject({ num: DAILY_PLANS });

  const [first] = dealt;
  const gems = stored().resources[ResourceId.BLUE_GEM].cur;
  const { removePlanId, addPlanItem } = await player.request(R.RefreshDailyPlan, { Value: first?.planId ?? 0 });
  expect([removePlanId, addPlanItem]).toMatchObject([first?.planId, { position: first?.position }]);
  expect(dealt.map(({ planId }) => planId)).not.toContain(addPlanItem?.planId);
  expect(stored().resources[ResourceId.BLUE_GEM].cur).toBe(gems - 20);
  expect(await statusOf(player.request(R.RefreshDailyPlan, { Value: removePlanId }))).toBe(GeneralError.NotFound);

  const claimNext = () => {
    const [plan] = Object.values(stored().dailyPlans);
    run(`plan ${plan?.planId}`);
    return statusOf(player.request(R.DailyPlanReward, { Value: plan?.planId ?? 0 }));
  };
  for (let done = 0; done < 5; done++) expect(await claimNext()).toBe(0);
  const before = stored();
  expect(await claimNext()).toBe(PlanError.NoCompletionLeft);
  expect(stored().resources).toEqual(before.resources);

  await player.request(R.BuyPlayerCount, { value: ActorCountType.DAILY_PLAN_COMPLETE_COUNT });
  expect(await claimNext()).toBe(0);

  server.switches.turnClock(DAY_MS);
  expect(statuses(stored().dailyPlans)).toEqual(
    Object.fromEntries(Object.keys(stored().dailyPlans).map((id) => [id, OPEN])),
  );
  expect(await claimNext()).toBe(0);
});

it('no daily plan asks for what can’t be done any more, today or ever', async () => {
  const kinds = ['campaignFights', 'freeTroops', 'rankSupplies', 'wins', 'builds', 'researches'] as const;
  const rows = Object.values(planTables.dailyPlanCfg).slice(0, kinds.length);
  const goals = kinds.map((kind): CountGoal => ({ kind, count: 1 }));
  const dailyPlanCfg = Object.fromEntries(
    rows.map((row, index) => [row.planId, { ...row, goal: goals[index] ?? row.goal }]),
  );
  const world = await TestServer.start({ realTime: standingClock, tables: { ...planTables, dailyPlanCfg } });
  onTestFinished(() => world.dispose());
  const veteran = await TestPlayer.join(world);
  const plans = () => world.withPlayer(veteran.uid, ({ player }) => Object.keys(player.dailyPlans).map(Number));
  const asked = () => plans().map((planId) => dailyPlanCfg[planId]?.goal.kind);
  world.command(veteran.uid, 'facility 201', 'give resource 2 1000', 'open 6');
  expect(asked()).toEqual(kinds);

  world.withPlayer(veteran.uid, (ctx) => {
    const { player, tables } = ctx;
    for (const { key, maxLv } of facilitiesAboard(ctx)) setFacilityLevel(ctx, key, maxLv);
    for (const { technologyId, techLevelCfg } of Object.values(tables.techCfg))
      player.technologyLevels[technologyId] = Object.keys(techLevelCfg).length;
    for (const supply of player.militaryRankInfo.supplies) supply.reward = true;
    player.freeTroopGot = Number.MAX_SAFE_INTEGER;
    counterOf(ctx, ActorCountType.CAMPAIGN_COUNT).count = 3;
  });
  for (const Value of plans()) await veteran.request(R.RefreshDailyPlan, { Value });
  expect(asked()).toEqual(['wins']);
  world.switches.turnClock(DAY_MS);
  expect(asked()).toEqual(['campaignFights', 'freeTroops', 'rankSupplies', 'wins']);
});
