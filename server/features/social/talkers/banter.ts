/*
 * Makes the bots talk in the chat rooms. While players are online, a `smallTalk` due keeps
 * renewing itself and brings a scene, a remark or a bot's lucky find. A player who catches up
 * starts that chain if it has stopped, and is welcomed once. What he writes gets an answer, and
 * announced news gets cheers. A `Prompter` chooses speakers, words and pauses, and the lines are
 * scheduled as dues so that they appear one after another.
 */
import { ChatChannelType, HeroQuality, MarqueeTemplateId as News } from '@/runtime/config/CommonEnum';
import { format } from '@/runtime/rules/format';
import { paresGameGoods } from '@/runtime/rules/goods';
import { textOf } from '@/runtime/rules/lookUps';
import type { Packed } from '@/social/chat/messages';
import { feature, integerArg, type PlayerStep, type Step } from '@server/core';
import { residentUids } from '@server/features/fortress/residents';
import { botCards, isBot } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { isOnline, onlineUids } from '@server/features/people/presence';
import { packText, textIn } from '@server/features/social/chat/bodies';
import { COMMON_ROOM, keep, latestIn, post, roomOf, say } from '@server/features/social/chat/channels';
import { TOP_DANGER } from '@server/features/social/notices/deeds';
import { marquee, preciousGear } from '@server/features/social/notices/notices';
import { CHEERS, SCENES, WELCOMES } from './scenes';
import { isAnswerable, isStale, occasionOf, Prompter, TALKERS, talkersOnline, voiceOf } from './talkers';
import { VOICES, type VoiceName } from './voices';

interface Line {
  uid: number;
  text: string;
}

declare module '@server/core/registries' {
  interface Player {
    /** The world's channel has greeted him. */
    isWelcomed: boolean;
  }
  interface WorldDues {
    /** It is set only while somebody is there to read it. */
    smallTalk: undefined;
    botSays: Line;
  }
  interface Dues {
    /** It is lost if the player has left the room by then. */
    botAnswers: Line & { channel: ChatChannelType; room: number };
  }
}

const { WORLD, FORTRESS, TEAM } = ChatChannelType;

/** Seconds. */
const LULL = { first: [25, 45], usual: [60, 150] } as const;
/** What a player finds in the channel when nobody was there before him: so many talks, so far apart. */
const EARLIER = { talks: 4, apartMs: 6 * 60_000 };
/**
 * Chances out of one. `scenes` applies when a fitting scene exists, `luck` to each round of small
 * talk, and `ownCheers` to news for which there are special lines: 0.6 for the bot's own voice,
 * 0.4 for those.
 */
const SHARES = { scenes: 0.55, luck: 0.15, ownCheers: 0.6 };
/** How far a bot has come in the war room. */
const DUNGEONS_PER_LEVEL = 8;

/** Each line follows when its speaker has had the time to type it. */
function speak(step: Step, prompter: Prompter, lines: readonly Line[], from = step.now) {
  // The typing times add up, which keeps the lines in order. With 3 and 4 seconds of typing they
  // come 3 and 7 seconds after `from`.
  let at = from;
  for (const line of lines) step.schedule((at += prompter.typing(line.text)), 'botSays', line);
}

/** A new scene for which all voices are there, or else somebody's remark. Who has nothing new to say keeps quiet. */
function makeTalk(step: Step, prompter: Prompter): Line[] {
  const present = talkersOnline(step);
  const withVoice = (voice: VoiceName) => present.filter((uid) => voiceOf(uid) === voice);
  // A scene needs at least one present bot for each of its voices; otherwise the casting below
  // would have nobody to pick.
  const scenes = SCENES.filter(
    (scene) => prompter.isFresh(scene) && scene.every(([voice]) => withVoice(voice).length > 0),
  );
  if (scenes.length > 0 && prompter.chance(SHARES.scenes)) {
    // Remembers who plays which voice. In a scene with the voices A, B, A the first and third line
    // come from the same bot, because `??=` picks on the first use alone.
    const cast: Partial<Record<VoiceName, number>> = {};
    return prompter
      .fresh(scenes)
      .map(([voice, text]) => ({ uid: (cast[voice] ??= prompter.pick(withVoice(voice))), text }));
  }
  // Bots without a fresh remark are left out before one is picked, so the choice falls on somebody
  // who has something new to say.
  const musers = present.filter((uid) => VOICES[voiceOf(uid)].muse.some((line) => prompter.isFresh(line)));
  if (musers.length === 0) return [];
  const uid = prompter.pick(musers);
  return [{ uid, text: prompter.line(uid, 'muse') }];
}

/** Only what a player would find there too. */
const findsWithin = ({ tables }: Step, lastSerial: number) =>
  Object.values(tables.dungeonCfg)
    .filter(({ serial }) => serial > 0 && serial <= lastSerial)
    .flatMap(({ name, rewardShow }) =>
      preciousGear(tables, paresGameGoods(rewardShow)).map((equip) => ({ place: textOf(tables, name), equip })),
    );

/** A bot has the luck that everybody is told of. */
function strikeLucky(step: Step, prompter: Prompter): void {
  const { tables } = step;
  const present = talkersOnline(step);
  // With no talker present, the luck goes to one of all the talkers, so the console command works
  // then too.
  const { name, level } = cardOf(step, prompter.fresh(present.length > 0 ? present : TALKERS));
  // The callback returns the text id of a row that qualifies and false for others. `|| []` makes
  // `flatMap` drop the latter, and the pick is made from what remains.
  const nameIn = <Row>(table: Record<string, Row>, textIdOf: (row: Row) => number | false) =>
    textOf(tables, prompter.pick(Object.values(table).flatMap((row) => textIdOf(row) || [])));
  // The strokes are functions so that picking one announces that one alone. Calling `marquee`
  // while building the list would scroll them all.
  const strokes = [
    () => {
      const hero = nameIn(tables.heroCfg, (row) => row.quality === HeroQuality.LEGEND && row.name);
      marquee(step, News.RECRUIT_S_HERO, { name, hero });
    },
    () => {
      const task = nameIn(tables.exploreTaskCfg, (row) => row.taskQuality === TOP_DANGER && row.taskName);
      marquee(step, News.EXPLORE_TASK_COMPLETE, { name, task });
    },
  ];
  // A bot of level 5 is taken to have reached the dungeons up to serial 40.
  const finds = findsWithin(step, DUNGEONS_PER_LEVEL * level);
  // At a low level there may be no precious find within reach, and this stroke is then not
  // offered, as there would be nothing to pick from.
  if (finds.length > 0)
    strokes.push(() => marquee(step, News.DUNGEON_GOT_CHERISH_EQUIP, { name, ...prompter.pick(finds) }));
  prompter.pick(strokes)();
}

function smallTalk(step: Step): void {
  // Returning before the next round is scheduled ends the chain when nobody is online. `liven`
  // starts it again, seeing that no due is set.
  if (onlineUids(step).length === 0) return;
  const prompter = new Prompter(step);
  // The next round must be set before the check for staleness. Otherwise one stale round would end
  // the chain while players are still there.
  step.schedule(step.horizon + prompter.pause(...LULL.usual), 'smallTalk');
  if (isStale(step)) return;
  // A lucky find is announced, and `remarkOn` hears of it, so this branch leads to talk as well.
  if (prompter.chance(SHARES.luck)) strikeLucky(step, prompter);
  else speak(step, prompter, makeTalk(step, prompter));
}

/** The bots rest while nobody is online, so what they have said meanwhile is made up when somebody comes. */
function makeUpEarlierTalk(step: Step, prompter: Prompter): void {
  // An empty channel counts as silent since time 0, so none of the made-up talks is skipped.
  const silentSince = latestIn(step, WORLD, COMMON_ROOM)?.time ?? 0;
  for (let ago = EARLIER.talks; ago > 0; ago--) {
    // The talks start 24, 18, 12 and 6 minutes ago, each moved forward by up to 4 minutes. Two
    // starts therefore stay at least 2 minutes apart, and the last lies at least 2 minutes back.
    let time = step.now - ago * EARLIER.apartMs + prompter.pause(0, 240);
    // A talk that would start before the latest message is left out, since it would be older than
    // what the channel already holds. Somebody who was away briefly finds few of them or none.
    if (time <= silentSince) continue;
    for (const { uid, text } of makeTalk(step, prompter)) {
      time += prompter.typing(text);
      // These lines are stored with a time in the past instead of being scheduled as `botSays`,
      // which would bring them up one by one from now on.
      keep(step, COMMON_ROOM, { channelType: WORLD, basicInfo: cardOf(step, uid), time, ...packText(text) });
    }
  }
}

function liven({ step, player, now }: PlayerStep): void {
  const prompter = new Prompter(step);
  // A due that is already set means the chain is running, so a second player who comes does not
  // start another or add earlier talk.
  if (!step.dueTime('smallTalk')) {
    makeUpEarlierTalk(step, prompter);
    step.schedule(now + prompter.pause(...LULL.first), 'smallTalk');
  }
  const present = talkersOnline(step);
  // If no talker is present the flag stays false, and the player can still be welcomed the next
  // time he catches up.
  if (player.isWelcomed || present.length === 0) return;
  // Set when the welcome is planned, not when it is spoken, so that catching up again within those
  // seconds does not bring a second one.
  player.isWelcomed = true;
  const uid = prompter.pick(present);
  const text = format(prompter.fresh(WELCOMES), { name: player.name });
  speak(step, prompter, [{ uid, text }], now + prompter.pause(12, 18));
}

/** The bots who would read what is written in the room. */
function listenersOf(step: Step, channel: ChatChannelType, room: number): number[] {
  if (channel === WORLD) return talkersOnline(step);
  const company =
    channel === FORTRESS
      ? residentUids(step, room).filter(isBot)
      : botCards(step).flatMap(({ uid }) => (roomOf(step, uid, channel) === room ? uid : []));
  // In a team the bots answer even while they count as offline; in the other rooms gathered here
  // they have to be online.
  return channel === TEAM ? company : company.filter((uid) => isOnline(step, uid));
}

/** Whoever is called by name answers; a greeting is returned by two. */
function answer(ctx: PlayerStep, channel: ChatChannelType, said: Packed): void {
  const { step, player } = ctx;
  const room = roomOf(step, player.uid, channel);
  const listeners = listenersOf(step, channel, room);
  if (listeners.length === 0) return;
  const prompter = new Prompter(step);
  // If several are named, the first in the list of listeners answers, whatever the order of names
  // in the text.
  const called = listeners.find((uid) => textIn(said).includes(cardOf(step, uid).name));
  const first = called ?? prompter.pick(listeners);
  const others = listeners.filter((uid) => uid !== first);
  // Calling a bot by name suppresses the second greeting: "hello" to the room may bring two lines,
  // "hello" with a bot's name just one.
  const isEchoed = !called && others.length > 0 && occasionOf(said) === 'greet';
  const lines = [{ uid: first, text: prompter.reply(first, said, player.name) }];
  if (isEchoed) {
    const uid = prompter.pick(others);
    lines.push({ uid, text: prompter.line(uid, 'greet', player.name) });
  }
  // The second bot's typing time is added to the first one's, so the greetings do not arrive
  // together.
  let at = ctx.now;
  for (const line of lines) ctx.schedule((at += prompter.typing(line.text)), 'botAnswers', { ...line, channel, room });
}

/** News about a commander is talked of, by him too if he is one of the talkers. */
function remarkOn(step: Step, values: Record<string, string | number>): void {
  // News without a name, such as the operator's words, ends up as an empty string and gets no
  // remark.
  const name = String(values.name ?? '');
  const present = talkersOnline(step);
  const lucky = present.find((uid) => cardOf(step, uid).name === name);
  const others = present.filter((uid) => uid !== lucky);
  // The lucky one alone is not enough: somebody else has to be present to cheer, and a player has
  // to be online.
  if (name === '' || others.length === 0 || onlineUids(step).length === 0) return;
  const prompter = new Prompter(step);
  const uid = prompter.pick(others);
  // The subjects of `CHEERS` are compared with the keys of the news: values with `name` and `hero`
  // find the lines kept under `hero`, if there are any.
  const [, apt] = Object.entries(CHEERS).find(([subject]) => subject in values) ?? [];
  const isOwn = !apt || prompter.chance(SHARES.ownCheers);
  const lines = [{ uid, text: isOwn ? prompter.line(uid, 'cheer', name) : format(prompter.fresh(apt), values) }];
  // His own joy goes to the front, and as `speak` adds up the typing times, the cheer follows it.
  if (lucky) lines.unshift({ uid: lucky, text: prompter.line(lucky, 'rejoice') });
  speak(step, prompter, lines, step.now + prompter.pause(2, 4));
}

export default feature({
  defaults: () => ({ isWelcomed: false }),
  on: {
    catchesUp: liven,
    deed(ctx, deed) {
      if (deed.kind === 'chatted' && isAnswerable(deed.said)) answer(ctx, deed.channel, deed.said);
    },
  },
  due: {
    botAnswers({ step, player }, { uid, text, channel, room }) {
      if (roomOf(step, player.uid, channel) === room) post(step, channel, room, cardOf(step, uid), packText(text));
    },
  },
  world: {
    due: { smallTalk, botSays: (step, { uid, text }) => say(step, uid, WORLD, text) },
    on: { announced: (step, { values }) => remarkOn(step, values) },
  },
  install({ console }) {
    console.add('chatter', {
      usage: '[lines]',
      about: "let the bots say something in the world's channel now",
      run: ({ game }, count = '1') =>
        game.step((step) => {
          const prompter = new Prompter(step);
          // Speakers come from all talkers, present or not, and the lines are said at once within
          // one step. A count of zero or less says nothing.
          for (let left = integerArg(count); left > 0; left--) {
            const uid = prompter.pick(TALKERS);
            say(step, uid, WORLD, prompter.line(uid, 'muse'));
          }
        }),
    });
    console.add('luck', {
      about: 'let a bot make a find that everybody is told of',
      run: ({ game }) => game.step((step) => strikeLucky(step, new Prompter(step))),
    });
  },
});
