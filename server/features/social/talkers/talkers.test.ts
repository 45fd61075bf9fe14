/*
 * Drives the chat bots through a real player connection and checks what they say, when they say it
 * and whom they answer. A fresh server and player are made before each test, and time moves where
 * the test turns the clock. Most tests follow one path: the player sends a message or the server
 * is put into some state, watch lets seconds pass, and the lines that arrived are compared with
 * the pools in VOICES, ADVICE and REPORT_REMARKS. Since the bots pick lines at random, the checks
 * ask for membership in a pool and not for a fixed sentence.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import {
  ChatChannelType,
  ChatMsgType,
  MailListType,
  MarqueeTemplateId,
  TeamShareType,
  TeamType,
} from '@/runtime/config/CommonEnum';
import { RoutoType as R } from '@/runtime/net/RoutoType';
import { format } from '@/runtime/rules/format';
import { MAX_TEXT_LENGTH } from '@/social/chat/rules/talk';
import { DAY_MS } from '@server/core';
import { cardOf, changeCard } from '@server/features/people/people';
import { isOnline, nextTurnOf } from '@server/features/people/presence';
import { textIn } from '@server/features/social/chat/bodies';
import { roomOf } from '@server/features/social/chat/channels';
import { sendReport } from '@server/features/social/mail/reports';
import { marquee } from '@server/features/social/notices/notices';
import { hasForbiddenWord } from '@server/features/social/words';
import { sampleReport, storedMails } from '@testing/features/mail';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { ADVICE, REPORT_REMARKS, SCENES } from './scenes';
import { isTalker, TALKERS, talkersOnline, voiceOf } from './talkers';
import type { Occasion } from './Voice';
import { VOICES } from './voices';

const { WORLD, LEGION, TEAM } = ChatChannelType;

let server: TestServer;
let player: TestPlayer;

beforeEach(async () => {
  // The clock stands still between requests, so an answer can't fall due before the test turns
  // time forward.
  server = await TestServer.start({ realTime: standingClock });
  player = await TestPlayer.join(server, { name: '{hero}' });
});

afterEach(() => server.dispose());

/**
 * The body travels as JSON inside a string, for the main chat and for friends alike.
 */
const typed = (text: string) => ({ msgType: ChatMsgType.TEXT, content: JSON.stringify({ text }) });
const say = (text: string, channel = WORLD) => player.request(R.SendMainChatMsg, { channel, ...typed(text) });
const linesOf = (uid: number, occasion: Occasion) =>
  VOICES[voiceOf(uid)][occasion].map((line) => format(line, { name: '{hero}' }));

/** What the bots say while the player looks on. */
async function watch(seconds: number) {
  // Takes what has already arrived off the link, so that the result holds only what comes during
  // this watch.
  await player.link.drain();
  // Goes in steps of at most 30 seconds, because talk that runs over 60 seconds late counts as a
  // standstill. One turn of 3600 seconds would silence the bots; 120 turns of 30 don't.
  for (let left = seconds; left > 0; left -= 30) server.switches.turnClock(Math.min(left, 30) * 1000);
  // Waits for a round trip after the last turn, before the pushes are read.
  await player.request(R.Heartbeat, {});
  return {
    said: player.link
      .bodiesOf(R.PushMainChatMsg)
      .filter(({ basicInfo }) => basicInfo.uid > 0)
      .map((message) => ({ uid: message.basicInfo.uid, text: textIn(message) })),
    written: player.link.bodiesOf(R.FriendPushAddMessage).map(({ msgInfo }) => textIn(msgInfo)),
  };
}

it('has lines that a person could send too, and a talker for every voice of a scene', () => {
  const lines = [
    ...Object.values(VOICES).flatMap((voice) => Object.values(voice).flat()),
    ...SCENES.flat().map(([, text]) => text),
  ];
  // Comparing the offending lines with an empty list makes a failure print them. Lengths are taken
  // before a name is filled in.
  expect(lines.filter((line) => line.length > MAX_TEXT_LENGTH || hasForbiddenWord(line))).toEqual([]);
  // A scene whose voice belongs to no talker would have nobody to speak its part.
  expect(SCENES.flat().filter(([voice]) => !TALKERS.map(voiceOf).includes(voice))).toEqual([]);
});

it('a newcomer finds talk going on, is welcomed, and hears no line twice in an hour', async () => {
  const { chatHistorys } = await player.request(R.GetMainChatHistoryList);
  const earlier = chatHistorys[WORLD]?.msgList ?? [];
  expect(earlier.length).toBeGreaterThan(3);
  // The default sort compares numbers as text, which gives the order of time as long as the stamps
  // have equally many digits.
  expect(earlier.map(({ time }) => time)).toEqual(earlier.map(({ time }) => time).sort());
  expect(earlier.at(-1)?.time).toBeLessThan(server.game.now());

  const { said } = await watch(3600);
  const texts = said.map(({ text }) => text);
  // The first line must address the newcomer by name, which is how the welcome is told from small
  // talk.
  expect([texts[0]?.includes('{hero}'), texts.length > 30, said.every(({ uid }) => isTalker(uid))]).toEqual([
    true,
    true,
    true,
  ]);
  // Keeps the second and later uses of a text. The Prompter remembers 200 lines and falls back on
  // a remembered one only when none of its choices is new.
  expect(texts.filter((text, index) => texts.indexOf(text) !== index)).toEqual([]);
  expect(player.link.bodiesOf(R.PushMarquee)).not.toEqual([]);
  expect((await player.request(R.FriendGetAskList)).list).not.toEqual([]);
});

it('the bots rest during a standstill, and once everybody has gone', async () => {
  await player.request(R.GetMainChatHistoryList);
  await watch(30);
  // A single turn of thirty days leaves due entries far beyond the 60 seconds allowed, so a month
  // of talk must not pour out at once.
  server.switches.turnClock(30 * DAY_MS);
  expect((await player.link.drain()).filter(({ routeName }) => routeName === R.PushMainChatMsg).length).toBeLessThan(5);
  await player.link.close();
  // The server learns of the closed link a little later than the client, hence the polling before
  // time goes on.
  await expect.poll(() => server.game.step((step) => isOnline(step, player.uid))).toBe(false);
  server.switches.turnClock(DAY_MS);
  // Neither the common small talk nor this player's own entry may still be scheduled, or the bots
  // would go on for an empty house.
  expect(server.withPlayer(player.uid, (ctx) => [ctx.step.dueTime('smallTalk'), ctx.dueTime('botReachesOut')])).toEqual(
    [undefined, undefined],
  );
});

it('answer in their own voices: two a greeting, one a question, and whoever is called by name', async () => {
  // Matches the greeting pattern through "家好" and holds no question, so the answers come from the
  // bots' 'greet' lines.
  await say('大家好，刚修好引擎');
  const greetings = (await watch(20)).said;
  expect(greetings.map(({ uid, text }) => linesOf(uid, 'greet').includes(text))).toEqual([true, true]);

  await say('体力不够用怎么办？');
  const [advice] = (await watch(20)).said;
  // The words count as a question and contain "体力", so the reply is drawn from that topic's
  // answers. An empty text is in no pool and fails here.
  expect(ADVICE.find((answers) => answers.includes(advice?.text ?? ''))?.[0].source).toBe('体力');

  // Picks the last talker online, so that an answer from whoever comes first in the list would not
  // pass.
  const called = server.game.step((step) => cardOf(step, talkersOnline(step).at(-1) ?? 0));
  await say(`谢谢${called.name}`);
  const [thanked] = (await watch(20)).said;
  // 'thanked' is the first pattern tried, so the occasion stays the same whatever the name
  // contains.
  expect([thanked?.uid, linesOf(called.uid, 'thanked')]).toEqual([called.uid, expect.arrayContaining([thanked?.text])]);
});

it("in a legion's channel its own members answer", async () => {
  server.command(player.uid, 'legion join');
  await say('大家好', LEGION);
  const { said } = await watch(20);
  // The player's own room goes first in the list: more than one entry proves that somebody
  // answered, and a single distinct value that all share the room.
  const rooms = server.game.step((step) => [player, ...said].map(({ uid }) => roomOf(step, uid, LEGION)));
  expect([rooms.length > 1, new Set(rooms).size]).toEqual([true, 1]);
});

it("an answer does not follow the player into another legion's channel", async () => {
  server.command(player.uid, 'legion join 1');
  await say('大家好', LEGION);
  // Moves the player after the words were said but before the clock turns, while the answer is
  // still pending.
  server.game.step((step) => changeCard(step, player.uid, { legionId: 2 }));
  expect((await watch(20)).said).toEqual([]);
});

it('take a report for a report, and let an invitation pass; team mates answer in their channel', async () => {
  const share = (msgType: ChatMsgType, content: object) =>
    player.request(R.SendMainChatMsg, { channel: WORLD, msgType, content: JSON.stringify(content) });
  // The report has to be stored first, since sharing it needs the id of an existing mail.
  server.withPlayer(player.uid, (ctx) => sendReport(ctx.step, player.uid, sampleReport(ctx)));
  await share(ChatMsgType.BATTLE_REPORT, { mailId: storedMails(server, player.uid, MailListType.BATTLE)[0]?.mailId });
  expect(REPORT_REMARKS).toContain((await watch(20)).said[0]?.text);

  server.command(player.uid, 'level 4', 'road 217');
  const target = { teamType: TeamType.DUNGEON_TEAM, teamTypeValue: { dungeonId: 218 } } as const;
  const terms = { levelMin: 1, levelMax: 60, shardType: TeamShareType.ALL, autoBattle: false };
  await player.request(R.WarRoomCreateTeam, { ...target, ...terms });
  const teamId = server.game.step((step) => roomOf(step, player.uid, TEAM));
  await share(ChatMsgType.TEAM_INVITE, { teamId });
  // Waits six times as long as for the answers elsewhere, so that a merely slow reply would show
  // up too.
  expect((await watch(120)).said).toEqual([]);
  await say('准备好了吗', TEAM);
  const { said } = await watch(20);
  // One entry equal to the team's id means exactly one answer, given by a bot in that same team.
  expect(server.game.step((step) => said.map(({ uid }) => roomOf(step, uid, TEAM)))).toEqual([teamId]);
});

it("talk of a player's good news", async () => {
  server.game.step((step) => marquee(step, MarqueeTemplateId.RECRUIT_S_HERO, { name: '{hero}', hero: '某人' }));
  // An array pattern must match in length as well, so just one remark may come, and it names the
  // player or the hero.
  expect((await watch(20)).said).toMatchObject([{ text: expect.stringMatching(/\{hero\}|某人/) }]);
});

it('one that is away accepts a request and answers when it is back', async () => {
  const { uid, back } = server.game.step((step) => {
    const away = TALKERS.find((talker) => !isOnline(step, talker)) ?? 0;
    return { uid: away, back: nextTurnOf(step, away) };
  });
  await player.request(R.FriendAddFriend, { value: uid });
  for (const text of ['在吗', '晚安']) await player.request(R.FriendChat, { toUid: uid, ...typed(text) });
  // Stops one millisecond before the bot's return, where the request must still be open; the watch
  // that follows crosses that moment.
  server.switches.turnClock(back - server.game.now() - 1);
  expect((await player.request(R.FriendGetFriendInfo)).friendList).toEqual([]);

  const { written } = await watch(10);
  // Two lines answer a request and two messages. "在吗" alone would call for 'greet', which is not
  // accepted here: the reply goes by the later "晚安".
  expect(written.map((text) => [...linesOf(uid, 'befriend'), ...linesOf(uid, 'farewell')].includes(text))).toEqual([
    true,
    true,
  ]);
  expect(player.link.bodiesOf(R.FriendPushFriendStatus)).toMatchObject([{ friendInfo: { online: true } }]);
  // Both lines are still unread, hence 2.
  expect((await player.request(R.FriendGetFriendInfo)).friendList).toMatchObject([{ basicInfo: { uid }, red: 2 }]);
});

it('one that is barred meanwhile keeps its answer to itself', async () => {
  const [uid = 0] = server.game.step(talkersOnline);
  await player.request(R.FriendAddFriend, { value: uid });
  await player.request(R.FriendChat, { toUid: uid, ...typed('你好') });
  // The ban comes after the message and before any time has passed, so the answer is already on
  // its way when it must be dropped.
  await player.request(R.FriendAddBlack, { value: uid });
  expect((await watch(20)).written).toEqual([]);
  expect((await player.request(R.FriendGetFriendInfo)).blackList).toHaveLength(1);
});
