/*
 * Tests the hangar and the supporter picker through the screen, with a game server that the tests
 * can reach. Every test starts with `openHangar`, which enters the game, opens the panel and
 * returns helpers for reading, tapping and setting a supporter. The tests then tap buttons or push
 * state from the server, and compare shown texts, tips and sent requests.
 */
import { describe, expect, it } from 'vitest';
import { ExploreHelpType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { required } from '@/runtime/rules/records';
import { HOUR_MS } from '@/runtime/rules/time';
import { TimeMgr } from '@/runtime/TimeMgr';
import { UIManager } from '@/ui/UIManager';
import { befriend } from '@server/features/social/friends/friends';
import { enterHome } from '@testing/enterHome';
import { findAll } from '@testing/screen';
import { DiscoveryHelpItem } from './DiscoveryHelpItem';
import type { Supporter } from './messages';

const { LEGION, FRIEND } = ExploreHelpType;

async function openHangar(options: Parameters<typeof enterHome>[0] = {}) {
  // `options` is spread last, so a test's own `commands` replace the default ones and must name
  // the facility again.
  const game = await enterHome({ commands: ['facility 302'], ...options });
  const { client } = game;
  UIManager.showPanel(UIPanelType.DiscoveryPanel);
  await client.see('DiscoveryPanel');
  // The texts of all labels are joined by spaces, so one pattern can span several labels.
  const shown = (name: string) => client.texts(client.find(name)).join(' ');
  const rows = () =>
    findAll('DiscoveryItem')
      .sort((a, b) => b.y - a.y)
      .map((row) => client.texts(row).join(' '));
  async function tap(...targets: string[]): Promise<void> {
    // One after the other, since a tap may open the panel that holds the next target.
    for (const target of targets) await client.tap(target);
  }
  /** The topmost offer. */
  const dispatch = () => client.tap(findAll('派遣').sort((a, b) => b.worldBox.y - a.worldBox.y)[0] ?? '');
  // The supporter is set on the server's player first. The request with uid 0 then changes nothing
  // there, but its reply brings the new supporter to the client.
  const supportBy = (supporter: Supporter) => {
    client.server.withPlayer(game.player.uid, ({ player }) => (player.supporter = supporter));
    ModelMgr.DiscoveryModel.reqSetExploreHelpe(0, supporter.helpType);
    return client.play();
  };
  return { ...game, shown, rows, tap, dispatch, supportBy };
}

describe('the hangar', () => {
  it('sends two teams with the drones that are left, tells why a third must wait, and shows what they bring', async () => {
    const { client, shown, rows, tap, dispatch } = await openHangar();
    expect(ModelMgr.DiscoveryModel.getTotalRedPointNum()).toBe(0);
    // The minus at 0 is held at 0, so seven steps up give 7 drones and not 6. At 5% each they add
    // 35%.
    await tap('BtnMinus', ...Array<string>(7).fill('BtnPlus'));
    expect(shown('Hangar')).toMatch(/10 \/10 .*\+35% 7 /);
    await dispatch();
    // Of ten drones 3 are left, so the picked 7 shrink to 3, and the step up to 4 is held at 3 as
    // well: +15%.
    await tap('确 定', 'BtnPlus');
    expect(shown('Hangar')).toMatch(/ 3 \/10 .*\+15% 3 /);
    await dispatch();
    await tap('确 定');
    expect(client.sent(RoutoType.ExploreTask)).toMatchObject([{ droneNum: 7 }, { droneNum: 3 }]);
    expect(
      rows()
        .slice(0, 3)
        .map((row) => row.endsWith('探索中')),
    ).toEqual([true, true, false]);
    expect(shown('AtOnce')).toBe('同时探索 2/2');

    // With two of two running, the click only brings a tip and the confirmation does not open.
    await dispatch();
    expect([client.tips, client.find('DiscoverySurePanel')]).toEqual([
      [expect.stringContaining('只能同时引导2项')],
      undefined,
    ]);
    // Three hours are enough for both teams to return.
    await client.turnClock(3 * HOUR_MS);
    await client.see('RewardInfoPanel');
    expect(client.find('探索中')).toBeUndefined();
  });

  it('tells of a failure as soon as it covers nothing', async () => {
    const { client, tap, onServer } = await openHangar();
    // A chance of 0 makes the failure certain, so the test does not depend on luck.
    await onServer((ctx) => ctx.schedule(ctx.now + 1, 'dronesReturn', { id: 1004, chance: 0 }));
    await client.turnClock(1);
    await client.play(1);
    // The failure is already known, but its tip waits until the hangar is closed.
    expect(client.tips).toEqual([]);
    await tap('BtnBack');
    await client.play(1);
    expect(client.tips).toEqual(['“每晚长高的金字塔”探索失败：石门在无人机身后合上了']);
  });

  it('lists what runs, then the offers by their end, and says so when there is nothing', async () => {
    const { client, rows, onServer } = await openHangar();
    // `TimeMgr.now()` counts seconds and the tasks' times are in milliseconds, hence the factor.
    const inHours = (hours: number) => TimeMgr.now() * 1000 + hours * HOUR_MS;
    const tasks = [
      { id: 1001, finishTime: 0, deleteTime: inHours(3) },
      { id: 1002, finishTime: inHours(5), deleteTime: inHours(4) },
      { id: 1003, finishTime: 0, deleteTime: inHours(2) },
    ];
    // The tasks are sent out of order. 1002 is the only one running and comes first; then 1003,
    // whose offer ends in two hours, comes before 1001 with three.
    await onServer((ctx) => ctx.push(RoutoType.PushExploreTaskInfo, { tasks }));
    expect(rows()).toEqual([
      expect.stringMatching(/^没有门的塔 危险 20分钟 剩余时间 0[45]:/),
      expect.stringMatching(/^朝向地球的祭坛 危险 45分钟 成功率 65% 信号消失 0[12]:/),
      expect.stringMatching(/^沙下的台阶/),
    ]);
    await onServer((ctx) => ctx.push(RoutoType.PushExploreTaskInfo, { tasks: [] }));
    expect([rows(), client.find(/暂时没有可疑的信号/)?.active]).toEqual([[], true]);
  });

  it('counts down to the day’s end, and then to the next', async () => {
    const { client, shown } = await openHangar();
    // Either 21:00 or 20:59 may be shown, as a moment can pass before the reading.
    expect(shown('Refill')).toMatch(/2(1:00|0:59):/);
    // A minute beyond midnight, so the countdown must have begun anew at almost 24 hours.
    await client.turnClock(21 * HOUR_MS + 60_000);
    await client.play(1);
    expect(shown('Refill')).toMatch(/23:5\d:/);
  });

  it('sums up task, drones, supporter and technology, up to certainty', async () => {
    const { shown, rows, tap, dispatch, supportBy, onServer } = await openHangar({
      commands: ['facility 302', 'technology 3004'],
    });
    const tasks = [{ id: 1001, finishTime: 0, deleteTime: TimeMgr.now() * 1000 + HOUR_MS }];
    await onServer((ctx) => ctx.push(RoutoType.PushExploreTaskInfo, { tasks }));
    await dispatch();
    // No drones and no supporter: the 77% are the task's own chance and the technology's share.
    expect(shown('DiscoverySurePanel')).toMatch(/目标：沙下的台阶 .*0 架 支援者：无 成功率 77%/);

    await supportBy({ info: { uid: 7, name: '老友', headId: 1001 }, helpType: FRIEND, helperSuccessRate: 1050 });
    await tap('取 消', 'BtnPlus', 'BtnPlus');
    // 77% and 10.5% from the supporter's 1050 and 5% for each of two drones make 97.5%.
    expect(rows()[0]).toMatch(/成功率 97.5%/);
    await dispatch();
    expect(shown('DiscoverySurePanel')).toMatch(/2 架 支援者：老友 成功率 97.5%/);
    await tap('取 消', 'BtnPlus');
    await dispatch();
    // A third drone would make 102.5%, which is capped.
    expect(shown('Chance')).toBe('100%');
  });
});

describe('the supporter picker', () => {
  const items = () =>
    findAll('DiscoveryHelpItem')
      .sort((a, b) => b.y - a.y)
      .map((row) => row.requireComponent(DiscoveryHelpItem));
  const ticks = () => items().map(({ check }) => check.isChecked);

  it('says why it has nobody, and then changes nothing', async () => {
    const { client, shown, tap } = await openHangar();
    await tap('选择');
    expect(shown('DiscoveryHelpPanel')).toMatch(/军团 0 好友 0 你还没有加入军团/);
    await tap('TabFriends');
    expect(shown('DiscoveryHelpPanel')).toMatch(/暂时没有能来支援的好友 今日剩余支援 5\/5/);
    await tap('确 定');
    // Nobody was touched, so uid 0 goes out with the kind of the open tab.
    expect([client.sent(RoutoType.SetExploreHelper), client.tips]).toEqual([[{ helper: 0, type: FRIEND }], []]);
  });

  it('ticks the choice, and sends it as what it was chosen for', async () => {
    const { client, tap, supportBy, onServer } = await openHangar({ commands: ['facility 302', 'legion join 2'] });
    const leader = required(ModelMgr.LegionModel.getCanHelpMemberList()[0], 'leader').basicInfo;
    // The leader now stands under both tabs with the same uid, which lets the test tell the kinds
    // apart.
    await onServer(({ step, player }) => befriend(step, player.uid, leader.uid));
    const touch = (index: number) => client.tap(items()[index]?.check.node ?? '');
    // Before any touch the tick shows the supporter known to the model.
    await supportBy({ info: leader, helpType: LEGION, helperSuccessRate: 500 });
    await tap('选择');
    expect(ticks()).toEqual([true, false, false, false, false]);
    await touch(1);
    expect(ticks()).toEqual([false, true, false, false, false]);
    // The second touch of the same row must not take the tick away.
    await touch(0);
    await touch(0);
    expect(ticks()).toEqual([true, false, false, false, false]);

    await tap('TabFriends');
    // The same person is not ticked among the friends, because he was chosen as an officer.
    expect([ticks(), items()[0]?.standing.text]).toEqual([[false], expect.stringMatching(/^Lv\.\d+$/)]);
    await tap('确 定');
    // Confirmed with the friends' tab open, the choice still goes out as the legion's.
    expect(client.sent(RoutoType.SetExploreHelper).at(-1)).toEqual({ helper: leader.uid, type: LEGION });
  });
});
