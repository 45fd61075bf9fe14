import { MINUTE_MS } from '@/runtime/rules/time';
import { BOT_PACE } from '@server/features/legion/botLife';
import { test } from './support/test';

test('from the list of legions to an own one, and to its end', async ({ game, server }) => {
  const { uid } = await game.enter(server, { commands: ['facility 1 8'] });

  await test.step('the list, a legion in detail, a refused application and an invitation', async () => {
    await game.tap('BtnLegion');
    await game.see('[ANV]Iron Anvil');
    await game.shot('legion-list');
    await game.type('请输入军团名字', 'Dawn');
    await game.tap('搜索');
    await game.gone('[ANV]Iron Anvil');
    await game.tap('BtnDetail');
    await game.see('军团公告');
    await game.shot('legion-detail');
    await game.page.touchscreen.tap(8, 200);
    await game.tap(['Legions', '申请']);
    await game.see(/申请已发出/);
    server.switches.turnClock(BOT_PACE.invite);
    await game.tap('申请列表');
    await game.see('已拒绝');
    await game.shot('legion-applications');
    await game.tap('邀请列表');
    await game.see('接受邀请');
    await game.tap('军团列表');
  });

  await test.step('the founding', async () => {
    await game.tap('创建军团');
    await game.tap('BtnBadge');
    await game.tap('BadgeListItem', 5);
    await game.shot('legion-badges');
    await game.tap('确 定');
    await game.type('Code', 'LW1');
    await game.type('Name', 'Long Watch');
    await game.tap('申请加入');
    await game.shot('legion-founding');
    await game.tap('BtnCreate');
    await game.see('[LW1]Long Watch');
  });

  await test.step('a bot is admitted and appointed', async () => {
    server.switches.turnClock(BOT_PACE.knock);
    await game.tap('管理');
    await game.see('ReviewPoint');
    await game.shot('legion-management');
    await game.tap('审核');
    await game.shot('legion-review');
    await game.tap('同意');
    await game.tap(['LegionCheckPanel', 'BtnClose']);
    await game.tap('邀请好友');
    await game.type('SearchBox', '星');
    await game.tap('搜索');
    await game.see('发送邀请');
    await game.shot('legion-invitation');
    await game.tap(['LegionInvitePanel', 'BtnClose']);
    await game.tap('军团设置');
    await game.shot('legion-settings');
    await game.tap('保存');
    server.command(uid, 'legion bots 8');
    await game.tap('TabMembers');
    await game.tap('BtnOperate');
    await game.shot('legion-member-options');
    await game.tap('任命职位');
    await game.tap('副军团长');
    await game.shot('legion-appointment');
    await game.tap('保 存');
    await game.see(['Members', '副军团长']);
    await game.shot('legion-members');
    await game.tap('BtnAuthorities');
    await game.shot('legion-authorities');
    await game.tap(['LegionAuthorityPanel', 'BtnClose']);
  });

  await test.step('a notice and a level', async () => {
    await game.tap('信息');
    await game.type('BtnChange', '今晚八点集合，迟到的去刷甲板。');
    server.command(uid, 'legion exp 200000');
    await game.tap('BtnLevel');
    await game.tap('升 级');
    await game.see('升到3级后');
    await game.shot('legion-level');
    await game.tap(['LegionLevelPanel', 'BtnClose']);
    await game.see(['NoticeBoard', /今晚八点集合/]);
    await game.shot('legion-information');
  });

  await test.step("a word in the legion's channel", async () => {
    await game.tap(['MyLegionPanel', 'BtnBack']);
    await game.tap('BtnChat');
    await game.tap(['Channels', '军团']);
    await game.type('EditTalk', '旗升起来了，欢迎各位！');
    await game.tap('BtnSend');
    await game.see(/旗升起来了/);
    await game.shot('legion-channel');
    await game.tap('BtnCloseChat');
  });

  await test.step('the dissolution', async () => {
    await game.tap('BtnLegion');
    await game.tap('管理');
    await game.tap('解散军团');
    await game.shot('legion-dissolution');
    await game.tap('确定');
    await game.see('军团解散中');
    await game.shot('legion-countdown');
    server.switches.turnClock(10 * MINUTE_MS);
    await game.see('军团已解散');
    await game.see(['LegionPanel', '[ANV]Iron Anvil']);
  });
});
