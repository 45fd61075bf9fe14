/*
 * Tests the chat from the outside, with one player who sends and another who listens on the same
 * server. The tests look at what reaches each of them as a push and at what the history returns.
 * They cover the cleaning of text, shared equipment, refusals, daily allowances, the separation of
 * rooms and the length of the history. Server and players are made anew for each test, so
 * allowances and logs start fresh.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { ChatChannelType, ChatMsgType, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { DAY_MS, GeneralError } from '@server/core';
import { GoodsError } from '@server/features/goods/GoodsError';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { ChatError } from './ChatError';

const { WORLD, FORTRESS, LEGION, TEAM, SYSTEM } = ChatChannelType;
const { TEXT, VOICE, ANNOUNCEMENT, ITEM_SHARE } = ChatMsgType;

let server: TestServer;
let player: TestPlayer;
let other: TestPlayer;

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock });
  player = await TestPlayer.join(server);
  other = await TestPlayer.join(server);
});

afterEach(() => server.dispose());

/**
 * The content travels as JSON text inside the request, so each test can send any shape, including
 * fields that the server should drop.
 */
const send = (content: unknown, channel: ChatChannelType = WORLD, msgType: ChatMsgType = TEXT) =>
  player.request(RoutoType.SendMainChatMsg, { channel, msgType, content: JSON.stringify(content) });

/** The bodies of the player's messages that have reached somebody. */
async function heardBy({ link }: TestPlayer): Promise<unknown[]> {
  // A full round trip before the pushes are read gives earlier ones time to arrive. Without it, an
  // expected silence could be mere delay.
  await link.request(RoutoType.Heartbeat, {});
  // Other speakers, such as bots, would upset the exact comparisons.
  const messages = link.bodiesOf(RoutoType.PushMainChatMsg).filter(({ basicInfo }) => basicInfo.uid === player.uid);
  return messages.map(({ body }) => JSON.parse(body));
}

it('passes on only the text, in one line and with forbidden words masked', async () => {
  // One message tries several rules: outer spaces go, the line break becomes a space, a forbidden
  // word is found in spite of the space within it and in capitals, and the extra equip field is
  // dropped. The markup passes unchanged.
  await send({ text: ' 卖 号\n<b>便宜</b> FUCK ', equip: { equipId: 1 } });
  const masked = [{ text: '*** <b>便宜</b> ****' }];
  expect([await heardBy(player), await heardBy(other)]).toEqual([masked, masked]);
  // The invisible character does not hide the word; it is masked along with it, hence three
  // asterisks for two visible letters.
  const words = { title: '外\u200b挂', content: 'finish it' };
  expect(await player.request(RoutoType.MaskwordCheck, { words })).toEqual({
    words: { title: '***', content: 'finish it' },
  });
});

it("shows off the sender's own record of a piece", async () => {
  const [piece] = listOf(player.data.equips);
  // The invented equip is ignored: the uuid alone picks the piece, and the listener receives the
  // server's record of it.
  await send({ uuid: piece?.equipUuid, rewardType: RewardType.EQUIP, equip: { equipId: 1 } }, WORLD, ITEM_SHARE);
  expect(await heardBy(other)).toEqual([{ rewardType: RewardType.EQUIP, equip: piece }]);
});

it('refuses what may not be said, and counts none of it', async () => {
  const text = { text: '你好' };
  const [foreign] = listOf(other.data.equips);
  // Each entry pairs the arguments for send with the expected status. Among the cases are a text
  // of 101 characters, one over the limit, a text with nothing visible in it, and a piece that
  // belongs to the other player.
  const refusals: [Parameters<typeof send>, number][] = [
    [[text, WORLD, VOICE], ChatError.KindNotAllowed],
    [[text, WORLD, ANNOUNCEMENT], ChatError.KindNotAllowed],
    [[text, SYSTEM], ChatError.NotInChannel],
    [[text, LEGION], ChatError.NotInChannel],
    [[text, TEAM], ChatError.NotInChannel],
    [[{ text: ' \n\u200b' }], ChatError.EmptyText],
    [[{ text: '长'.repeat(101) }], ChatError.TextTooLong],
    [[null], GeneralError.BadRequest],
    [[{ uuid: foreign?.equipUuid, rewardType: RewardType.EQUIP }, WORLD, ITEM_SHARE], GoodsError.NotInBackpack],
  ];
  for (const [message, statusCode] of refusals) await expect(send(...message)).rejects.toMatchObject({ statusCode });
  // Nobody heard anything, and no change of a counter was pushed, so the refusals used up none of
  // the allowance.
  expect([await heardBy(other), player.link.bodiesOf(RoutoType.PushActorCountChange)]).toEqual([[], []]);
});

it.each([
  [WORLD, 5],
  [FORTRESS, 10],
])('channel %i takes %i messages a day', async (channel, allowance) => {
  // These messages have exactly the longest permitted length, so the loop also proves that 100
  // characters pass.
  for (let sent = 0; sent < allowance; sent++) await send({ text: '长'.repeat(100) }, channel);
  await expect(send({ text: '再来' }, channel)).rejects.toMatchObject({ statusCode: ChatError.NoMessagesLeft });
  // The next day restores the allowance.
  server.switches.turnClock(DAY_MS);
  await send({ text: '早' }, channel);
});

it.each([
  { channel: FORTRESS, own: [], others: ['fortress 102'] },
  { channel: LEGION, own: ['legion found'], others: ['legion join'] },
])('what is said in channel $channel stays in its room', async ({ channel, own, others }) => {
  // The commands put the two players into different rooms of the same channel; an empty list
  // leaves a player where he started.
  server.command(player.uid, ...own);
  server.command(other.uid, ...others);
  await send({ text: '自己人' }, channel);
  const historyOf = async (reader: TestPlayer) =>
    (await reader.request(RoutoType.GetMainChatHistoryList)).chatHistorys[channel]?.msgList?.length;
  // The sender hears his own line, while the other gets neither the push nor, below, an entry in
  // his history.
  expect([await heardBy(player), await heardBy(other)]).toEqual([[{ text: '自己人' }], []]);
  expect([await historyOf(player), await historyOf(other)]).toEqual([1, 0]);
});

it('keeps the last hundred messages of a channel over a restart', async () => {
  await send({ text: '最早' });
  // With the lines before and after, these 99 make 101 messages, one more than is kept, so the
  // very first has to drop out.
  server.console.run('chatter 99');
  await send({ text: '最晚' });
  // After the restart the history can come just from what the server has stored.
  await server.restart();
  await other.reconnect();
  const { chatHistorys } = await other.request(RoutoType.GetMainChatHistoryList);
  const bodies = chatHistorys[WORLD]?.msgList?.map(({ body }) => body) ?? [];
  // Five channels are listed although the reader does not belong to all of them, and the newest
  // message stands last.
  expect([Object.keys(chatHistorys).length, bodies.length, bodies.at(-1)]).toEqual([5, 100, '{"text":"最晚"}']);
  expect(bodies.join()).not.toContain('最早');
});
