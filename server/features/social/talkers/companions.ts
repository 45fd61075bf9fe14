/*
 * Gives a player bots as friends. They accept his requests, reply to his private messages, and
 * from time to time reach out themselves, with a call to write or a request for friendship. His
 * deeds schedule the first two as dues of his own. The third is a chain that starts when he
 * catches up, renews itself while he is online and stops when he is not.
 */
import { FriendType } from '@/runtime/config/CommonEnum';
import { feature, type PlayerStep } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { isOnline, nextTurnOf } from '@server/features/people/presence';
import { packText } from '@server/features/social/chat/bodies';
import { bookOf, contactOf, talkLogOf } from '@server/features/social/friends/contacts';
import { areOnTerms, askFriendship, befriend, hasAsked, writePrivately } from '@server/features/social/friends/friends';
import { isAnswerable, isStale, isTalker, Prompter, talkersOnline } from './talkers';
import type { Occasion } from './Voice';

declare module '@server/core/registries' {
  interface Player {
    /** The talkers who have asked him for friendship. None asks twice. */
    suitors: number[];
  }
  /** A number is the bot's uid. */
  interface Dues {
    botAccepts: number;
    botReplies: number;
    botReachesOut: undefined;
  }
}

/** Seconds. */
const WAITS = { answer: [3, 7], firstCall: [150, 300], nextCall: [900, 2400] } as const;
/** With so many friends and requests, a player is not asked by any more bots. */
const COMPANY_ENOUGH = 6;

/** A bot that is away answers when it is back. */
function answerSoon(ctx: PlayerStep, kind: 'botAccepts' | 'botReplies', uid: number): void {
  const { step, now } = ctx;
  if (!isBot(uid)) return;
  // A pause of 3 to 7 seconds is added to the present moment if the bot is online, or else to the
  // start of its next turn.
  const from = isOnline(step, uid) ? now : nextTurnOf(step, uid);
  ctx.schedule(from + new Prompter(step).pause(...WAITS.answer), kind, uid);
}

function write({ step, player }: PlayerStep, uid: number, occasion: Occasion): void {
  writePrivately(step, uid, player.uid, packText(new Prompter(step).line(uid, occasion, player.name)));
}

function reply({ step, player }: PlayerStep, uid: number): void {
  // The message is looked up when the reply is due, so the bot responds to the player's latest
  // answerable words, even if he wrote more during the wait.
  const last = step
    .records('privateTalk')
    .under(talkLogOf(uid, player.uid))
    .findLast(({ fromUid, ...said }) => fromUid === player.uid && isAnswerable(said));
  // The two may have ceased to be on terms since the message was sent, and then the bot keeps
  // silent.
  if (!last || !areOnTerms(step, uid, player.uid)) return;
  writePrivately(step, uid, player.uid, packText(new Prompter(step).reply(uid, last, player.name)));
}

/** A friend writes first, unless his last words are still unread; or a stranger asks for friendship. */
function reachOut(ctx: PlayerStep): void {
  const { step, player } = ctx;
  // Leaving before the next call is scheduled ends the chain; `catchesUp` starts a new one later.
  if (!isOnline(step, player.uid)) return;
  const prompter = new Prompter(step);
  // Set before the remaining checks, so that a stale step or a lack of callers does not stop later
  // calls.
  ctx.schedule(step.horizon + prompter.pause(...WAITS.nextCall), 'botReachesOut');
  if (isStale(step)) return;
  const { contacts, askers } = bookOf(step, player.uid);
  const friends = contacts.filter(({ type }) => type === FriendType.FRIEND);
  const callers = friends.filter(({ uid, red }) => isTalker(uid) && isOnline(step, uid) && red === 0);
  const strangers = talkersOnline(step).filter(
    (uid) => !contactOf(step, player.uid, uid) && !player.suitors.includes(uid),
  );
  // Open requests count like friends: 4 friends and 1 request leave room for another, 4 and 2 do
  // not.
  const wantsCompany = strangers.length > 0 && friends.length + askers.length < COMPANY_ENOUGH;
  // If both are possible, chance decides evenly between a friend's call and a new request. With no
  // room for strangers, a friend who is free to write does so.
  if (callers.length > 0 && (!wantsCompany || prompter.chance(0.5)))
    return write(ctx, prompter.pick(callers).uid, 'call');
  if (!wantsCompany) return;
  const suitor = prompter.pick(strangers);
  // Noted whatever the player decides, so a bot that he turns down is not among the strangers next
  // time.
  player.suitors.push(suitor);
  askFriendship(step, suitor, player.uid);
}

export default feature({
  defaults: () => ({ suitors: [] }),
  on: {
    catchesUp(ctx) {
      // A pending due means the chain is still running, and a second one would double the calls.
      if (ctx.dueTime('botReachesOut')) return;
      ctx.schedule(ctx.now + new Prompter(ctx.step).pause(...WAITS.firstCall), 'botReachesOut');
    },
    deed(ctx, deed) {
      if (deed.kind === 'askedFriendship') answerSoon(ctx, 'botAccepts', deed.uid);
      if (deed.kind === 'wrotePrivately' && isAnswerable(deed.said)) answerSoon(ctx, 'botReplies', deed.uid);
      // The first words to a new friend come without a wait, in the same step, and a talker who is
      // offline at that moment sends none.
      if (deed.kind === 'madeFriend' && isTalker(deed.uid) && isOnline(ctx.step, deed.uid))
        write(ctx, deed.uid, 'befriend');
    },
  },
  due: {
    botAccepts({ step, player }, uid) {
      // The request is checked again after the wait, as it may be gone by the time the bot
      // accepts.
      if (hasAsked(step, player.uid, uid)) befriend(step, uid, player.uid);
    },
    botReplies: reply,
    botReachesOut: reachOut,
  },
});
