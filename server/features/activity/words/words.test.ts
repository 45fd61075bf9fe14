/*
 * Tests the word activity on a server that is started anew for each test, with one player already
 * joined. Words come from the word command or from deeds, days pass by turning the clock, and
 * gifts and tasks go through the same routes that a client uses. The helpers read the state on the
 * server directly, except for history and red dots, which are requested.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { WordText } from '@/activity/words/WordText';
import { PlanType, RedDotType } from '@/runtime/config/CommonEnum';
import { RoutoType as R } from '@/runtime/net/RoutoType';
import { HOUR_MS } from '@/runtime/rules/time';
import { DAY_MS, GeneralError } from '@server/core';
import { befriend } from '@server/features/social/friends/friends';
import { TALKERS } from '@server/features/social/talkers/talkers';
import { statusOf } from '@testing/statusOf';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { wordContent } from './words';
import { WordError } from './WordError';

/**
 * Both ends count, which makes 34 words.
 */
const [FIRST_WORD, LAST_WORD] = [1001, 1034];
const [BOT = 0] = TALKERS;

let server: TestServer;
let ann: TestPlayer;

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock });
  ann = await TestPlayer.join(server, { name: '安安' });
});

afterEach(() => server.dispose());

const wordsOf = ({ uid }: TestPlayer) => server.withPlayer(uid, wordContent);
/**
 * Whole-number keys come in ascending order, so the first pair is the lowest word held.
 */
const heldBy = (player: TestPlayer) => Object.values(wordsOf(player).items).map(({ id, num }) => [id, num]);
const handIn = () => statusOf(ann.request(R.CollectWordTakeTaskReward));
const historyOf = (player: TestPlayer) => player.request(R.CollectWordGetItemGivingHistory);
/**
 * The count can be set only to try one that the route must refuse.
 */
const give = (uid: number, itemId = FIRST_WORD, num = 1) =>
  statusOf(ann.request(R.CollectWordGivingItem, { receiver: uid, itemId, num }));

function find(...ids: number[]): void {
  // A repeated id finds the word again, so the same id twice gives two of it.
  server.command(ann.uid, ...ids.map((id) => `word ${id}`));
}

function findAll(): void {
  for (let id = FIRST_WORD; id <= LAST_WORD; id++) find(id);
}

async function unreadBy(player: TestPlayer): Promise<number> {
  const { redDots } = await player.request(R.ActorGetRedDots);
  return redDots?.[RedDotType.WORD_COLLECT_ITEM_GIVING_HISTORY]?.num ?? 0;
}

it('three tasks a day take one of each word, and the next day goes on where the last one ended', async () => {
  find(FIRST_WORD, FIRST_WORD, FIRST_WORD + 1);
  expect(await handIn()).toBe(WordError.Lacking);
  // Now he holds three of the first word, two of the second and one of each other. Two tasks ask
  // for the first word, which leaves one.
  findAll();
  for (const taskId of [1, 2, 3]) {
    expect(wordsOf(ann).taskInfo.taskId).toBe(taskId);
    expect(await handIn()).toBe(0);
  }
  // The third has asked for the first two words again.
  expect(heldBy(ann)[0]).toEqual([FIRST_WORD, 1]);
  // The entries are worked out in order, so the task is read before the refused request is sent.
  expect([wordsOf(ann).taskInfo.taskId, await handIn()]).toEqual([0, GeneralError.NotAllowed]);
  server.switches.turnClock(DAY_MS);
  expect(wordsOf(ann).taskInfo).toMatchObject({ taskId: 4, taskIds: [4, 1, 2] });
});

it('a day of play brings thirty words, most of them such as the task still lacks, and two toasts', async () => {
  const play = () =>
    server.withPlayer(ann.uid, (ctx) => {
      // At a chance of 0.8, a hundred deeds would bring about eighty words, so the limit of thirty
      // is sure to be tested.
      for (let i = 0; i < 100; i++) ctx.emit('deed', { kind: 'tookPlanReward', planType: PlanType.DAILY_PLAN });
      return wordContent(ctx);
    });
  const { itemInfo, items } = play();
  // The eight lowest words held must be the first eight without a gap, which shows that the whole
  // first task was found.
  expect([itemInfo.itemCollectCount, Object.keys(items).slice(0, 8).map(Number)]).toEqual([
    30,
    Array.from({ length: 8 }, (_, place) => FIRST_WORD + place),
  ]);
  const toasts = (await ann.link.drain()).filter(({ routeName }) => routeName === R.CollectWordPushGotWordItemTip);
  // One for the first word of the day and one for the word that completed the task.
  expect(toasts).toHaveLength(2);
  server.switches.turnClock(DAY_MS);
  // The total runs on over the days, while the daily limit starts again: 30 and 30.
  expect(play().itemInfo.itemCollectCount).toBe(60);
});

it('a friend gets the word, hears of it, and finds it in his history', async () => {
  const bob = await TestPlayer.join(server, { name: '安德' });
  find(FIRST_WORD, FIRST_WORD);
  // The refused gift must leave both words in place, since one is still held after the real gift
  // below.
  expect(await give(bob.uid)).toBe(WordError.Stranger);
  server.withPlayer(ann.uid, ({ step }) => befriend(step, ann.uid, bob.uid));
  expect([await give(bob.uid), heldBy(ann), heldBy(bob), await unreadBy(bob)]).toEqual([
    0,
    [[FIRST_WORD, 1]],
    [[FIRST_WORD, 1]],
    1,
  ]);
  // Not as if he had found it.
  expect(bob.link.bodiesOf(R.CollectWordPushGotWordItemTip)).toEqual([]);
  expect(bob.link.bodiesOf(R.PushTipsMsg)).toMatchObject([{ textId: WordText.Brought }]);
  const got = { ifReceiver: true, itemId: FIRST_WORD, basicInfo: { name: '安安' } };
  expect(await historyOf(bob)).toMatchObject([{ ...got, ifRead: false }]);
  // The request before this one has marked the gift as read, so the dot is gone and the same entry
  // comes back changed.
  expect([await unreadBy(bob), await historyOf(bob)]).toMatchObject([0, [{ ...got, ifRead: true }]]);
  expect(await historyOf(ann)).toMatchObject([{ ifReceiver: false, ifRead: true, basicInfo: { name: '安德' } }]);
});

it('refuses to give to oneself, what is not held, several at once, and more than ten a day', async () => {
  // In a legion he is a member himself, so this also covers his being left out of his own mates.
  server.command(ann.uid, 'level 8', 'legion join 1');
  server.withPlayer(ann.uid, ({ step }) => befriend(step, ann.uid, BOT));
  find(...Array.from({ length: 12 }, () => FIRST_WORD));
  // The count of -1 fails at the route's schema and never reaches give.
  expect([await give(ann.uid), await give(BOT, LAST_WORD), await give(BOT, FIRST_WORD, -1)]).toEqual([
    WordError.Stranger,
    WordError.NotHeld,
    GeneralError.BadRequest,
  ]);
  // Ten gifts out of twelve words leave two, so the eleventh is refused for the limit and not for
  // want of a word.
  for (let gift = 1; gift <= 10; gift++) expect(await give(BOT)).toBe(0);
  expect(await give(BOT)).toBe(WordError.EnoughGiven);
});

it('a bot returns a gift with a word that the task lacks', async () => {
  server.withPlayer(ann.uid, ({ step }) => befriend(step, ann.uid, BOT));
  find(LAST_WORD);
  await give(BOT, LAST_WORD);
  // While she is away botBringsWord gives nothing, so the one word found later can only be the
  // returned one.
  await ann.link.close();
  server.switches.turnClock(20 * HOUR_MS);
  // The defaults turn an empty hand into id 0, which fails the check below instead of throwing
  // here.
  const [[id = 0] = []] = heldBy(ann);
  expect([heldBy(ann).length, id >= FIRST_WORD && id < FIRST_WORD + 8]).toEqual([1, true]);
});
