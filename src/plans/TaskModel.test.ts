import { expect, it, onTestFinished } from 'vitest';
import { PlanStatusType, PlanType, RedDotType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';
import { setRedDot } from '@server/features/player/redDots';
import { enterHome } from '@testing/enterHome';
import { planTables } from '@testing/features/plans';
import { ModelClient } from '@testing/ModelClient';
import { TestServer } from '@testing/TestServer';
import type { PlanInfo } from './messages';

const { QUEST_NOT_TAKE_REWARD: CLAIMABLE, QUEST_NOT_ACHIEVE: OPEN, QUEST_COMPLETE: TAKEN } = PlanStatusType;

async function plannedServer(): Promise<TestServer> {
  const server = await TestServer.start({ tables: planTables });
  onTestFinished(() => server.dispose());
  return server;
}

const plan = (planId: number, planStatus: PlanStatusType, planType = PlanType.MAIN_PLAN): PlanInfo => ({
  planId,
  planType,
  planStatus,
  value: 3,
  configValue: 5,
  position: 0,
});

it('suggests the first plan that can be claimed, else the first that is open', async () => {
  const game = await ModelClient.start({ server: await plannedServer(), tables: planTables });
  const { TaskModel } = ModelMgr;
  const cases: [statuses: PlanStatusType[], suggested: number | undefined][] = [
    [[OPEN, OPEN, OPEN], 10101],
    [[OPEN, CLAIMABLE, OPEN], 10102],
    [[TAKEN, OPEN, CLAIMABLE], 10103],
    [[PlanStatusType.QUEST_STATUS_NONE, TAKEN, TAKEN], undefined],
  ];
  for (const [statuses, suggested] of cases) {
    const plans = statuses.map((status, index) => plan(10101 + index, status));
    await game.push(RoutoType.PushMainPlanList, Object.fromEntries(plans.map((each) => [each.planId, each])));
    expect(TaskModel.getSuggestMainPlanCfg()?.planId).toBe(suggested);
  }
  await game.push(RoutoType.PushMainPlanList, {});
  expect([TaskModel.getSuggestMainPlanCfg(), TaskModel.getAllRedPointCount()]).toEqual([null, 0]);

  await game.push(RoutoType.PushPlanDataChange, { 7: plan(7, CLAIMABLE, PlanType.DYNAMIC_PLAN) });
  expect([TaskModel.mainPlans, TaskModel.getAllRedPointCount()]).toEqual([{}, 0]);
  game.withPlayer((ctx) => setRedDot(ctx, RedDotType.DAILY_PLAN, 6));
  await game.client.settle();
  expect(TaskModel.getAllRedPointCount()).toBe(1);
});

it('tells once of each main plan that is achieved: after the battle that did it, and not over the plans', async () => {
  const server = await plannedServer();
  const { client, run } = await enterHome({ server, tables: planTables });
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  await client.until(() => !SceneMgr.IsMainScene(), 'the battle');
  await client.play(1);
  expect([ModelMgr.TaskModel.isTargetMainPlanRewarding(10101), client.tips]).toEqual([true, []]);
  await client.tap('跳过');
  await client.tap('返回');
  await client.until(() => SceneMgr.IsMainScene(), 'the main scene');
  await run('plan 10101');
  await client.play(1.5);
  // The battle has also brought the first word.
  expect(client.tips).toEqual([expect.stringMatching(/^拾到石碑碎片/), '计划“科研中心”已达成']);

  UIManager.showPanel(UIPanelType.TaskPanel);
  await client.see('TaskPanel');
  await run('plan 10102');
  UIManager.toHomePanel();
  await client.play(1);
  expect(client.tips).toHaveLength(2);
});

it('keeps what a battle has brought to itself while the battle is still on its way', async () => {
  const server = await plannedServer();
  const { client, run } = await enterHome({ server, tables: planTables });
  const answer = server.switches.hold(RoutoType.DungeonBattle);
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  await run('plan 10101');
  await client.play(0.5);
  answer();
  await client.until(() => !SceneMgr.IsMainScene(), 'the battle');
  expect(client.tips).toEqual([]);
});

it('no longer tells of a plan whose reward has been claimed meanwhile', async () => {
  const { client, run } = await enterHome({ server: await plannedServer(), tables: planTables });
  UIManager.showPanel(UIPanelType.BackpackPanel);
  await client.see('BackpackPanel');
  await run('plan 10101');
  await run('plan 10102');
  ModelMgr.TaskModel.reqMainPlanReward(10101);
  await client.settle();
  UIManager.toHomePanel();
  await client.play(2);
  expect(client.tips.filter((tip) => tip.startsWith('计划'))).toHaveLength(1);
});
