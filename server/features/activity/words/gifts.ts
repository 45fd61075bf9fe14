/*
 * Lets players give words to friends and legion mates, and keeps a history of gifts for each
 * person. A gift to a person arrives at once through receiveGift, while one to a bot schedules
 * botReturnsWord, which brings the giver a word later. Apart from these, botBringsWord schedules
 * itself anew for as long as it finds the player online, and catchesUp starts it when none is
 * pending.
 */
import * as v from 'valibot';
import type { WordGivingRecord } from '@/activity/words/messages';
import { GIFTS_A_DAY } from '@/activity/words/rules/tasks';
import { WordText } from '@/activity/words/WordText';
import { FriendType, RedDotType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, handle, integer, noBody, refuse, type PlayerStep, type Step } from '@server/core';
import { legionOf, memberUids } from '@server/features/legion/legions';
import { isBot } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { isOnline, nextTurnOf } from '@server/features/people/presence';
import { SideDice } from '@server/features/people/SideDice';
import { setRedDot } from '@server/features/player/redDots';
import { bookOf } from '@server/features/social/friends/contacts';
import { tip } from '@server/features/social/notices/notices';
import {
  allWords,
  heldOf,
  isCollecting,
  receiveWord,
  requireCollecting,
  spendWords,
  tellTotals,
  wantedWords,
} from './words';
import { WordError } from './WordError';

/**
 * Holds only the uid of the other side. withSender adds the card on sending, so the history shows
 * him as he is then.
 */
interface Gift extends Omit<WordGivingRecord, 'basicInfo'> {
  /** The other player. */
  uid: number;
}

declare module '@server/core/registries' {
  interface Records {
    /** By person, what he gave and got. */
    wordGifts: Gift;
  }
  interface Dues {
    /** The bot's uid. */
    botReturnsWord: number;
    /**
     * Carries nothing, because giver and word are picked only when it falls due.
     */
    botBringsWord: undefined;
  }
  interface Deeds {
    /**
     * The uid is the receiver's; the deed belongs to the giver.
     */
    gaveWord: { uid: number; itemId: number };
  }
}

const GIFTS_KEPT = 50;
/** Seconds. */
const WAITS = { answer: [5, 15], first: [600, 1200], next: [3600, 10_800] } as const;

/** Friends and legion mates. */
function acquaintances({ step, player }: PlayerStep): number[] {
  const friends = bookOf(step, player.uid).contacts.filter(({ type }) => type === FriendType.FRIEND);
  const legion = legionOf(step, player.uid);
  // Without himself, so that a gift to oneself is refused as one to a stranger. Somebody who is
  // both friend and mate stands in the result twice.
  const mates = legion ? memberUids(legion).filter((uid) => uid !== player.uid) : [];
  return [...friends.map(({ uid }) => uid), ...mates];
}

const withSender = (step: Step, { uid, ...gift }: Gift): WordGivingRecord => ({
  ...gift,
  basicInfo: cardOf(step, uid),
});

function note({ step, player, now }: PlayerStep, gift: Pick<Gift, 'uid' | 'itemId' | 'ifReceiver'>): void {
  // What he gave counts as read from the start, so only received words can raise the red dot.
  const record = { ...gift, time: now, ifRead: !gift.ifReceiver };
  step.records('wordGifts').append(player.uid, record, GIFTS_KEPT);
  step.pushTo([player.uid], RoutoType.CollectWordPushGivingItemHistory, withSender(step, record));
}

function receiveGift(ctx: PlayerStep, uid: number, itemId: number): void {
  receiveWord(ctx, itemId);
  tip(ctx.step, [ctx.player.uid], WordText.Brought);
  note(ctx, { uid, itemId, ifReceiver: true });
  // Counted after note, so the new gift is included: with two unread before, the dot shows 3.
  const unread = ctx.step
    .records('wordGifts')
    .under(ctx.player.uid)
    .filter(({ ifRead }) => !ifRead);
  setRedDot(ctx, RedDotType.WORD_COLLECT_ITEM_GIVING_HISTORY, unread.length);
}

function give(ctx: PlayerStep, uid: number, itemId: number): void {
  const { step, player, now } = ctx;
  const { words } = player;
  requireCollecting(ctx);
  if (!acquaintances(ctx).includes(uid)) refuse(WordError.Stranger);
  if (heldOf(ctx, itemId) === 0) refuse(WordError.NotHeld);
  if (words.today.given >= GIFTS_A_DAY) refuse(WordError.EnoughGiven);
  // Words are spent only after all the checks above, so a gift refused by them costs nothing and
  // does not count towards the day.
  spendWords(ctx, [itemId]);
  words.given++;
  words.today.given++;
  tellTotals(ctx);
  note(ctx, { uid, itemId, ifReceiver: false });
  if (isBot(uid)) {
    // A bot who is away answers 5 to 15 seconds after his next turn, not after the gift.
    const from = isOnline(step, uid) ? now : nextTurnOf(step, uid);
    ctx.schedule(from + new SideDice(step, 'words').pause(...WAITS.answer), 'botReturnsWord', uid);
  } else receiveGift(step.player(uid), player.uid, itemId);
  ctx.emit('deed', { kind: 'gaveWord', uid, itemId });
}

/** The day's tasks may be done by now. Then it is any word. */
function giveBack(ctx: PlayerStep, uid: number): void {
  const wanted = wantedWords(ctx);
  receiveGift(ctx, uid, new SideDice(ctx.step, 'words').pick(wanted.length > 0 ? wanted : allWords(ctx)));
}

export default feature({
  routes: [
    handle(
      RoutoType.CollectWordGivingItem,
      // Words go one by one.
      v.object({ receiver: integer, itemId: integer, num: v.literal(1) }),
      (ctx, { receiver, itemId }) => give(ctx, receiver, itemId),
    ),
    handle(RoutoType.CollectWordGetItemGivingHistory, noBody, (ctx) => {
      const gifts = ctx.step.records('wordGifts').under(ctx.player.uid).reverse();
      // withSender copies each gift before the loop below marks it read. This answer therefore
      // still shows new ones as unread, and the next one shows them as read.
      const history = gifts.map((gift) => withSender(ctx.step, gift));
      for (const gift of gifts) gift.ifRead = true;
      setRedDot(ctx, RedDotType.WORD_COLLECT_ITEM_GIVING_HISTORY, 0);
      return history;
    }),
  ],
  on: {
    catchesUp(ctx) {
      // One pending visit is enough. Without this check, every catching up would start another
      // chain beside it.
      if (ctx.dueTime('botBringsWord')) return;
      ctx.schedule(ctx.now + new SideDice(ctx.step, 'words').pause(...WAITS.first), 'botBringsWord');
    },
  },
  due: {
    botReturnsWord: (ctx, uid) => giveBack(ctx, uid),
    botBringsWord(ctx) {
      const { step, player } = ctx;
      // Ends the chain for a player who is away, as nothing new is scheduled. catchesUp begins it
      // again.
      if (!isOnline(step, player.uid)) return;
      const dice = new SideDice(step, 'words');
      // Scheduled before the conditions below, so that a visit without a giver or a wanted word
      // does not end the chain.
      ctx.schedule(step.horizon + dice.pause(...WAITS.next), 'botBringsWord');
      const [givers, wanted] = [acquaintances(ctx).filter(isBot), wantedWords(ctx)];
      if (isCollecting(ctx) && givers.length > 0 && wanted.length > 0) {
        receiveGift(ctx, dice.pick(givers), dice.pick(wanted));
      }
    },
  },
});
