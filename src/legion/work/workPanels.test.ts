import { expect, it, onTestFinished } from 'vitest';
import { FortressMonsterType, LegionPositionType, MapCampType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import type { PlayerStep } from '@server/core';
import { requireLegion, type Legion } from '@server/features/legion/legions';
import { handOverItem, settleItem } from '@server/features/world/holdings';
import { sitThroughBattle } from '@testing/features/warRoom';
import { findAll } from '@testing/screen';
import { TestClient } from '@testing/TestClient';
import { standingClock, TestServer } from '@testing/TestServer';
import { LegionStoreItem } from './LegionStoreItem';
import { LegionTaskPanel } from './LegionTaskPanel';
import { LegionTechnologyDetail } from './LegionTechnologyDetail';

async function inLegion(...commands: string[]) {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  const { client, player } = await TestClient.enter({ server, commands });
  return {
    client,
    /** The client then fetches the legion's record anew. */
    async change(work: (legion: Legion, ctx: PlayerStep) => void) {
      server.withPlayer(player.uid, (ctx) => work(requireLegion(ctx), ctx));
      ModelMgr.LegionModel.onReqMsgGetLegionInfo();
      await client.settle();
      await client.play();
    },
  };
}

it.each([
  {
    name: '联合征兵',
    level: 0,
    fund: 10_000,
    card: '联合征兵 0/10 可升级',
    detail: /等级 0 1 兵力上限 0 30 升级 10000$/,
    opens: true,
  },
  { name: '联合征兵', level: 0, fund: 9999, card: '联合征兵 0/10', detail: /升级 10000$/, opens: false },
  { name: '联合征兵', level: 5, fund: 99_999, card: '联合征兵 5/10', detail: /军团升到5级后可继续研究$/ },
  { name: '协同护盾', level: 0, fund: 99_999, card: '协同护盾 军团2级解锁', detail: /0% 0.6% 军团2级解锁$/ },
  {
    name: '联合征兵',
    level: 10,
    legionLevel: 6,
    fund: 0,
    card: '联合征兵 10/10 满级',
    detail: /10 -- 兵力上限 180 -- 已研究至最高等级$/,
  },
])(
  '$name at level $level with a fund of $fund reads $card',
  async ({ name, level, legionLevel = 1, fund, ...shown }) => {
    const { client, change } = await inLegion('legion found');
    await change((legion) => Object.assign(legion, { fund, level: legionLevel, technologies: { 1001: level } }));
    UIManager.showPanel(UIPanelType.LegionTechnologyPanel);
    await client.tap(name, await client.see('Technologies'));
    const card = findAll('LegionTechnologyItem').find((item) => client.find(name, item));
    const { BtnLevelup } = (await client.see('LegionTechnologyDetail')).requireComponent(LegionTechnologyDetail);
    expect([client.texts(card).join(' '), client.read('LegionTechnologyDetail')]).toEqual([
      shown.card,
      expect.stringMatching(shown.detail),
    ]);
    expect(BtnLevelup.node.active ? !BtnLevelup.closed : undefined).toBe(shown.opens);
  },
);

it('a double tap raises a technology once, and a plain member not at all', async () => {
  const { client, change } = await inLegion('legion found', 'legion fund 99999');
  UIManager.showPanel(UIPanelType.LegionTechnologyPanel);
  await client.tapTwice('升级');
  expect([client.sent(RoutoType.LegionTechnologyUpgrade), client.read('LegionTechnologyDetail')]).toEqual([
    [{ value: 1001 }],
    expect.stringContaining('兵力上限 +30'),
  ]);

  await change((_, { player }) => (player.basicInfo.legionPosition = LegionPositionType.MEMBER));
  await client.play(1);
  await client.tap('升级');
  expect(client.sent(RoutoType.LegionTechnologyUpgrade)).toHaveLength(1);
  await client.see('只有军团长可以升级科技');
});

it('the store offers no more than quota and contribution allow, and says when there is too little', async () => {
  const { client, change } = await inLegion('legion found', 'give resource 11 4999');
  await change((_, { player }) => (player.legionPurchases = { 6: 7 }));
  UIManager.showPanel(UIPanelType.LegionStorePanel, { 6: 7, 9: 0, 15: 0, 99: 0 });
  await client.see('Offer');
  const card = (name: string) => findAll('LegionStoreItem').find((item) => client.find(name, item));
  expect(findAll('LegionStoreItem').map((item) => client.texts(item).find((text) => text.includes('限购')))).toEqual([
    '本周限购 3/10',
    '本周限购 1/1',
    undefined,
  ]);
  await client.tap('兑换', card('军团调兵令'));
  await client.see('军团贡献不足');

  await client.tap('兑换', card('应急补漏包'));
  const chooser = await client.see('ItemUseOrRecoveyPanel');
  await client.tap('最大', chooser);
  const release = client.server.switches.hold(RoutoType.LegionBuyGoods);
  await client.tap('兑换', chooser);
  await sitThroughBattle(client, async () => release());
  await client.see(/应急补漏包\*15/);
  expect(client.sent(RoutoType.LegionBuyGoods)).toEqual([{ id: 6, buyCount: 3 }]);
  expect(client.texts(card('应急补漏包'))).toContain('本周限购 0/10');
  expect(card('应急补漏包')?.requireComponent(LegionStoreItem).buyKey.closed).toBe(true);
});

it('the tasks follow the work, clear their marks, and open the chest only at the end of the last stage', async () => {
  const { client, change } = await inLegion('legion found');
  await client.turnClock(24 * 3600_000);
  ModelMgr.LegionModel.setUpdateLegionTaskStage(true);
  await client.until(() => ModelMgr.LegionModel.getLegionTaskRedPointNum() === 2);
  UIManager.showPanel(UIPanelType.LegionTaskPanel);
  const { chest } = (await client.see('LegionTaskPanel')).requireComponent(LegionTaskPanel);
  await client.until(() => ModelMgr.LegionModel.getLegionTaskRedPointNum() === 0);

  await change((_, ctx) =>
    ctx.emit('deed', { kind: 'hunted', fortressId: 101, monsterType: FortressMonsterType.BOSS }),
  );
  expect([client.read('LabScore'), client.read('Tasks')]).toEqual([
    '40',
    expect.stringMatching(/狩猎虫群 今日积分 40\/1200( \S+ [1-5]0分){5} 采集资源/),
  ]);

  const chestAt = async (stage: number, points: number) => {
    await change(({ work }) => Object.assign(work ?? {}, { stage, points }));
    return chest.frame.endsWith('01');
  };
  expect([await chestAt(5, 150_000), await chestAt(5, 149_999), await chestAt(3, 70_000)]).toEqual([
    true,
    false,
    false,
  ]);
  await client.tap('BtnReward');
  await client.see('第 3 阶段奖励');
  expect(findAll('CommonGoods', client.find('LegionTaskRewardPanel'))).toHaveLength(5);
});

it('the territory lists what the legion holds as it changes, and leads to the map', async () => {
  const { client, change } = await inLegion('level 2', 'legion found');
  const visits = client.record(CustomEvents.GotoTheMapItem);
  UIManager.showHoverPanel(UIPanelType.LegionTerritoryPanel);
  await client.tap('矿脉', await client.see('LegionTerritoryPanel'));
  expect(client.read('LegionTerritoryPanel')).toMatch(/0\/h 要塞 \(0\/15\) 矿脉 \(0\/3\) 在世界地图上/);

  let perHour = 0;
  await change(({ legionId }, { step, tables }) => {
    handOverItem(step, 201, { camp: MapCampType.HUMEN, legionId });
    settleItem(step, 102, { camp: MapCampType.HUMEN, legionId });
    perHour = 60 * ((tables.mapLodeCfg[201]?.legionRevenues ?? 0) + (tables.mapFortressCfg[102]?.legionRevenues ?? 0));
  });
  await client.tap('要塞');
  expect(client.read('LegionTerritoryPanel')).toMatch(
    new RegExp(`${perHour}/h 要塞 \\(1/15\\) \\S+ --:--:-- 矿脉 \\(1/3\\) \\S+ 0[78]:\\d\\d:\\d\\d$`),
  );
  await client.tap(/^0[78]:/);
  expect([visits, client.find('LegionTerritoryPanel')]).toEqual([[201], undefined]);
});
