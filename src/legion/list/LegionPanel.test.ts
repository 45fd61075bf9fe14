import { describe, expect, it } from 'vitest';
import { centreOf, EditBox } from '@/engine';
import { finger } from '@/engine/headless';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { DAY_MS } from '@server/core';
import { BOT_PACE } from '@server/features/legion/botLife';
import { namedLegion } from '@server/features/legion/directory';
import { invite } from '@server/features/legion/invitations';
import { atLegions } from '@testing/features/legionClient';
import { sitThroughBattle } from '@testing/features/warRoom';
import { findAll } from '@testing/screen';
import { LegionPanel } from './LegionPanel';

async function inList() {
  const game = await atLegions();
  const { client } = game;
  const { list } = (await client.see('LegionPanel')).requireComponent(LegionPanel);
  return {
    ...game,
    codes: () => list.getDataList().map(({ data }) => data.LegionInfo.codeName),
    async pull() {
      list.scrollView.scrollTo({ y: list.scrollView.maxOffset.y });
      await client.drag('Legions', { by: { x: 0, y: 200 } });
      await client.play(1);
    },
    async search(text: string) {
      await client.type('SearchBox', text);
      await client.tap('搜索');
    },
    rowOf: (title: string) => findAll('LegionListItem').find((row) => client.find(title, row)),
  };
}

describe('the list', () => {
  it('begins with a legion that takes him, and grows by a page with each pull; a search has a way back', async () => {
    const { client, codes, pull, search } = await inList();
    expect([codes()[0], codes().includes('DWN')]).toEqual(['ANV', false]);
    await pull();
    expect(codes()).toHaveLength(20);
    await client.tap('搜索');
    await search('e');
    await client.type('SearchBox', 'typed on');
    await pull();
    expect(client.sent(RoutoType.LegionSearch)).toEqual([1, 2].map((page) => ({ page, searchValue: 'e' })));
    expect(codes().length).toBeGreaterThan(10);
    await search('nobody');
    expect(client.read('LegionPanel')).toContain('没有找到这个军团');
    await client.tap('BtnClean');
    expect([codes().length, client.read('SearchBox')]).toEqual([10, '请输入军团名字']);
  });

  it('asks a page once, and drops one that comes after a search was begun', async () => {
    const { client, codes, pull, search } = await inList();
    const release = client.server.switches.hold(RoutoType.LegionGetListLegion);
    await pull();
    await pull();
    await search('light');
    release();
    await client.play();
    expect(client.sent(RoutoType.LegionGetListLegion)).toEqual([{ value: 1 }, { value: 2 }]);
    expect(codes()).toEqual(['LTH', 'LMP']);
  });

  it.each([
    [1, 1],
    [10.5, 2],
  ])('is filled once by a search that is asked for again after %d s of waiting', async (seconds, requests) => {
    const { client, codes } = await inList();
    await client.type('SearchBox', 'light');
    const release = client.traffic.hold();
    await client.tapTwice('搜索', undefined, seconds);
    release();
    await client.play(1);
    expect([codes(), client.sent(RoutoType.LegionSearch).length]).toEqual([['LTH', 'LMP'], requests]);
  });

  it('shows a legion in detail until a touch outside', async () => {
    const { client, search } = await inList();
    await search('Dawn');
    await client.tap('BtnDetail');
    await client.see('LegionDetailPanel');
    expect(client.read('LegionDetailPanel')).toMatch(
      /^\[DWN]Dawn Patrol .* 等 级： 6 人 数： \d+\/160 军团长： \S+ 军团公告 只收星舰 20 级/,
    );
    finger.tap({ x: 10, y: centreOf((await client.see('LegionDetailPanel')).worldBox).y });
    expect(client.find('LegionDetailPanel')).toBeUndefined();
  });
});

describe('getting in', () => {
  it('joining leads into the legion; after quitting, the list says how long to wait', async () => {
    const { client, panels, rowOf } = await inList();
    await client.tap('加入', rowOf('[ANV]Iron Anvil'));
    await client.see('MyLegionPanel');
    expect(panels()).toEqual(['MainUI', 'MyLegionPanel']);
    await client.tap('管理');
    await client.tap('退出军团');
    expect(client.read('CommonDialogBox')).toContain('8分钟');
    await client.tap('确定');
    await client.see('[ANV]Iron Anvil', await client.see('LegionPanel'));
    await client.tap('加入', rowOf('[ANV]Iron Anvil'));
    expect([panels(), client.tips, client.sent(RoutoType.AutoJoinLegion).length]).toEqual([
      ['MainUI', 'LegionPanel'],
      ['欢迎入列，你已加入军团', expect.stringMatching(/^你刚离开军团，00:0[78]:\d\d 后/)],
      1,
    ]);
  });

  it('an application can be withdrawn, is refused or lapses; one that is granted leads in', async () => {
    const { client, rowOf, search } = await inList();
    const model = ModelMgr.LegionModel;
    await search('Dawn');
    await client.tap('申请');
    model.onReqMsgApplyJoinLegion(8);
    await client.tap('申请列表');
    await client.tap('撤销申请', rowOf('[WLF]Grey Wolves'));
    await client.turnClock(BOT_PACE.review);
    expect(client.read('Legions')).toMatch(/^\[DWN].* 已拒绝 确定$/);
    await client.turnClock(DAY_MS);
    await client.tap('邀请列表');
    await client.tap('申请列表');
    expect(client.read('Legions')).toMatch(/已失效 确定$/);
    await client.tap('确定');
    expect(client.read('LegionPanel')).toContain('向军团递交申请后');

    model.onReqMsgApplyJoinLegion(8);
    await client.play();
    await client.turnClock(BOT_PACE.review);
    await client.see('[WLF]Grey Wolves', await client.see('MyLegionPanel'));
  });

  it('one that is granted while another screen covers the list takes the list away', async () => {
    const { client, panels } = await inList();
    ModelMgr.LegionModel.onReqMsgApplyJoinLegion(8);
    UIManager.showPanel(UIPanelType.EmailPanel);
    await client.see('EmailPanel');
    await client.play();
    await client.turnClock(BOT_PACE.review);
    expect([ModelMgr.LegionModel.isMyLegion(8), panels()]).toEqual([true, ['MainUI', 'EmailPanel']]);
  });

  it('invitations are counted until they are read; accepting one leads home', async () => {
    const { client, onServer, panels } = await inList();
    await client.tap('邀请列表');
    await client.tap('军团列表');
    await onServer(({ step, player }) => [1, 4].forEach((id) => invite(step, namedLegion(step, id), player.uid)));
    expect([client.read('TabInvitations'), client.sent(RoutoType.LegionReadInvite)]).toEqual(['邀请列表 2', []]);
    await client.tap('邀请列表');
    expect(client.read('TabInvitations')).toBe('邀请列表');
    ModelMgr.LegionModel.onReqMsgApplyJoinLegion(5);
    await onServer(({ step, player }) => invite(step, namedLegion(step, 5), player.uid));
    const release = client.server.switches.hold(RoutoType.LegionProcessInvite);
    await client.tap('接受邀请');
    await sitThroughBattle(client, async () => release());
    expect([panels(), client.find('LegionRedPoint'), ModelMgr.LegionModel.MyLegionData?.level]).toEqual([
      ['MainUI'],
      undefined,
      6,
    ]);
  });
});

describe('the founding', () => {
  it('is closed to a small ship', async () => {
    const { client } = await atLegions({ level: 4 });
    await client.tap('创建军团');
    expect([client.find('CreateLegionPanel'), client.read('LegionPanel')]).toEqual([
      undefined,
      expect.stringContaining('星舰达到5级后可创建'),
    ]);
  });

  it("a badge brings its slogan; the arrows reach all badges, the picker the players'", async () => {
    const { client } = await inList();
    await client.tap('创建军团');
    const box = (await client.see('Declaration')).requireComponent(EditBox);
    await client.type('Declaration', '自己写的');
    await client.tap('BtnLast');
    expect(box.text).toBe('自己写的');
    for (let step = 0; step < 14; step++) await client.tap('BtnNext');
    expect(box.text).toBe('哪里有虫群，哪里就有我们。');
    await client.tap('BtnBadge');
    const picker = await client.see('BadgeListPanel');
    expect([findAll('BadgeListItem').length, client.find('Chosen', picker)]).toEqual([10, undefined]);
    await client.tap('BadgeListItem');
    await client.tap('确 定');
    expect(box.text).toBe('所到之处，皆为疆土。');
  });

  it('names what is missing or wrong, and nothing besides; then leads into the new legion', async () => {
    const { client, panels } = await inList();
    await client.tap('创建军团');
    for (const [box, text] of [
      ['Declaration', ''],
      ['Declaration', '守夜'],
      ['Code', 'L'],
      ['Name', 'Night'],
      ['Code', 'DWN'],
      ['Code', 'LW1'],
    ] as const) {
      await client.type(box, text);
      await client.tap('BtnCreate');
    }
    expect(client.tips).toEqual([
      '请写下军团宣言',
      '请输入军团代号',
      '请输入军团名称',
      '军团代号须为 3 个英文字母或数字',
      '这个代号已有军团在用',
    ]);
    await client.see('[LW1]Night');
    expect([panels(), client.sounds.filter((sound) => sound.endsWith('_tip'))]).toEqual([
      ['MainUI', 'MyLegionPanel'],
      ['fail_tip', 'fail_tip', 'success_tip'],
    ]);
  });

  it('goes on after a battle with what was typed, also if its answer came meanwhile', async () => {
    const { client, panels } = await inList();
    await client.tap('创建军团');
    await client.type('Declaration', '守夜');
    await client.type('Code', 'LW1');
    await sitThroughBattle(client);
    await client.tap('创建军团');
    await client.type('Name', 'Night');
    const release = client.server.switches.hold(RoutoType.CreateLegion);
    await client.tap('BtnCreate');
    await sitThroughBattle(client, async () => release());
    await client.see('[LW1]Night');
    expect(panels()).toEqual(['MainUI', 'MyLegionPanel']);
  });
});
