import { expect, it } from 'vitest';
import { ActivityType, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { caption } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import { CommonGoods } from '@/ui/goods';
import { relicTeams } from '@server/features/activity/relic/teams';
import { enterHome } from '@testing/enterHome';
import { findAll } from '@testing/screen';
import { TestPlayer } from '@testing/TestPlayer';

const RELICS = '遗迹探险';
const KEYS = ['创建队伍', 'BtnRefreshTeamList', '开始探险', '解散队伍', '退出队伍'];

async function atTheRelics() {
  const home = await enterHome({ name: 'Vega' });
  const { client } = home;
  UIManager.showPanel(UIPanelType.CommonActivityPanel, { activityType: ActivityType.DAILY });
  await client.tap(RELICS, await client.see('CommonActivityPanel'));
  const view = await client.see('RelicExplorationView');
  await client.see('加入');
  return {
    ...home,
    view,
    keys: () => KEYS.filter((key) => client.find(key, view)),
    rows: (name: string) =>
      findAll(name, view)
        .sort((a, b) => b.y - a.y)
        .map((row) => client.texts(row).join(' ')),
  };
}

it('founds a team, which fills with bots, goes out and reads the report, and disbands it once he is sure', async () => {
  const { client, view, keys, rows } = await atTheRelics();
  expect(keys()).toEqual(['创建队伍', 'BtnRefreshTeamList']);
  await client.tap('创建队伍');
  await client.see('1/3', view);
  await client.tap('开始探险');
  await client.see('至少要有 2 人才能出战');
  await client.turnClock(90_000);
  await client.see('3/3', view);
  expect(keys()).toEqual(['开始探险', '解散队伍']);
  expect(rows('RelicExplorationDetailMemberItem')[0]).toMatch(/^x2 Vega 队长 .+：/);
  expect(findAll('BtnKickOut', view)).toHaveLength(2);

  await client.tap('解散队伍');
  await client.tap('取消');
  await client.tap('开始探险');
  const report = await client.see('ExplorationReportPanel');
  expect(client.texts(report)).toEqual(expect.arrayContaining(['探险报告', '开始探险', '奖励将通过邮件发送']));
  await client.tap('BtnClose', report);
  await client.see('4/5', view);
  await client.tap('解散队伍');
  await client.tap('确定');
  await client.see('创建队伍', view);
});

it('a member leaves, or is sent away and finds the other teams again', async () => {
  const { client, player, keys } = await atTheRelics();
  await client.tap('加入');
  await client.see('退出队伍');
  expect(keys()).toEqual(['退出队伍']);
  await client.tap('退出队伍');
  await client.see('创建队伍');

  const captain = await TestPlayer.join(client.server, { name: 'Rigel' });
  const { teamId } = await captain.request(RoutoType.ExpeditionCreateTeam);
  ModelMgr.ActivityRelicExplorationModel.onReqMsgExpeditionJoinTeam(teamId);
  await client.see('Rigel');
  await captain.request(RoutoType.ExpeditionKickMember, { value: player.uid });
  await client.see('创建队伍');
  await client.see('队长请你离开了队伍');
  expect(client.server.game.step((step) => relicTeams.of(step, player.uid))).toBeUndefined();
});

it('a double tap sends one member away, not also the one who moves up', async () => {
  const { client, player, view } = await atTheRelics();
  await client.tap('创建队伍');
  await client.see('1/3', view);
  await client.turnClock(90_000);
  await client.see('3/3', view);
  await client.play(1);
  const [, second] = findAll('RelicExplorationDetailMemberItem', view).sort((a, b) => b.y - a.y);
  await client.tapTwice('BtnKickOut', second);
  await client.see('2/3', view);
  expect(client.server.game.step((step) => relicTeams.of(step, player.uid)?.uids)).toHaveLength(2);
});

it('further pages join the list, and the first one replaces it', async () => {
  const { client, rows } = await atTheRelics();
  const { memberMax } = ModelMgr.ActivityRelicExplorationModel.SubModelData.teamInfo;
  const teamOfOne = (teamId: number) => ({
    teamId,
    leaderUid: teamId,
    memberMax,
    memberInfos: [{ uid: teamId, name: `T${teamId}`, cardId: 1, hasEffect: true }],
  });
  const show = (page: number, ...teamIds: number[]) => {
    EventMgr.emit(CustomEvents.ExpeditionListTeams, { page, list: teamIds.map(teamOfOne) });
    return rows('RelicExplorationTeamItem').map((row) => /T\d/.exec(row)?.[0]);
  };
  const three = ['T1', 'T2', 'T3'];
  expect([show(1, 1, 2), show(2, 3), show(2, 3), show(1, 4)]).toEqual([['T1', 'T2'], three, three, ['T4']]);
  expect(client.find('EmptyHint')).toBeUndefined();
  show(1);
  await client.see(/^暂时没有队伍在等人/);
});

it('a drawn card is paid once, however often the key is touched', async () => {
  const { client, view } = await atTheRelics();
  const model = ModelMgr.ActivityRelicExplorationModel;
  const before = model.SubModelData.cardId;
  for (let touch = 0; touch < 3; touch++) model.onReqMsgExpeditionRefreshCard();
  await client.until(() => model.SubModelData.cardId !== before);
  await client.settle();
  expect(client.sent(RoutoType.ExpeditionRefreshCard)).toHaveLength(1);
  await client.play(1);
  const card = ResTableMgr.row(ResTableNames.expeditionCardCfg, model.SubModelData.cardId);
  expect(client.texts(await client.see('RelicExplorationCard', view))).toContain(caption(card?.description));
});

it('a report that comes while another tab is open is shown too, each kind of find once', async () => {
  const { client } = await atTheRelics();
  const found = (id: number, num: number) => ({ type: RewardType.ITEM, id, num });
  const round = { eventId: 101, starChanged: 0, star: 3 };
  EventMgr.emit(CustomEvents.ExpeditionPushExploreReport, {
    rounds: [
      { ...round, rewards: [found(121, 1), found(133, 1)] },
      { ...round, rewards: [found(121, 2)] },
    ],
  });
  const panel = await client.see('ExplorationReportPanel');
  expect(panel.getComponentsInChildren(CommonGoods).map(({ num }) => num.plainText)).toEqual(['3', '1']);
});

it('a report that comes during a battle leaves it in peace', async () => {
  const { client } = await atTheRelics();
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  await client.until(() => !SceneMgr.IsMainScene(), 'the battle');
  EventMgr.emit(CustomEvents.ExpeditionPushExploreReport, { rounds: [] });
  await client.play(1);
  expect(client.find('ExplorationReportPanel')).toBeUndefined();
});
