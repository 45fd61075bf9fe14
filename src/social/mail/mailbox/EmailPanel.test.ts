import { expect, it } from 'vitest';
import { MailListType, MailTemplateId, MailType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Encode } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { resourceGoods } from '@server/features/player/resources';
import { sendLetter } from '@server/features/social/mail/letters';
import { deliver } from '@server/features/social/mail/mailbox';
import { sendReport } from '@server/features/social/mail/reports';
import { inMailbox } from '@testing/features/inMailbox';
import { sampleReport, storedMails } from '@testing/features/mail';

it("a new player takes the welcome's gift, and only then can delete its letter", async () => {
  const { client, panel, letter } = await inMailbox();
  expect([client.texts(panel.emptyTip), letter(), client.find('删除已读')]).toEqual([
    ['“信件”里还没有邮件', '新邮件在“系统”里'],
    '',
    undefined,
  ]);
  await client.tap('系统');
  await client.tap('删除');
  await client.tap('删除已读');
  expect([client.tips, client.sent(RoutoType.DeleteMails)]).toEqual([['请先领取附件，再删除邮件'], []]);
  expect(panel.tabs.map(({ redPoint }) => redPoint.node.active)).toEqual([false, false, true, false]);

  await client.tap('领 取');
  await client.tap('确 定');
  expect(letter()).toMatch(/^欢迎登舰 .* Vega 指挥官.* 已领取/s);
  await client.tap('删除');
  expect([client.texts(panel.emptyTip)[0], letter()]).toEqual(['“系统”里还没有邮件', '']);
  await client.tap('BtnBack');
  expect(client.read('EmailRedPoint')).toBeNull();
});

it('letters that come fill an empty tab, and the next takes the place of one that goes', async () => {
  const { client, run, panel, rows, letter } = await inMailbox();
  for (const count of [1, 2, 3]) await run(`letters ${count}`).then(() => client.turnClock(60_000));
  expect([rows().length, panel.emptyTip.active]).toEqual([6, false]);
  expect(rows().at(-1)).toMatch(/^第 1 封信 \S+ 2分钟前$/);
  const chosen = () => panel.list.getDataList().findIndex(({ data }) => data.IsSelected);
  expect(chosen()).toBe(5);

  await client.tap('删除');
  expect([rows().length, chosen()]).toEqual([5, 4]);
  await client.tap('第 3 封信');
  await client.tap('收藏', panel.detail.node);
  expect([rows().length, chosen()]).toEqual([4, 2]);

  await client.tap('一键已读/领取');
  await client.tap('删除已读');
  await client.see(/^删除“信件”里的 4 封已读邮件？/);
  expect(rows()).toHaveLength(4);
  await client.tap('确定');
  expect([client.sent(RoutoType.TakeMailsReward).length, rows(), letter()]).toEqual([1, [], '']);
  await client.tap('收藏');
  expect([letter(), panel.detail.collectKey.active]).toEqual([expect.stringMatching(/^第 3 封信/), false]);
});

it('the letter on show stays while a full list elsewhere drops its oldest', async () => {
  const { client, run, letter } = await inMailbox();
  await run('letters 3');
  const shown = letter();
  const dropped = { mailListType: MailListType.BATTLE, mailIds: [1] };
  client.server.switches.push(RoutoType.PushDeleteMail, dropped);
  await client.settle();
  expect([shown, letter()]).toEqual([expect.stringMatching(/^第 \d 封信/), shown]);
});

it('deletes by a double tap only what was read, and asks once to have an opened letter marked', async () => {
  const { client, run, rows } = await inMailbox();
  await run('letters 3');
  for (const key of ['删除已读', '确定']) {
    await client.tapTwice(key);
    await client.play(1);
  }
  expect([client.sent(RoutoType.DeleteMails).length, rows().length]).toEqual([1, 2]);

  // The server no longer has it.
  const asked = client.sent(RoutoType.SetMailRead).length;
  const lost = { ...ModelMgr.EmailModel.getSortEmailListByType(MailListType.NORMAL)[0], mailId: 999, read: false };
  client.server.switches.sendFrame(Encode(RoutoType.PushAddMail, { ...lost, title: '遗失的信' }));
  await client.tap('遗失的信');
  await client.play(1);
  expect(client.sent(RoutoType.SetMailRead)).toHaveLength(asked + 1);
});

it('a collected gift takes its dot along, and filters hide what the bulk keys still reach', async () => {
  const { client, onServer, panel, rows } = await inMailbox();
  await onServer((ctx) => sendReport(ctx.step, ctx.player.uid, sampleReport(ctx)));
  for (const tab of ['报告', '系统']) {
    await client.tap(tab, client.find('Tabs'));
    await client.tap('收藏', panel.detail.node);
  }
  expect(panel.tabs.map(({ redPoint }) => redPoint.node.active)).toEqual([false, false, false, true]);

  await client.tap('收藏');
  await client.tap('战报');
  expect(rows()).toEqual([expect.stringMatching(/^欢迎登舰/)]);
  await client.tap('删除已读');
  await client.see(/^删除“收藏”里的 1 封已读邮件？/);
  await client.tap('确定');
  await client.tap('系统', panel.filterBar);
  await client.tap('战报');
  expect([rows(), client.texts(panel.emptyTip)[0]]).toEqual([[], '没有符合条件的邮件']);
  expect(ModelMgr.EmailModel.getSortEmailListByType(MailListType.COLLECT)).toHaveLength(1);
  await client.tap('一键已读/领取');
  await client.tap('确 定');
  await client.tap('删除已读');
  await client.tap('确定');
  expect(ModelMgr.EmailModel.getSortEmailListByType(MailListType.COLLECT)).toEqual([]);
});

it('the mailbox catches up when another panel has covered it', async () => {
  const { client, run, rows } = await inMailbox();
  UIManager.showPanel(UIPanelType.RankPanel);
  await client.see('RankPanel');
  await run('letters 2');
  await client.tap('BtnBack');
  expect(rows()).toHaveLength(2);
});

it('a gift whose answer is lost with the link is paid once, and shown as taken afterwards', async () => {
  const { client, player } = await inMailbox();
  const gems = () => client.server.withPlayer(player.uid, (ctx) => ctx.player.resources[ResourceId.BLUE_GEM].cur);
  const before = gems();
  await client.tap('系统');
  const release = client.server.switches.hold(RoutoType.TakeMailsReward);
  await client.tap('领 取');
  release();
  queueMicrotask(() => client.server.switches.dropLinks(player.uid));
  await client.tap('BtnEmail');
  await client.tap('系统', await client.see('EmailPanel'));
  await client.see('已领取');
  expect([gems() - before, storedMails(client.server, player.uid)[0]?.reward]).toEqual([100, true]);
});

it("a player's words show as typed, and a notice bears its tag and its writer's position", async () => {
  const { client, onServer, rows, letter } = await inMailbox({ commands: ['legion found VEG'] });
  await onServer(({ step, player: { uid, basicInfo } }) => {
    const words = { title: '<b>今晚八点集合', text: '<size=99>{0}</size>' };
    deliver(step, uid, { mailType: MailType.NORMAL, ...words, ifLegionNotice: true, basicInfo });
  });
  expect(rows()).toEqual(['[军团]<b>今晚… [VEG]Vega 刚刚']);
  expect(letter()).toMatch(/^\[军团]<b>今晚八点集合 寄件人： \[VEG]Vega 官职： 军团长 \S+ \S+ <size=99>\{0}<\/size>/);
  await client.tap('回复');
  expect(client.texts(await client.see('Receiver'))).toEqual(['Vega']);
});

it('attachments list the goods before the equipment, whose tip shows the real piece', async () => {
  const { client, onServer, panel } = await inMailbox();
  await onServer(({ step, player, tables }) => {
    const piece = { type: RewardType.EQUIP, id: Number(Object.keys(tables.equipCfg)[0]), num: 1 };
    const goods = [piece, resourceGoods(ResourceId.ALLOY, 5), resourceGoods(ResourceId.ENERGY, 6)];
    sendLetter(step, player.uid, MailTemplateId.ARENA_SYMPATHY_REWARD, { params: [1], goods });
  });
  await client.tap('系统');
  const { icons } = panel.detail.normalLetter.attachments.goods;
  expect(icons.map(({ num }) => num.plainText)).toEqual(['5', '6', '']);
  const tips = client.record(CustomEvents.ShowCommonTips);
  await client.tap(icons[2]?.node ?? '');
  const [piece] = ModelMgr.EmailModel.getSortEmailListByType(MailListType.SYSTEM).flatMap((mail) => mail.equipInfos);
  expect(tips).toMatchObject([{ data: { id: piece?.equipId, mainProp: piece?.mainProp } }]);
});

it('a report stays where it is being read as another comes', async () => {
  const { client, onServer, panel } = await inMailbox();
  const rounds = Array.from({ length: 30 }, () => ({ eventId: 501, star: 6 }));
  const explore = () =>
    onServer(({ step, player }) =>
      deliver(step, player.uid, { mailType: MailType.EXPEDITION_REPORT, expeditionReport: { rounds } }),
    );
  await explore();
  await client.tap('报告');
  const { scrollView } = panel.detail.explorationLetter.report.list;
  scrollView.scrollTo({ y: 500 });
  await explore();
  expect([panel.list.getItemCount(), scrollView.offset.y]).toEqual([2, 500]);
});

it("an exploration's letter tells its rounds", async () => {
  const { client, onServer, panel, rows } = await inMailbox();
  const rewards = [resourceGoods(ResourceId.ALLOY, 300)];
  const rounds = [
    { eventId: 106, starChanged: 1, star: 5, rewards },
    { eventId: 501, starChanged: 0, star: 6, rewards: [] },
    { eventId: 401, starChanged: -1, star: 0, rewards: [] },
  ];
  await onServer(({ step, player }) =>
    deliver(step, player.uid, { mailType: MailType.EXPEDITION_REPORT, rewards, expeditionReport: { rounds } }),
  );
  await client.tap('报告');
  expect(rows()).toEqual(['探险报告 冒险协会 刚刚']);
  expect(panel.detail.explorationLetter.report.list.rows.map(({ node }) => client.texts(node).join(' '))).toEqual([
    '开始探险',
    '在密封的货柜里找到合金x300，星数+2，卡牌生效，星数+1 剩余星数： 5',
    '在背风的石廊里歇了歇脚，星数+1 剩余星数： 6',
    '遭遇沉眠的女王，一番苦战，星数-5，卡牌生效，星数-1 剩余星数： 0',
    '探险结束',
  ]);
  await client.tap('领 取');
  expect(client.tips).toEqual(['获得 合金*300']);
});
