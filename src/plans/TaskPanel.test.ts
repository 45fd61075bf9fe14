import { expect, it, onTestFinished } from 'vitest';
import type { Node } from '@/engine';
import { finger } from '@/engine/headless';
import { TaskViewType } from '@/runtime/config/ClientEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ActorCountType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { DAY_MS } from '@/runtime/rules/calendar';
import { UIManager } from '@/ui/UIManager';
import { spendUse } from '@server/features/player/counters';
import { enterHome } from '@testing/enterHome';
import { planTables } from '@testing/features/plans';
import { findAll } from '@testing/screen';
import { TestServer } from '@testing/TestServer';
import { DailyTaskItem } from './DailyTaskItem';
import { MainTaskItem } from './MainTaskItem';

async function openPlans(commands: string[], view = TaskViewType.MainPlan) {
  const server = await TestServer.start({ tables: planTables });
  onTestFinished(() => server.dispose());
  const home = await enterHome({ server, tables: planTables, commands });
  UIManager.showPanel(UIPanelType.TaskPanel, view);
  const panel = await home.client.see('TaskPanel');
  await home.client.play(0.5);
  return { ...home, panel };
}

const dailyRows = (panel: Node) =>
  panel.getComponentsInChildren(DailyTaskItem).filter(({ node }) => node.activeInHierarchy);

const litRows = (panel: Node) => dailyRows(panel).flatMap(({ chosen }, index) => (chosen.active ? index : []));

it('ticks each claimed plan once, when nothing lies over it, and goes on to the next chapter', async () => {
  const { client, panel, run } = await openPlans(['road 101', 'level 2']);
  const rows = () => panel.getComponentsInChildren(MainTaskItem).filter(({ node }) => node.activeInHierarchy);
  const ticks = () =>
    rows().map(({ finished }) => (!finished.node.active ? 'none' : finished.currentClip ? 'moves' : 'rests'));
  expect(ticks()).toEqual(['none', 'none']);

  await client.tap('BtnGet');
  await client.play(0.3);
  expect(ticks()).toEqual(['moves', 'none']);
  await client.play(1);
  await run('plan 20004');
  expect(ticks()).toEqual(['rests', 'none']);

  rows()[1]?.choose();
  await client.tap('BtnGet');
  await client.see('RewardInfoPanel');
  await client.play(2);
  expect(ticks()).toEqual(['rests', 'none']);
  await client.tap('确 定');
  expect(ticks()).toEqual(['rests', 'moves']);

  await client.tap('BtnGetChapter');
  await client.play(1);
  expect(ticks()).toEqual(['none']);
});

it('puts the next step of a chain in the place of the one that was claimed', async () => {
  const { client, panel } = await openPlans(['road 101'], TaskViewType.SecondaryPlan);
  const keys = () => client.texts(panel).filter((text) => ['领取', '前往'].includes(text));
  expect(keys()).toEqual(['领取', '前往']);
  await client.tap('领取');
  expect(keys()).toEqual(['前往', '前往']);
  expect(client.texts(panel)).toContain('进度 0/2');
});

it.each([
  ['stay when he taps on', 0.65, [0], false],
  ['leave after a second', 1.1, [0], true],
  ['leave by another way', 0.65, [1], true],
  ['leave at once when he has looked at another tab', 0.65, ['主线计划', '支线计划', 0], true],
])('lets whoever has claimed a reward %s', async (_, pause, touched, isAway) => {
  const { client, panel } = await openPlans(['road 101'], TaskViewType.SecondaryPlan);
  await client.tap('领取');
  for (const target of touched) {
    await client.play(pause);
    finger.tapAgain(typeof target === 'number' ? findAll('BtnGoto', panel)[target] : client.find(target, panel));
  }
  await client.play(0.65);
  expect(UIManager.isTopPanel(UIPanelType.TaskPanel)).toBe(!isAway);
});

it('lights the daily plan that its detail shows, and swaps that one in its place, the best only after a question', async () => {
  // The third of every four fixture plans has the best quality.
  const { client, panel } = await openPlans(['open 6', 'plan 30003'], TaskViewType.DailyPlan);
  const plans = () => Object.values(ModelMgr.TaskModel.dailyPlans ?? {}).sort((a, b) => a.position - b.position);
  const rows = () => dailyRows(panel);
  const lit = () => litRows(panel);
  expect([rows().length, lit()]).toEqual([6, [0]]);

  const common = plans().findIndex(({ planId }) => planId % 4 !== 3);
  const Value = plans()[common]?.planId;
  rows()[common]?.choose();
  await client.tap('BtnRefresh');
  expect(client.sent(RoutoType.RefreshDailyPlan)).toEqual([{ Value }]);
  expect([plans()[common]?.planId === Value, lit()]).toEqual([false, [common]]);
  expect(rows()[common]?.refreshing.node.active).toBe(true);
  await client.play(1);
  expect(rows()[common]?.refreshing.node.active).toBe(false);

  rows()[plans().findIndex(({ planId }) => planId === 30003)]?.choose();
  await client.tap('BtnRefresh');
  expect(client.sent(RoutoType.RefreshDailyPlan)).toHaveLength(1);
  await client.tap('确定');
  expect(client.sent(RoutoType.RefreshDailyPlan).at(-1)).toEqual({ Value: 30003 });
});

it.each([
  ['stay when he taps on', ['BtnGoto'], false],
  ['follow a plan that he has chosen himself', [1, 'BtnGoto'], true],
] as const)('lets whoever has claimed a day’s reward %s', async (_, touched, isAway) => {
  const { client, panel, run } = await openPlans(['open 6'], TaskViewType.DailyPlan);
  const rows = () => dailyRows(panel);
  const [first] = Object.values(ModelMgr.TaskModel.dailyPlans ?? {}).sort((a, b) => a.position - b.position);
  await run(`plan ${first?.planId}`);
  await client.tap('BtnGet');
  for (const target of touched) {
    await client.play(0.65);
    finger.tapAgain(typeof target === 'number' ? rows()[target]?.node : client.find(target, panel));
  }
  await client.play(0.65);
  expect(UIManager.isTopPanel(UIPanelType.TaskPanel)).toBe(!isAway);
});

it('stays with the daily plan that he has chosen before the answer about another', async () => {
  const { client, panel, run } = await openPlans(['open 6'], TaskViewType.DailyPlan);
  const [first] = Object.values(ModelMgr.TaskModel.dailyPlans ?? {}).sort((a, b) => a.position - b.position);
  await run(`plan ${first?.planId}`);
  const release = client.server.switches.hold(RoutoType.DailyPlanReward);
  await client.tap('BtnGet');
  dailyRows(panel)[2]?.choose();
  release();
  await client.play(1);
  expect([ModelMgr.TaskModel.dailyPlans?.[first?.planId ?? 0], litRows(panel)]).toEqual([undefined, [2]]);
});

it('counts the completions left, and sells one more', async () => {
  const { client, panel, run } = await openPlans(['open 6'], TaskViewType.DailyPlan);
  const left = async () => [
    client.texts(await client.see('CompletionsLeft')).join(''),
    client.find('BtnAddCount') !== undefined,
  ];
  expect(await left()).toEqual(['5/5', false]);
  const [first] = Object.keys(ModelMgr.TaskModel.dailyPlans ?? {});
  await run(`plan ${first}`);
  panel
    .getComponentsInChildren(DailyTaskItem)
    .find(({ redPoint }) => redPoint.node.active)
    ?.choose();
  await client.tap('BtnGet');
  expect(await left()).toEqual(['4/5', true]);

  await client.tap('BtnAddCount');
  expect(client.texts(await client.see('CommonDialogBox')).join('')).toContain('花费 10 蓝晶');
  await client.tap('确定');
  expect(await left()).toEqual(['5/5', false]);
});

it('sells no completion any more once a new day has brought them all back', async () => {
  const { client, onServer } = await openPlans(['open 6'], TaskViewType.DailyPlan);
  await onServer((ctx) => spendUse(ctx, ActorCountType.DAILY_PLAN_COMPLETE_COUNT, 0));
  await client.tap('BtnAddCount');
  await client.see('CommonDialogBox');
  await client.turnClock(DAY_MS);
  await client.play(1);
  expect([client.find('CommonDialogBox'), client.find('BtnAddCount'), client.read('CompletionsLeft')]).toEqual([
    undefined,
    undefined,
    '5/5',
  ]);
});
