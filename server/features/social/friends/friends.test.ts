/*
 * Checks the friend features from outside: two players join a test server and send requests as a
 * client would, and the tests compare answers, pushes and error codes. A new server is started
 * before each test, so none builds on another's contacts. groupsOf and requestsOf shrink the
 * answers to short strings that can be compared at once. talksAfter goes past the requests and
 * writes contacts and messages straight into the records.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { ChatMsgType, ExploreHelpType, FriendType, RedDotType, SearchType } from '@/runtime/config/CommonEnum';
import { RoutoType as R } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { DAY_MS, GeneralError } from '@server/core';
import { botCards } from '@server/features/people/bots';
import { packText } from '@server/features/social/chat/bodies';
import { ExploreError } from '@server/features/starship/ExploreError';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { statusOf } from '@testing/statusOf';
import { ensureContact, talkLogOf } from './contacts';
import { FriendError } from './FriendError';

const { FRIEND, COMMON } = FriendType;

let server: TestServer;
let ann: TestPlayer;
let bob: TestPlayer;

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock });
  ann = await TestPlayer.join(server, { name: '安安' });
  bob = await TestPlayer.join(server, { name: '安德' });
});

afterEach(() => server.dispose());

const him = ({ uid }: TestPlayer) => ({ value: uid });

const write = (from: TestPlayer, to: TestPlayer, text = '你好') =>
  from.request(R.FriendChat, { toUid: to.uid, msgType: ChatMsgType.TEXT, content: JSON.stringify({ text }) });

/** Friends, common contacts and the barred, each as name and unread count. */
async function groupsOf(player: TestPlayer): Promise<string[]> {
  // Object.values follows the order in which contactLists fills its answer: friends, common
  // contacts, the barred. One friend with nothing unread gives ['安德0', '', ''].
  const lists = Object.values(await player.request(R.FriendGetFriendInfo));
  return lists.map((list) => list.map(({ basicInfo, red }) => basicInfo.name + red).join());
}

/**
 * Reads both the list and the red dot, as the server counts the dot in a separate step and the two
 * could drift apart. A missing dot counts as 0.
 */
async function requestsOf(player: TestPlayer) {
  const { list = [] } = await player.request(R.FriendGetAskList);
  const { redDots } = await player.request(R.ActorGetRedDots);
  return [list.map(({ basicInfo }) => basicInfo.name).join(), redDots?.[RedDotType.ASK_FRIEND]?.num ?? 0];
}

async function makeFriends(): Promise<void> {
  await ann.request(R.FriendAddFriend, him(bob));
  await bob.request(R.FriendAgree, him(ann));
}

it('finds others by a part of the name or by their uid, twenty at most, and tells whom the player has asked', async () => {
  const find = async (value: string) => (await ann.request(R.FriendSearchFriend, { value })).list ?? [];
  await ann.request(R.FriendAddFriend, him(bob));
  // '安' is in both names, yet one result is expected, so the searcher herself must be left out.
  // The status comes from the request sent above.
  for (const text of ['安', String(bob.uid)]) {
    expect(await find(text)).toMatchObject([{ basicInfo: { name: '安德' }, status: SearchType.APPLIED }]);
  }
  expect([(await find('的')).length, await find(String(ann.uid))]).toEqual([20, []]);
});

it('a friendship begins and ends for both', async () => {
  await ann.request(R.FriendAddFriend, him(bob));
  expect(await requestsOf(bob)).toEqual(['安安', 1]);
  await bob.request(R.FriendAgree, him(ann));
  expect([await groupsOf(ann), await groupsOf(bob), await requestsOf(bob)]).toEqual([
    ['安德0', '', ''],
    ['安安0', '', ''],
    ['', 0],
  ]);
  await ann.request(R.FriendRemoveFriend, him(bob));
  expect([...(await groupsOf(ann)), ...(await groupsOf(bob))].join('')).toBe('');
});

// The answers are functions because the table is built while the file loads, when bob is not
// assigned yet. The last column is Ann's friend list afterwards.
it.each([
  ['refused', () => bob.request(R.FriendRefuse, him(ann)), ''],
  ['refused with all others', () => bob.request(R.FriendRefuseAll), ''],
  ['agreed to with all others', () => bob.request(R.FriendAgreeAll), '安德0'],
  ['met by a request of his own', () => bob.request(R.FriendAddFriend, him(ann)), '安德0'],
  ['answered with the black list', () => bob.request(R.FriendAddBlack, him(ann)), ''],
])('a request that is %s is gone', async (_, answer, friends) => {
  await ann.request(R.FriendAddFriend, him(bob));
  await answer();
  expect([await requestsOf(bob), (await groupsOf(ann))[0]]).toEqual([['', 0], friends]);
});

it('refuses what makes no sense', async () => {
  // Ann's open request waits in Bob's book. So she cannot ask again, cannot agree to it herself,
  // and has no friend to remove yet.
  await ann.request(R.FriendAddFriend, him(bob));
  expect(
    await Promise.all([
      statusOf(ann.request(R.FriendAddFriend, him(bob))),
      statusOf(ann.request(R.FriendAgree, him(bob))),
      statusOf(ann.request(R.FriendAddBlack, him(ann))),
      statusOf(write(ann, ann)),
      statusOf(ann.request(R.FriendAddCommon, { value: 7 })),
      statusOf(ann.request(R.FriendRemoveFriend, him(bob))),
      statusOf(ann.request(R.FriendRemoveBlack, him(bob))),
    ]),
  ).toEqual([
    FriendError.AlreadyAsked,
    FriendError.NoSuchRequest,
    FriendError.Oneself,
    FriendError.Oneself,
    GeneralError.NotFound,
    FriendError.NoFriend,
    FriendError.NotBarred,
  ]);
});

it('a stranger who writes becomes a common contact first, and takes his messages along into the friends', async () => {
  await write(ann, bob, '外挂要吗');
  // The push for the new contact carries neither the message nor an unread count, as the message
  // follows in a push of its own. Otherwise the client would get it twice.
  expect(await bob.link.drain()).toMatchObject([
    { routeName: R.FriendPushAddFriend, body: { friendType: COMMON, friendInfo: { red: 0, list: [] } } },
    { routeName: R.FriendPushAddMessage, body: { type: COMMON, msgInfo: { body: '{"text":"**要吗"}' } } },
  ]);
  expect([await groupsOf(ann), await groupsOf(bob)]).toEqual([
    ['', '安德0', ''],
    ['', '安安1', ''],
  ]);

  await makeFriends();
  // The drain above took the earlier pushes, so these come from the befriending. The pattern drops
  // those of other handlers.
  const moves = (await bob.link.drain()).filter(({ routeName }) => /FriendHandler.push/.test(routeName));
  // Changing the group means leaving one and entering the other, in this order, with the unread
  // count and the log kept.
  expect(moves).toMatchObject([
    { routeName: R.FriendPushRemoveFriend, body: { friendType: COMMON, friendId: ann.uid } },
    { routeName: R.FriendPushAddFriend, body: { friendType: FRIEND, friendInfo: { red: 1, list: [{}] } } },
  ]);
  await bob.request(R.FriendReadMsg, him(ann));
  expect(await groupsOf(bob)).toEqual(['安安0', '', '']);
});

/** Talks of so many messages with as many strangers. Returns what of each comes with the contacts, the latest last. */
async function talksAfter(lengths: readonly number[], text: string) {
  // Written in one step without requests, as a case can need thousands of messages: 40 talks of
  // 100 are 4000.
  server.game.step((step) => {
    for (const [index, { uid }] of botCards(step).slice(0, lengths.length).entries()) {
      ensureContact(step, ann.uid, uid);
      for (const time of oneTo(lengths[index] ?? 0)) {
        const message = { fromUid: uid, toUid: ann.uid, time, ...packText(text) };
        // Times run from 1 up to the length, so the latest message of a talk of 100 has the time
        // 100.
        step.records('privateTalk').set(`${talkLogOf(ann.uid, uid)}/${time}`, message);
      }
    }
  });
  const { commonList = [] } = await ann.request(R.FriendGetFriendInfo);
  return commonList.map(({ list = [] }) => list.map(({ time }) => time));
}

it('talks come whole beside any number of silent contacts, and share the room where it is short', async () => {
  const silent = oneTo(100).map(() => 0);
  const chatty = oneTo(40).map(() => 100);
  // Only 107 messages in all, far below the limit of 3000, so nothing is cut. Empty talks take no
  // share.
  expect((await talksAfter([100, 7, ...silent], '你好')).map(({ length }) => length)).toEqual([100, 7, ...silent]);
  // With 75 messages each, 40 * 75 + 10 = 3010 would exceed 3000, while 74 make 2970. The talk of
  // 10 stays whole.
  const lengths = (await talksAfter([...chatty, 10, ...silent], '你好')).map(({ length }) => length);
  expect(lengths).toEqual([...chatty.map(() => 74), 10, ...silent.slice(1), 0]);
});

it('with more talk than one answer can carry, all contacts come with the latest of it', async () => {
  // 3000 messages shared among 120 talks leave 25 for each. At 600 letters a message that is about
  // 1.8 million letters for the length check to deal with.
  const talks = await talksAfter(
    oneTo(120).map(() => 100),
    '长'.repeat(600),
  );
  expect(talks.map((times) => times.at(-1))).toEqual(oneTo(120).map(() => 100));
});

it('a barred friend is a friend no more, leaves nothing unread and cannot get through', async () => {
  await makeFriends();
  await write(ann, bob);
  await bob.request(R.FriendAddBlack, him(ann));
  // Bob is in none of Ann's lists, since the bar is kept in his book alone. Her unread message no
  // longer counts.
  expect([await groupsOf(ann), await groupsOf(bob)]).toEqual([
    ['', '', ''],
    ['', '', '安安0'],
  ]);
  expect((await bob.request(R.FriendGetFriendInfo)).blackList).toMatchObject([{ list: [] }]);
  // The third try goes the other way and fails too, but with another code, as the bar is the
  // writer's own.
  const tries = [write(ann, bob), ann.request(R.FriendAddFriend, him(bob)), write(bob, ann)];
  const { BarredByHim, BarredByPlayer } = FriendError;
  expect(await Promise.all(tries.map(statusOf))).toEqual([BarredByHim, BarredByHim, BarredByPlayer]);
  await bob.request(R.FriendRemoveBlack, him(ann));
  await write(ann, bob);
});

it('tells when a contact leaves, comes back, and founds a legion', async () => {
  await makeFriends();
  // The wait begins before the act that causes the push, or the push could pass unnoticed.
  const left = ann.link.next(R.FriendPushFriendStatus);
  await bob.link.close();
  expect(await left).toMatchObject({ friendType: FRIEND, friendInfo: { online: false } });
  const back = ann.link.next(R.FriendPushFriendStatus);
  await bob.reconnect();
  expect((await back).friendInfo.online).toBe(true);
  const founded = ann.link.next(R.FriendPushFriendStatus);
  server.command(bob.uid, 'legion found');
  expect((await founded).friendInfo.basicInfo.legionId).toBeGreaterThan(0);
});

it('a friend with a hangar supports two explorations a day, also if the friendship is renewed', async () => {
  const choose = () => ann.request(R.SetExploreHelper, { helper: bob.uid, type: ExploreHelpType.FRIEND });
  server.command(ann.uid, 'facility 302');
  await makeFriends();
  expect(await statusOf(choose())).toBe(ExploreError.NoCandidate);

  server.command(bob.uid, 'facility 302 4');
  for (const { id } of server.withPlayer(ann.uid, ({ player }) => player.exploreTasks.slice(0, 2))) {
    expect(await choose()).toMatchObject({ info: { name: '安德' }, helperSuccessRate: 700 });
    await ann.request(R.ExploreTask, { taskId: id, droneNum: 0 });
  }
  // The helps given today stay in Ann's book when the friendship ends, so renewing it brings none
  // back.
  await ann.request(R.FriendRemoveFriend, him(bob));
  await makeFriends();
  expect(await statusOf(choose())).toBe(ExploreError.NoCandidate);

  server.switches.turnClock(DAY_MS);
  await choose();
  // Bob ends the friendship, yet it is Ann's chosen supporter that must be cleared.
  await bob.request(R.FriendRemoveFriend, him(ann));
  expect(server.withPlayer(ann.uid, ({ player }) => player.supporter)).toEqual({});
  // One and none left after the two explorations, then two again when the new day empties the list
  // of helps.
  expect(ann.link.bodiesOf(R.PushFriendHelpCount).map((counts) => counts[bob.uid])).toEqual([1, 0, 2]);
});
