import { expect, it } from 'vitest';
import { MailListType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { inMailbox } from '@testing/features/inMailbox';
import { befriendTalkers, storedMails } from '@testing/features/mail';
import type { TestClient } from '@testing/TestClient';

async function fillIn(client: TestClient, fields: { Receiver?: string; Title?: string; Text?: string }) {
  for (const [name, text] of Object.entries(fields)) await client.type(name, text, await client.see('WriteEmailPanel'));
}

async function send(client: TestClient) {
  await client.tap('发 送');
  await client.tap('确定发送');
}

const sheet = (client: TestClient) => client.texts(client.find('WriteEmailPanel')).join(' ');

it('a letter to two friends is put aside, found again, previewed masked and sent as typed', async () => {
  const { client, onServer } = await inMailbox();
  let friends: string[] = [];
  await onServer((ctx) => void (friends = befriendTalkers(ctx, 3)));
  await client.tap('写邮件');
  await client.tap('好友');
  await client.tap('全部好友');
  await client.tap(friends[0] ?? '');
  await client.tap('确定');
  await fillIn(client, { Title: '题'.repeat(31), Text: '不找代练' });
  await client.tap('BtnClose');
  await client.tap('保存');
  expect(client.find('WriteEmailPanel')).toBeUndefined();

  await client.tap('写邮件');
  expect(client.texts(await client.see('Names')).toSorted()).toEqual(friends.slice(1).toSorted());
  expect(sheet(client)).toContain('4/400');
  await client.tap('发 送');
  expect(sheet(client)).toContain('不找**');
  await client.tap('BtnClose');
  await send(client);
  expect(client.sent(RoutoType.SendMail)).toEqual([
    {
      receiverNames: expect.arrayContaining(friends.slice(1)),
      title: '题'.repeat(30),
      text: '不找代练',
      legionNotice: false,
    },
  ]);
  expect([client.tips, ModelMgr.EmailModel.EmailDraft]).toEqual([['邮件已发出'], undefined]);
});

it('a letter says what it lacks, and one that the server refuses becomes the draft', async () => {
  const { client } = await inMailbox();
  await client.tap('写邮件');
  await client.tap('军团');
  for (const fields of [{}, { Receiver: 'Vega' }, { Receiver: '<b>' }, { Title: '你好' }]) {
    await fillIn(client, fields);
    await send(client);
    await client.tap('继续编辑');
  }
  await fillIn(client, { Text: '在吗' });
  await send(client);
  expect(client.tips.slice(1)).toEqual([
    '请填写收件人',
    '不能给自己写信',
    '请填写标题',
    '请填写正文',
    '找不到名叫“<b>”的指挥官',
  ]);

  await client.tap('写邮件');
  await client.see('WriteEmailPanel');
  expect(sheet(client)).toMatch(/<b> .* 你好 在吗/);
  await client.tap('BtnClose');
  await client.tap('不保存');
  expect([client.find('WriteEmailPanel'), ModelMgr.EmailModel.EmailDraft]).toEqual([undefined, undefined]);
});

it('a letter that a battle has cut short, and one that is refused, each come back, as does the one put aside', async () => {
  const { client } = await inMailbox();
  const write = async (text: string) => {
    await client.tap('写邮件');
    await fillIn(client, { Receiver: '<b>', Title: '你好', Text: text });
  };
  await write('放一放');
  await client.tap('BtnClose');
  await client.tap('保存');
  UIManager.showHoverPanel(UIPanelType.WriteEmailPanel, { Addressee: '<b>' });
  await fillIn(client, { Title: '你好', Text: '不会送到' });
  await send(client);
  UIManager.showHoverPanel(UIPanelType.WriteEmailPanel, { Addressee: 'Rigel' });
  await fillIn(client, { Text: '写到一半' });
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  await client.tap('跳过');
  await client.tap('返回');

  const found: string[] = [];
  while (ModelMgr.EmailModel.EmailDraft) {
    await client.tap('写邮件');
    found.push(sheet(client));
    await client.tap('BtnClose');
    await client.tap('不保存');
  }
  expect(found).toEqual(['写到一半', '不会送到', '放一放'].map((text) => expect.stringContaining(text)));
});

it('a letter that is on its way when the link is lost comes back, and its writer is told at home', async () => {
  const { client } = await inMailbox();
  await client.tap('写邮件');
  await fillIn(client, { Receiver: '<b>', Title: '你好', Text: '无此人' });
  await send(client);
  await client.tap('写邮件');
  await fillIn(client, { Text: '还在路上' });
  client.server.switches.hold(RoutoType.SendMail);
  await send(client);
  expect(ModelMgr.EmailModel.EmailDraft).toBeUndefined();
  client.server.switches.dropLinks();
  const news = () => client.tips.filter((tip) => tip.startsWith('断线时你的信还在路上'));
  await client.until(() => news().length);
  await client.play(2);
  expect(news()).toHaveLength(1);
  await client.tap('邮件');
  await client.tap('写邮件');
  expect(sheet(client)).toMatch(/<b> .* 你好 还在路上/);
});

it('a member picks whole groups of his legion, and has no notice to give', async () => {
  const { client, player } = await inMailbox({ commands: ['legion join 1'] });
  await client.tap('写邮件');
  await client.tap('军团');
  expect(client.find('军团通告')).toBeUndefined();
  await client.tap('军团长');
  await client.tap('成员');
  await client.tap('确定');
  await fillIn(client, { Title: '你好', Text: '新人报到' });
  await send(client);
  const namesIn = (position: number) =>
    ModelMgr.LegionModel.members.flatMap(({ basicInfo: { uid, name, legionPosition } }) =>
      legionPosition === position && uid !== player.uid ? name : [],
    );
  expect(client.sent(RoutoType.SendMail)).toMatchObject([{ receiverNames: [...namesIn(1), ...namesIn(5)] }]);
});

it('a legion notice that was put aside is still a notice', async () => {
  const { client, player } = await inMailbox({ commands: ['legion found'] });
  await client.tap('写邮件');
  await client.tap('军团通告');
  await fillIn(client, { Title: '集合', Text: '今晚八点' });
  await client.tap('BtnClose');
  await client.tap('保存');
  await client.tap('写邮件');
  await client.see('军团全体成员');
  await send(client);
  expect(storedMails(client.server, player.uid, MailListType.NORMAL)).toMatchObject([
    { title: '集合', ifLegionNotice: true },
  ]);
});
