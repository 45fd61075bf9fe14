import { expect, it } from 'vitest';
import { finger } from '@/engine/headless';
import { ActorCountType, ChatChannelType, ChatMsgType, RewardType } from '@/runtime/config/CommonEnum';
import { ShareChannel } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { UIManager } from '@/ui/UIManager';
import { ChatError } from '@server/features/social/chat/ChatError';
import { enterHome } from '@testing/enterHome';
import { findAll } from '@testing/screen';
import type { TestClient } from '@testing/TestClient';
import { TestPlayer } from '@testing/TestPlayer';
import { MainChatPanel } from './MainChatPanel';
import type { PackedChatMsg, ShareData } from './messages';

const { WORLD, FORTRESS, LEGION, SYSTEM } = ChatChannelType;
const { TEXT, BATTLE_REPORT, ITEM_SHARE, TEAM_INVITE } = ChatMsgType;

const model = () => ModelMgr.MainChatModel;

async function openChat(commands: string[] = []) {
  const home = await enterHome({ commands });
  const { client } = home;
  await client.tap('BtnChat');
  await client.play(0.3);
  const panel = (await client.see('MainChatPanel')).requireComponent(MainChatPanel);
  const stranger = { ...ModelMgr.PlayerModel.getBasicInfo(), uid: 7, name: '路人' };

  /** Messages that the server does not keep. */
  async function hear(...messages: (Partial<PackedChatMsg> & { text?: string })[]): Promise<void> {
    for (const { text = '喂', ...fields } of messages) {
      const message = { channelType: WORLD, msgType: TEXT, basicInfo: stranger, time: client.server.game.now() };
      client.server.switches.push(RoutoType.PushMainChatMsg, { ...message, body: JSON.stringify({ text }), ...fields });
    }
    await client.play();
  }

  const tab = (name: string) => client.tap(name, panel.tabs.node);
  const bubbles = (name = 'TalkText') => findAll(name, panel.node).sort((a, b) => b.worldBox.y - a.worldBox.y);
  return { ...home, panel, hear, tab, bubbles, list: panel.talk.list, typed: () => panel.talk.input.editBox.text };
}

const many = (count: number, fields = {}) =>
  Array.from({ length: count }, (_, index) => ({ text: `第${index}`, ...fields }));

it('sends a text once however often the key is tapped, and keeps a refused one', async () => {
  const { client, typed, bubbles, list } = await openChat();
  await client.tap('BtnSend');
  await client.type('EditTalk', '大家好');
  client.server.switches.refuse(RoutoType.SendMainChatMsg, ChatError.NoMessagesLeft);
  await client.tap('BtnSend');
  expect([typed(), client.sounds.at(-1), client.tips.length]).toEqual(['大家好', 'fail_tip', 1]);

  const answer = client.server.switches.hold(RoutoType.SendMainChatMsg);
  for (let taps = 0; taps < 2; taps++) await client.tap('BtnSend');
  answer();
  await client.play(0.2);
  expect([client.sent(RoutoType.SendMainChatMsg).length, typed(), client.read('MessagesLeft')]).toEqual([
    2,
    '',
    '今日剩余发言数： 4',
  ]);
  const own = bubbles().at(-1)?.worldBox;
  expect((own?.x ?? 0) + (own?.width ?? 0)).toBeCloseTo(list.node.worldBox.x + list.node.width - 92);
});

it('on a slow link each message leaves the field at once, and those refused come back in their order', async () => {
  const { client, typed, tab } = await openChat();
  const arrive = client.traffic.hold();
  const refused = ['哈哈', '哈哈', '有人吗'];
  for (const text of refused) {
    client.server.switches.refuse(RoutoType.SendMainChatMsg, ChatError.NoMessagesLeft);
    await client.type('EditTalk', text);
    await client.tapTwice('BtnSend');
    expect(typed()).toBe('');
  }
  await client.type('EditTalk', '算了');
  await tab('要塞');
  await client.type('EditTalk', '早');
  arrive();
  await client.play();
  expect([client.sent(RoutoType.SendMainChatMsg).length, typed()]).toEqual([refused.length, '早']);
  await tab('世界');
  expect(typed()).toBe('哈哈哈哈有人吗算了');
});

it('what comes back leaves whoever is typing alone, and waits until the field has room for it', async () => {
  const { client, typed, panel } = await openChat();
  const { editBox } = panel.talk.input;
  const long = '长'.repeat(99);
  const arrive = client.traffic.hold();
  client.server.switches.refuse(RoutoType.SendMainChatMsg, ChatError.NoMessagesLeft);
  await client.type('EditTalk', long);
  await client.tap('BtnSend');
  await client.tap('EditTalk');
  arrive();
  await client.play(1);
  expect([editBox.isEditing, typed()]).toEqual([true, '']);
  client.platform.type('好吧');
  await client.play(1);
  expect(typed()).toBe('好吧');
  await client.tap('BtnSend');
  expect(typed()).toBe(long);
});

it('a quick second tap does not send again what the first has brought back', async () => {
  const { client, typed } = await openChat();
  await client.type('EditTalk', '大家好');
  client.server.switches.refuse(RoutoType.SendMainChatMsg, ChatError.NoMessagesLeft);
  await client.tapTwice('BtnSend');
  expect([client.sent(RoutoType.SendMainChatMsg).length, typed()]).toEqual([1, '大家好']);
});

it('an answer counts however late it comes, each for its own message', async () => {
  const { client, typed } = await openChat();
  const arrive = client.traffic.hold();
  await client.type('EditTalk', '大家好');
  await client.tap('BtnSend');
  await client.play(5);
  client.server.switches.refuse(RoutoType.SendMainChatMsg, ChatError.NoMessagesLeft);
  await client.type('EditTalk', '有人吗');
  await client.tap('BtnSend');
  await client.play(6);
  arrive();
  await client.play();
  expect(typed()).toBe('有人吗');
});

it('what is sent from the war room leaves the home screen too', async () => {
  const { client, typed } = await openChat();
  await client.type('EditTalk', '大家好');
  await client.tap('BtnCloseChat');
  await client.tap('BtnDungeonPanel');
  await client.tap('BtnChat', await client.see('WarRoomPanel'));
  await client.tap('BtnSend');
  await client.tap('BtnCloseChat');
  await client.tap('BtnBack');
  await client.tap('BtnChat');
  expect([client.sent(RoutoType.SendMainChatMsg).length, typed()]).toEqual([1, '']);
});

it('words typed for one channel do not stand ready in the next', async () => {
  const { client, tab, typed } = await openChat();
  await client.type('EditTalk', '大家好');
  await tab('要塞');
  expect(typed()).toBe('');
  await tab('世界');
  expect(typed()).toBe('大家好');
});

it("shows another's name and words as he typed them, and wraps a long text", async () => {
  const { client, bubbles, panel } = await openChat();
  const other = await TestPlayer.join(client.server, { name: '<b>{1}' });
  for (const text of ['<color=#ff0000>{0}</c>', '长'.repeat(100)]) {
    await other.request(RoutoType.SendMainChatMsg, {
      channel: WORLD,
      msgType: TEXT,
      content: JSON.stringify({ text }),
    });
  }
  await client.play();
  expect(client.texts(panel.node)).toEqual(expect.arrayContaining(['<b>{1}', '<color=#ff0000>{0}</c>']));
  const [short, long] = bubbles().slice(-2);
  expect([(long?.width ?? 0) <= 422, (long?.height ?? 0) > 3 * (short?.height ?? 0)]).toEqual([true, true]);

  await client.tap('BtnCloseChat');
  expect(client.read('MiniChatWindowCtrl')).toMatch(/世界 <b>\{1\}: <color=#ff0000>\{0\}<\/c> 世界 <b>\{1\}: 长+$/);
  expect(findAll(/^长+$/, await client.see('MiniChatWindowCtrl'))[0]?.width).toBeLessThan(340);
});

it('follows at its end, and stands still while the player reads further up, also once it is full or he is answered', async () => {
  const { client, hear, list, bubbles } = await openChat();
  const isAtEnd = () => list.scrollView.offset.y === list.scrollView.maxOffset.y;
  const sight = () => bubbles().map((bubble) => `${client.texts(bubble)} ${Math.round(bubble.worldBox.y)}`);
  await hear(...many(100));
  expect([isAtEnd(), list.getItemCount(), bubbles().length < 10]).toEqual([true, 100, true]);

  list.scrollView.scrollTo({ y: 3050 });
  const before = sight();
  await hear({ text: '长'.repeat(60) }, {});
  EventMgr.emit(CustomEvents.LegionPushJoinLegion);
  expect([sight(), list.getItemCount(), model().getChatMsgByChannel(WORLD).length]).toEqual([before, 100, 100]);

  await client.type('EditTalk', '我来了');
  await client.tap('BtnSend');
  await hear({ text: '长'.repeat(100) });
  await client.play(0.2);
  expect(isAtEnd()).toBe(true);

  const answer = client.server.switches.hold(RoutoType.SendMainChatMsg);
  await client.type('EditTalk', '先看看');
  await client.tap('BtnSend');
  await client.play(0.2);
  list.scrollView.scrollTo({ y: 1000 });
  answer();
  await client.play(0.2);
  expect(isAtEnd()).toBe(false);
});

it('counts what is unread on the other tabs, and mixes all but the system in the mini window', async () => {
  const { client, hear, tab } = await openChat();
  const later = (seconds: number) => client.server.game.now() + seconds * 1000;
  await hear(...many(101, { channelType: FORTRESS }));
  expect(client.read('MiniChatWindowCtrl')).toBeNull();
  await client.tap('BtnCloseChat');
  await hear(
    { text: '一', time: later(1) },
    { text: '五', time: later(5) },
    { text: '三', time: later(3), channelType: LEGION },
    { text: '四', time: later(4), channelType: LEGION },
    { text: '六', time: later(6), channelType: SYSTEM, msgType: ChatMsgType.ANNOUNCEMENT },
    { body: '{', channelType: LEGION },
    { body: 'null', channelType: LEGION },
  );
  expect(client.read('MiniChatWindowCtrl')).toBe('军团 路人: 三 军团 路人: 四 世界 路人: 五');
  await client.tap('BtnChat');
  await client.play(0.3);
  expect(client.read('Channels')).toBe('世界 要塞 99 军团 2 队伍 系统 1');
  await tab('要塞');
  expect([client.read('Channels'), client.read('MessagesLeft')]).toEqual([
    '世界 要塞 军团 2 队伍 系统 1',
    '今日剩余发言数： 10',
  ]);
});

it('offers on each tab what the player can do there', async () => {
  const { client, tab, run, hear, onServer } = await openChat();
  await onServer((ctx) => {
    const counter = ctx.player.actorCountInfos[ActorCountType.CHAT_WORLD_COUNT];
    ctx.push(RoutoType.PushActorCountChange, {
      [ActorCountType.CHAT_WORLD_COUNT]: counter && { ...counter, maxCount: -1 },
    });
  });
  expect(client.read('MessagesLeft')).toContain('∞');
  await tab('队伍');
  expect([client.read('Conversation'), client.read('目前不在队伍中')]).toEqual([null, '目前不在队伍中']);
  await tab('系统');
  expect([client.read('BtnSend'), client.read('MessagesLeft'), client.read('Conversation')]).toEqual([
    null,
    null,
    expect.stringContaining('通告'),
  ]);
  await tab('军团');
  await client.tap('申请加入');
  expect([client.tips.length, client.read('Conversation'), client.read('MainChatPanel') !== null]).toEqual([
    1,
    null,
    true,
  ]);

  await run('legion join');
  await hear({ channelType: LEGION, text: '机密' });
  expect(client.read('Conversation')).toContain('机密');
  ModelMgr.LegionModel.onReqMsgLegionExitLegion();
  await client.play();
  await client.tap('BtnCloseChat');
  expect([model().getChatMsgByChannel(LEGION), client.read('MiniChatWindowCtrl')?.includes('机密')]).toEqual([
    [],
    false,
  ]);
});

it('closes by a touch outside, and takes the history anew after a lost link', async () => {
  const { client, hear } = await openChat();
  await hear({ text: '未存档' }, { channelType: FORTRESS });
  finger.tap({ x: 1200, y: 400 });
  expect([client.read('MainChatPanel'), client.sounds.at(-1)]).toEqual([null, 'close_2']);

  const histories = client.record(CustomEvents.GetMainChatHistoryList);
  client.server.switches.dropLinks();
  await client.until(() => histories.length);
  expect([client.read('MiniChatWindowCtrl')?.includes('未存档'), model().getRedPointData()[FORTRESS]]).toEqual([
    false,
    1,
  ]);
});

async function sharePiece(client: TestClient): Promise<void> {
  await client.tap('BtnCloseChat');
  await client.tap('BtnBag');
  await client.tap('装备');
  await client.tap('BtnShare');
  await client.tap('要塞频道');
  await client.play(0.3);
}

it('a piece from the backpack waits over the input, goes before the text, and can be looked at', async () => {
  const { client, typed, tab } = await openChat();
  await tab('要塞');
  await client.type('EditTalk', '看这个');
  await sharePiece(client);
  const name = client.read('ShareMessageInputUI');
  expect([name, client.read('MessagesLeft')]).toEqual([expect.stringMatching(/^\[.+\]$/), '今日剩余发言数： 10']);

  await client.tapTwice('BtnSend');
  expect(client.sent(RoutoType.SendMainChatMsg)).toMatchObject([{ channel: FORTRESS, msgType: ITEM_SHARE }]);
  expect([client.read('ShareMessageInputUI'), client.read('TalkGoods'), typed()]).toEqual([null, name, '看这个']);
  await client.tap('TalkGoods');
  expect(client.texts(await client.see('EquipDetailPanel'))).toContain(name?.slice(1, -1));
});

it('a share that is refused, or whose link is lost, waits again where it was sent', async () => {
  const { client, typed, tab } = await openChat();
  const { switches } = client.server;
  await sharePiece(client);
  const name = client.read('ShareMessageInputUI');
  await client.type('EditTalk', '看这个');
  switches.refuse(RoutoType.SendMainChatMsg, ChatError.NoMessagesLeft);
  await client.tap('BtnSend');
  expect([client.read('ShareMessageInputUI'), typed()]).toEqual([name, '看这个']);
  await tab('世界');
  expect(client.read('ShareMessageInputUI')).toBeNull();
  await tab('要塞');
  await client.play(1);

  switches.hold(RoutoType.SendMainChatMsg);
  await client.tap('BtnSend');
  expect(client.read('ShareMessageInputUI')).toBeNull();
  const logins = client.record(CustomEvents.GetMainChatHistoryList);
  switches.dropLinks();
  await client.until(() => logins.length);
  expect([client.read('ShareMessageInputUI'), typed()]).toEqual([name, '看这个']);
  await client.play(1);
  await client.tap('BtnSend');
  expect([client.read('ShareMessageInputUI'), client.read('TalkGoods'), typed()]).toEqual([null, name, '看这个']);
});

it('a share of a piece that is gone has no name, and its clean button drops it', async () => {
  const { client, player } = await openChat();
  const shareOf = (uuid = 0) => ({ Type: ITEM_SHARE, Value: { uuid, rewardType: RewardType.EQUIP } }) as const;
  const [piece] = listOf(player.data.equips);
  for (const uuid of [piece?.equipUuid, -1])
    EventMgr.emit(CustomEvents.ShareGameMessage, { ShareData: shareOf(uuid), Channel: WORLD });
  expect(client.read('ShareMessageInputUI')).toBe('');
  await client.tap('BtnClean');
  await client.tap('BtnSend');
  expect([client.read('ShareMessageInputUI'), client.sent(RoutoType.SendMainChatMsg)]).toEqual([null, []]);

  UIManager.CommonTipsManager.showShareMessagePanel({
    Data: shareOf(),
    ShowList: [ShareChannel.LEGION, ShareChannel.FRIEND],
  });
  expect(client.texts(await client.see('ShareMessagePanel'))).toEqual(['分享到', '军团频道', '好友']);
});

it('a share of what is gone meanwhile is dropped once the server has refused it, and the words stay', async () => {
  const { client, player, typed } = await openChat();
  const share = (ShareData: ShareData) => EventMgr.emit(CustomEvents.ShareGameMessage, { ShareData, Channel: WORLD });
  const waiting = () => client.read('ShareMessageInputUI');
  const { equipUuid: uuid = 0 } = listOf(player.data.equips)[0] ?? {};
  await client.type('EditTalk', '看这个');
  share({ Type: ITEM_SHARE, Value: { uuid, rewardType: RewardType.EQUIP } });
  ModelMgr.BackpackModel.reqEquipSell(uuid);
  await client.settle();
  const send = async () => {
    await client.tap('BtnSend');
    await client.play(1);
    return [waiting(), typed(), client.tips.at(-1)];
  };
  expect(await send()).toEqual([null, '看这个', '背包里没有这件物品']);
  share({ Type: BATTLE_REPORT, Value: { mailId: -1 } });
  expect(await send()).toEqual([null, '看这个', '这封邮件已经不在了']);
  share({ Type: TEAM_INVITE, Value: { teamId: -1 } });
  expect(await send()).toEqual([null, '看这个', '这支队伍已经出发或解散了']);
  await send();
  expect(typed()).toBe('');
});

it('hold-to-talk counts, offers to cancel outside its key, ends at a minute and sends nothing', async () => {
  const { client } = await openChat();
  const wait = (seconds: number) => many(seconds).forEach(() => EventMgr.emit(CustomEvents.SecondOver));
  await client.tap('BtnMode');
  const key = await client.see('MainChatSpeakCtrl');
  finger.down(key);
  wait(3);
  expect(client.read('RecordingTip')).toBe('手指上滑 取消发送 00:03');
  finger.moveBy({ x: 0, y: 200 });
  expect(client.read('RecordingTip')).toBe('松开手指 取消发送 00:03');
  finger.up();
  expect([client.read('RecordingTip'), client.tips]).toEqual([null, []]);

  finger.down(key);
  wait(60);
  expect(client.read('RecordingTip')).toBeNull();
  finger.up();
  await client.tap('BtnSend');
  expect([client.tips.length, client.sent(RoutoType.SendMainChatMsg)]).toEqual([1, []]);
});
