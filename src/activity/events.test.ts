/*
 * Plays through the activity screens with a test client and a server whose state and clock the
 * tests can move. Most cases begin with `atHome`; the last one enters by itself and pushes its
 * activities directly. Within a case the steps build on each other: claims, opened tabs and turned
 * hours stay in force for the expectations that follow.
 */
import { expect, it } from 'vitest';
import { ActivityState, ActivityType, FunctionUnlockType, PlanStatusType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { DAY_MS } from '@/runtime/rules/calendar';
import { HOUR_MS } from '@/runtime/rules/time';
import { ShortScrollContent } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { enterHome } from '@testing/enterHome';
import { Lookout } from '@testing/Lookout';
import { findAll } from '@testing/screen';

/** At the home screen at 8 in the morning, on the first day of the sign-in. */
async function atHome(...commands: string[]) {
  const home = await enterHome({ commands, panels: [UIPanelType.RecruitPanel] });
  const { onServer } = home;
  return {
    ...home,
    // Finishes the given tasks on the server without claiming them: each value is raised to its
    // `configValue` and the status set to wait for the reward. The event goes out last, so that it
    // carries the changed tasks.
    reach: (activityId: number, ...planIds: number[]) =>
      onServer((ctx) => {
        // A plan that the player does not have gives an empty list and so drops out.
        const items = planIds.flatMap((planId) => ctx.player.activityTasks[activityId]?.[planId] ?? []);
        for (const task of items) {
          Object.assign(task, { value: task.configValue, planStatus: PlanStatusType.QUEST_NOT_TAKE_REWARD });
        }
        ctx.emit('activityTasksMoved', { activityId, items });
      }),
  };
}

it('tasks that wait to be claimed come first and claimed ones last; the others lead to where they are done', async () => {
  const { client, reach, opened } = await atHome('activity 305 open');
  await client.tap('活动');
  await client.tap('练兵');
  await reach(305, 58, 60);
  // Tasks 58 and 60 can now be claimed and stand before the unfinished one, and the tab counts
  // both.
  expect(client.read('Tasks')).toMatch(/^基因优化一次 .* 领取 基因优化3次 .* 领取 安排一次训练 .* 前往/);
  expect(client.read('Tabs')).toContain('练兵 2');
  await client.tap('BtnGet');
  await client.tap('确 定');
  expect(client.sent(RoutoType.TakeActivityPlanReward)).toEqual([{ activityId: 305, taskId: 60 }]);
  expect(client.read('Tabs')).toContain('练兵 1');
  // Task 60 is the claimed one: it falls from the second place to the last, and the count on the
  // tab goes from 2 to 1.
  expect(client.read('Tasks')).toMatch(/^基因优化一次 .* 领取 安排一次训练 .* 基因优化3次 .* 已领取$/);
  const [, , toRecruitment = ''] = findAll('前往');
  await client.tap(toRecruitment);
  expect(opened).toEqual([[UIPanelType.RecruitPanel, 1]]);
});

it('the list of tasks stays where it is when one is claimed, and begins at its top for another activity', async () => {
  const { client, reach } = await atHome('activity 305 open');
  await client.tap('活动');
  await client.tap('练兵');
  await reach(305, 58, 60);
  // Held through the claim and the change of tab, because both activities are shown in the same
  // scroll view; the later offsets are read from this one object.
  const { scrollView } = (await client.see('Tasks')).requireComponent(ShortScrollContent);
  scrollView.scrollTo({ y: 60 });
  // The second argument limits the search to the second item of the list.
  await client.tap('BtnGet', findAll('ActivityCentreListItem')[1]);
  await client.tap('确 定');
  expect([client.read('Tabs'), scrollView.offset.y]).toEqual([expect.stringContaining('练兵 1'), 60]);
  await client.tap('每日签到');
  expect(scrollView.offset.y).toBe(0);
});

it('the sign-in leads nowhere, and what is over leads there no more', async () => {
  const { client, opened } = await atHome();
  await client.tap('活动');
  // On the first day the second task stands at 1 of 2, and it offers no button that leads
  // elsewhere.
  expect(client.read('Tasks')).toMatch(/^登录1天 .* 领取 登录2天 \(1\/2\) .* 未达成$/);
  await client.tap('BtnBack');
  await client.turnClock(DAY_MS);
  await client.turnClock(2 * DAY_MS);
  await client.tap('活动');
  await client.tap('备战');
  // Three days have passed in all. The activity has ended but keeps its tab, as it stays until its
  // `closeTime`.
  await client.until(() => client.read('ActivityPlanPanel')?.includes('活动已结束'));
  await client.tap('前往');
  // The button is still there to be tapped, but it is gray and opens no panel.
  expect([opened, client.find('BtnGoto')?.gray]).toEqual([[], true]);
});

it('the bonus of the day is announced with the day, and runs two hours later', async () => {
  const { client } = await atHome();
  await client.tap('活动');
  await client.tap('每日增益');
  expect(client.read('Bonus')).toBe('今日增益 合金产量 +30%');
  // From 8 in the morning, 21 hours lead to 5 on the next day: the new bonus is announced, but
  // none runs yet. Two more hours lead to 7, when it runs.
  await client.turnClock(21 * HOUR_MS);
  await client.until(() => client.read('ActivityBuffView')?.includes('即将开始'));
  expect([client.read('ActivityBuffView'), client.read('Bonus')]).toEqual([
    expect.stringMatching(/即将开始 反应堆正在预热/),
    null,
  ]);
  await client.turnClock(2 * HOUR_MS);
  await client.until(() => client.read('Bonus') === '今日增益 能源产量 +30%');
});

it('the novice privileges show each property with and without them', async () => {
  const { client } = await atHome();
  await client.tap('新手特权');
  // The first figure of each pair is with the privilege, the second without. Either 13 or 14 days
  // left will do.
  expect(client.read('NovicePrivilegePanel')).toMatch(
    /1[34]天 .* 建造速度 20% 0% 研究速度 20% 0% 合金与能源产量 20% 0% 体力上限 80点 60点$/,
  );
});

it('the double collection begins under the eyes of the player, and leads to the fortress', async () => {
  // `CollectResView` shows the free count and the button only with this function unlocked. The
  // activity itself opens later, when the player is already at home.
  const { client, run } = await atHome('level 3', `open ${FunctionUnlockType.RESOURCE_COLLECT}`);
  await run('activity 601 open');
  await client.tap('活动');
  const points = () => client.read('Tabs');
  expect(points()).toContain('双倍采集 1');
  await client.tap('双倍采集');
  // Opening the view marks its red point as read, so the 1 leaves the tab. The `s` flag lets the
  // pattern cross the line break that follows the dates.
  expect([points(), client.read('CollectResView')]).toEqual([
    expect.not.stringContaining('双倍采集 1'),
    expect.stringMatching(/^双倍采集进行中 .*剩余免费采集：3 次 前往采集$/s),
  ]);
  await client.tap('前往采集');
  await client.see('FortressPanel');
});

it('a code is redeemed once, however it is typed', async () => {
  const { client } = await atHome();
  await client.tap('BtnGift');
  // In turn: an unknown code, a good one with spaces and small letters, the same one in other
  // letters, and an expired one. Success brings a window instead of a tip, hence three tips but
  // four sounds.
  for (const code of ['NONSENSE', ' longwatch ', 'LongWatch', 'firstlight']) {
    await client.type('Code', code);
    await client.tap('BtnSure');
    // Only the good code opens this window, which is closed before the next code is typed.
    if (client.find('恭喜获得')) await client.tap('确 定');
  }
  expect(client.tips).toEqual(['没有这个礼品码，请核对后再试', '你已经用过这个礼品码了', '这个礼品码已经过期']);
  expect(client.sounds.filter((sound) => sound.endsWith('_tip'))).toEqual([
    'fail_tip',
    'success_tip',
    'fail_tip',
    'fail_tip',
  ]);
});

it.each([ActivityType.SERVER_WELFARE, ActivityType.WELFARE, ActivityType.DAILY])(
  'activities of type %i can be looked at when the server tells only that they run',
  async (activityType) => {
    const { client } = await enterHome();
    const rows = ResTableMgr.rows(ResTableNames.activityCfg).filter((row) => row.activityType === activityType);
    const times = { startTime: 0, suspendTime: client.server.now() + DAY_MS, closeTime: client.server.now() + DAY_MS };
    for (const { activityId, subType } of rows) {
      const info = { activityId, activityType, subType, state: ActivityState.GOING, ...times };
      // The content holds nothing but the id, so the views have to cope with every other field
      // missing.
      client.server.switches.push(RoutoType.PushActivityOpen, { info, content: { activityId } });
    }
    await client.settle();
    UIManager.showPanel(UIPanelType.CommonActivityPanel, { activityType });
    const lookout = new Lookout(client, () => 'here');
    for (const tab of findAll('CommonToggleTitle', await client.see('CommonActivityPanel'))) {
      await client.tap(tab);
      await client.play(0.3);
      lookout.lookAround();
    }
    // The lookout gathers its findings over all the tabs, so they are judged once, at the end.
    expect(lookout.findings).toEqual([]);
  },
);
