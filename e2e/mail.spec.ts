import { MINUTE_MS } from '@/runtime/rules/time';
import { befriendTalkers, fightAnInsect } from '@testing/features/mail';
import { test } from './support/test';

test("the welcome's gift, a letter there and back, an insect's report, and the boards", async ({ game, server }) => {
  const player = await game.remember(server, { commands: ['level 4', 'road 205'] });
  const friends = server.withPlayer(player.uid, (ctx) => befriendTalkers(ctx, 5));
  await fightAnInsect(server, player);
  await player.link.close();
  await game.start();
  await game.logIn();

  await test.step('the gift is taken', async () => {
    await game.tap('BtnEmail');
    await game.see('“信件”里还没有邮件');
    await game.shot('mail-empty');
    await game.tap(['Tabs', '系统']);
    await game.see('附件');
    await game.shot('mail-welcome');
    await game.tap('领 取');
    await game.see(['RewardInfoPanel', '5000']);
    await game.tap('确 定');
    await game.see('已领取');
  });

  await test.step('a letter goes to two friends, who answer', async () => {
    await game.tap('写邮件');
    await game.tap(['WriteEmailPanel', '好友']);
    for (const name of friends.slice(0, 2)) await game.tap(['EmailFriendPlayerPanel', name]);
    await game.shot('mail-friends');
    await game.tap(['EmailFriendPlayerPanel', /^确/]);
    await game.type('请输入邮件标题', '今晚一起出击吗');
    await game.type('请输入邮件正文', '要塞外的虫群又多起来了，我一个人清不完。\n不找代练，自己人来帮帮忙。');
    await game.shot('mail-writing');
    await game.tap('发 送');
    await game.see(['Preview', /不找\*\*/]);
    await game.shot('mail-preview');
    await game.tap('确定发送');
    await game.see('邮件已发出');
    server.switches.turnClock(2 * MINUTE_MS);
    await game.tap(['Tabs', '信件']);
    await game.see('回复：今晚一起出击吗');
    await game.skip(3);
    await game.shot('mail-answer');
  });

  await test.step('the report is replayed, and shown in the chat', async () => {
    await game.tap(['Tabs', '报告']);
    await game.see(['OwnSide', /^总兵力/]);
    await game.shot('mail-report');
    await game.tap('回放');
    await game.see('BattleUI');
    while ((await game.all('BattleUI')).length > 0) await game.skip(2);
    await game.tap('分享');
    await game.tap(['ShareMessagePanel', /世界/]);
    await game.tap('BtnSend');
    await game.tap(['TalkReport', /^进攻/]);
    await game.see('SharedReportPanel');
    await game.shot('mail-shared-report');
    await game.tap(['SharedReportPanel', 'BtnClose']);
    await game.tap('BtnCloseChat');
  });

  await test.step('the boards', async () => {
    await game.tap('BtnRankingList');
    await game.see(['OwnRow', '未上榜']);
    await game.shot('ranking-level');
    await game.tap('军功榜');
    await game.see(['Places', /元帅/]);
    await game.shot('ranking-exploit');
    await game.tap('军团榜');
    await game.see('[尚未加入军团]');
    await game.shot('ranking-legions');
  });
});
