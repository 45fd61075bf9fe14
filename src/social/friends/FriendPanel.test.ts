/*
 * Plays the friends feature through the player's taps and the game server together, on the home
 * screen, in the friend panel and in the popup. `meet` enters the game and lets two others join,
 * who act by sending requests of their own; its helpers let them ask, befriend and write, then run
 * the client so that the screen catches up. The tests compare what is shown, what was sent and
 * what the model holds. Within a test each step builds on the ones before, so their order matters.
 */
import { expect, it } from 'vitest';
import { director, EditBox } from '@/engine';
import { finger } from '@/engine/headless';
import { ChatMsgType, FriendType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { cardOf } from '@server/features/people/people';
import { placeContact } from '@server/features/social/friends/contacts';
import { enterHome } from '@testing/enterHome';
import { findAll } from '@testing/screen';
import { TestPlayer } from '@testing/TestPlayer';

/**
 * Looks like markup and like a numbered placeholder at once, so a text that interprets a name
 * instead of showing it as it is fails the comparison.
 */
const ODD_NAME = '<b>{1}</b>';
const NO_REQUESTS = '有人想加你为好友时，申请会出现在这里';

const model = () => ModelMgr.FriendModel;

/** The player on the home screen, and two other people in the game. */
async function meet(commands: string[] = []) {
  const home = await enterHome({ commands });
  const { client, player } = home;
  const odd = await TestPlayer.join(client.server, { name: ODD_NAME });
  const bob = await TestPlayer.join(client.server, { name: '阿宝' });
  // Gives an empty string both when no such node exists and when it holds no text.
  const shown = (name: string) =>
    findAll(name)
      .flatMap((node) => client.texts(node))
      .join(' ');

  async function ask(...askers: TestPlayer[]): Promise<void> {
    // One request is awaited before the next, so they reach the server in the order of the
    // arguments.
    for (const asker of askers) await asker.request(RoutoType.FriendAddFriend, { value: player.uid });
    await client.play();
  }

  async function befriend(...askers: TestPlayer[]): Promise<void> {
    await ask(...askers);
    // Accepts whatever is pending, so requests left over from an earlier `ask` become friendships
    // too.
    model().onReqMsgFriendAgreeAll();
    await client.play();
  }

  async function write(from: TestPlayer, text: string): Promise<void> {
    const content = JSON.stringify({ text });
    await from.request(RoutoType.FriendChat, { toUid: player.uid, msgType: ChatMsgType.TEXT, content });
    await client.play();
  }

  async function popUp({ uid }: TestPlayer, WorldPosition = { x: 300, y: 600 }) {
    // The card is read from the server's game at each call, so it reflects what has happened to
    // the person since. Opening the popup directly also works for a stranger, who has no row to
    // tap.
    const PlayerInfo = client.server.game.step((step) => cardOf(step, uid));
    UIManager.CommonTipsManager.showInteractivePanel({ PlayerInfo, WorldPosition });
    await client.play(0.2);
    return client.see('Body', await client.see('InteractivePanel'));
  }

  /** The contact list from the top. */
  const rows = () =>
    [...findAll('FriendListTitle'), ...findAll('FriendListItem')]
      .sort((a, b) => b.y - a.y)
      .map((row) => client.texts(row).join(' '));

  // Undefined means that there is no box to type in, while an empty string means that the box is
  // empty.
  const typed = () => client.find('EditTalk')?.requireComponent(EditBox).text;

  return { ...home, odd, bob, shown, ask, befriend, write, popUp, rows, typed };
}

it('says how to find friends while there are none, and finds and asks somebody', async () => {
  const { client, shown, odd } = await meet();
  await client.tap('BtnFriend');
  await client.tap('添加好友');
  expect([shown('FriendPanel').includes('就能结交好友'), shown('Conversation')]).toEqual([true, '']);

  await client.tap('BtnSearch');
  await client.type('SearchBox', '<b>');
  await client.tap('BtnSearch');
  // Only one of the two others has `<b>` in his name, so one is found, and his name appears
  // unchanged.
  expect(shown('FriendAddPanel')).toContain(`找到 1 位指挥官 ${ODD_NAME} 申请`);
  await client.tap('BtnApply');
  // The search key was tapped twice, before and after typing, but only one search went out.
  expect([shown('Found'), client.sent(RoutoType.FriendSearchFriend).length]).toEqual([`${ODD_NAME} 已邀请`, 1]);
  await client.tap('BtnClean');
  expect([shown('Found'), client.find('BtnClean')]).toEqual(['', undefined]);

  await client.tap('BtnClose');
  // The other side agrees here, so the new friend appears without any further tap by the player.
  await odd.request(RoutoType.FriendAgreeAll);
  await client.play();
  expect(shown('Partner')).toBe(ODD_NAME);
});

it('counts requests on the home screen and on their key, and answers them one by one or all at once', async () => {
  const { client, shown, ask, odd, bob } = await meet();
  await ask(odd, bob, await TestPlayer.join(client.server, { name: '老三' }));
  expect(client.read('FriendRedPoint')).toBe('3');
  await client.tap('BtnFriend');
  await client.tap('BtnInvite');
  await client.tap('BtnRefuse');
  await client.tap('BtnAgree');
  // Of three requests one was refused and one accepted, which leaves 1 in the list and on the key.
  expect([shown('Requests'), shown('BtnInvite')]).toEqual([`${ODD_NAME} 拒绝 同意`, '邀 请 1']);
  // The first tap empties the list, so the second must not send anything.
  for (let taps = 0; taps < 2; taps++) await client.tap('全部同意');
  expect([shown('Requests'), client.sent(RoutoType.FriendAgreeAll).length]).toEqual([NO_REQUESTS, 1]);
  // Two friends: one accepted alone and one with all the rest. The person who was refused is not
  // among them.
  expect([model().getFriendListByType(FriendType.FRIEND).length, shown('BtnInvite')]).toEqual([2, '邀 请']);
});

it('lists the online first, folds groups, and counts unread messages until they are shown', async () => {
  const { client, befriend, write, rows, odd, bob, shown } = await meet();
  await befriend(odd, bob);
  for (const text of ['一', '二']) await write(odd, text);
  await odd.link.close();
  // The closed link takes a while to show in the model, so the test waits until one of the two
  // friends is left online.
  await client.until(() => model().TotalFriendData[0]?.OnlineNum === 1);
  expect(client.read('FriendRedPoint')).toBe('2');

  await client.tap('BtnFriend');
  await client.see('FriendPanel');
  // 阿宝 comes first because the other is offline now. The 2 on the title is the sum over its
  // contacts, and the black list has no online count.
  expect(rows()).toEqual(['我的好友（1/2） 2', '阿宝 在线', `2 ${ODD_NAME} 离线`, '常用联系人（0/0）', '黑名单（0）']);
  await client.tap(ODD_NAME);
  await client.type('EditTalk', '三');
  await client.tap('BtnSend');
  // Sorting goes by character code, which puts 三 before 二. The check is thus about which messages
  // are shown, not about their order.
  expect([shown('TalkText').split(' ').sort().join(''), client.read('FriendRedPoint')]).toEqual(['一三二', null]);

  await write(bob, '在吗');
  await client.tap(/^我的好友/);
  // Folding hides both friends, while the title still counts the message from 阿宝, and the open
  // conversation stays with the other one.
  expect([rows().slice(0, 2), shown('Partner')]).toEqual([['我的好友（1/2） 1', '常用联系人（0/0）'], ODD_NAME]);
});

it('has the unread count after a login, lists nobody twice, and drops the count with its contact', async () => {
  const { client, player, befriend, write, bob } = await meet();
  await befriend(bob);
  await write(bob, '在吗');
  // The restart comes before the login, so the count has to be there again from what the server
  // sends.
  await client.restart();
  await client.logIn();
  // A second request for the lists on top of the one at login: the friend must still be listed
  // once.
  model().onReqMsgFriendGetFriendInfo();
  await client.play();
  const point = () => client.find('FriendRedPoint') && client.texts(client.find('FriendRedPoint'));
  expect([point(), model().getFriendListByType(FriendType.FRIEND).length]).toEqual([['1'], 1]);

  // The friend ends it from his side with his message still unread, so the red point has to vanish
  // along with him.
  await bob.request(RoutoType.FriendRemoveFriend, { value: player.uid });
  await client.play();
  expect(point()).toBeUndefined();
});

it('picks a stranger for a private chat also while it is open, and shows a tip once he is barred', async () => {
  const { client, befriend, popUp, odd, bob, shown, rows } = await meet();
  await befriend(bob);
  await client.tap('BtnFriend');
  await popUp(odd);
  await client.tap('私聊');
  // Rows 0 and 1 are the friends' title and 阿宝, so row 2 is the title of the common contacts,
  // which the stranger has just joined.
  expect([shown('Partner'), rows()[2]]).toEqual([ODD_NAME, '常用联系人（1/1）']);

  await popUp(odd);
  await client.tap('加入黑名单');
  expect(shown('CommonDialogBox')).toContain(`把 ${ODD_NAME} 加入黑名单？`);
  await client.tap('确定');
  expect([shown('Conversation'), shown('FriendPanel').includes('对方在你的黑名单里')]).toEqual(['', true]);
  // The last row is the name alone, since no status is shown for the barred.
  expect(rows().slice(-2)).toEqual(['黑名单（1）', ODD_NAME]);
});

it('after a battle that began over it, opens again for whoever is written to, and holds what was typed for others', async () => {
  const { client, befriend, popUp, odd, bob, shown, typed, write } = await meet();
  await befriend(odd, bob);
  await popUp(bob);
  await client.tap('私聊');
  // Leaves the other friend as the one picked last, with unfinished text, so the panel must later
  // open for 阿宝 against that.
  await client.tap(ODD_NAME, await client.see('FriendPanel'));
  await client.type('EditTalk', '写到一半');
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  await client.see('跳过');
  await write(bob, '在吗');
  await client.tap('跳过');
  await client.tap('返回');
  await client.see('MainUI');

  await popUp(bob);
  await client.tap('私聊');
  await client.see('FriendPanel');
  // The message that came in during the battle is there, and the box is empty: the text typed for
  // the other has not leaked into this chat.
  expect([shown('Partner'), shown('TalkText'), typed()]).toEqual(['阿宝', '在吗', '']);
  await client.tap(ODD_NAME, await client.see('FriendPanel'));
  expect(typed()).toBe('写到一半');
});

it('keeps what is typed for each while the panel is closed, and also what a lost link has cut off', async () => {
  const { client, player, befriend, odd, bob, typed } = await meet();
  await befriend(odd, bob);
  const open = async (name: string) => {
    await client.tap('BtnFriend');
    await client.tap(name, await client.see('FriendPanel'));
  };
  await open(ODD_NAME);
  await client.type('EditTalk', '别告诉阿宝');
  // With the answer held back, the message is still under way when the link is dropped further
  // down.
  client.server.switches.hold(RoutoType.FriendChat);
  await client.tap('BtnSend');
  await client.type('EditTalk', '好吗');
  await client.tap('阿宝');
  expect(typed()).toBe('');
  await client.type('EditTalk', '在吗');
  await client.tap('BtnClose');

  // Recording starts before the links are dropped, so the reload of the contacts cannot be missed.
  // Its arrival is the sign that the client is back.
  const logins = client.record(CustomEvents.FriendGetFriendInfo);
  client.server.switches.dropLinks(player.uid);
  await client.until(() => logins.length);
  await open('阿宝');
  expect(typed()).toBe('在吗');
  await client.tap(ODD_NAME);
  // The message that was cut off returns in front of what was typed after it.
  expect(typed()).toBe('别告诉阿宝好吗');
});

it('takes a share to the contact who is picked, and keeps it for him over a lost link', async () => {
  const { client, player, befriend, odd, bob, shown } = await meet();
  await befriend(odd, bob);
  await client.tap('BtnBag');
  await client.tap('装备');
  await client.tap('BtnShare');
  await client.tap('好友', await client.see('ShareMessagePanel'));
  // The share belongs to whoever is picked at this point; the rest of the test checks that it
  // stays with him.
  await client.tap('阿宝');
  client.server.switches.hold(RoutoType.FriendChat);
  await client.tap('BtnSend');
  const logins = client.record(CustomEvents.FriendGetFriendInfo);
  client.server.switches.dropLinks(player.uid);
  await client.until(() => logins.length);

  await client.tap('BtnFriend');
  await client.tap(ODD_NAME, await client.see('FriendPanel'));
  // The waiting share must not show up with another contact.
  expect(shown('ShareMessageInputUI')).toBe('');
  await client.tap('阿宝');
  await client.tap('BtnSend');
  const sent = { toUid: bob.uid, msgType: ChatMsgType.ITEM_SHARE };
  // The first entry is the send that was cut off and the second the repeated one; both go to the
  // same person as an item share.
  expect(client.sent(RoutoType.FriendChat)).toMatchObject([sent, sent]);
  expect([shown('TalkGoods'), shown('ShareMessageInputUI')]).toEqual([expect.stringMatching(/^\[.+\]$/), '']);
});

it('the popup offers what fits the other, without gaps and inside the screen', async () => {
  const { client, player, popUp, odd, run } = await meet();
  const keysAs = async (type: FriendType) => {
    // The relation is set on the server directly, which saves playing through the steps that lead
    // to each one.
    client.server.game.step((step) => placeContact(step, player.uid, odd.uid, type));
    await client.play();
    return client.texts(await popUp(odd)).join(' ');
  };
  const who = `${ODD_NAME} 尚未加入军团 个人信息`;
  expect(await keysAs(FriendType.COMMON)).toBe(`${who} 私聊 发送邮件 申请好友 加入黑名单`);
  expect(await keysAs(FriendType.FRIEND)).toBe(`${who} 私聊 发送邮件 删除好友 加入黑名单`);
  // Only from here on does the player have a legion, so the first two popups offer no invitation
  // and the third does.
  await run('legion found');
  expect(await keysAs(FriendType.BLACK)).toBe(`${who} 邀请加入军团 移出黑名单`);

  const { worldBox } = await popUp(odd, { x: 300, y: 10 });
  // Opened only 10 above the lower edge, the box is moved up to rest at 0 and stays to the right
  // of the given point. Its height shows that keys which are not offered take up no room.
  expect([worldBox.y, worldBox.x > 300, worldBox.height < director.root.height / 2]).toEqual([0, true, true]);
  // A tap at a bare position, away from the box, closes the popup.
  finger.tap({ x: 1200, y: 400 });
  expect([client.find('InteractivePanel'), client.sounds.at(-1)]).toEqual([undefined, 'close_2']);
});
