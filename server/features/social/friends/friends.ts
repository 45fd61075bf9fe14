/*
 * Serves the player's requests about friends, common contacts, the barred and private messages.
 * Most routes that change something check first, through the require functions or a refusal of
 * their own, and then change the address books with the help of contacts.ts, which also pushes the
 * change to the owner. A friendship is two entries, one in each book, so what concerns both runs
 * over bothWays. askFriendship, befriend and writePrivately look at no bars themselves; a caller
 * has to settle that before.
 */
import * as v from 'valibot';
import { ChatMsgType, FriendType, RedDotType, SearchType } from '@/runtime/config/CommonEnum';
import { MAX_MESSAGE_BYTES } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo, sumOf } from '@/runtime/rules/lists';
import { removeFirst } from '@/runtime/rules/records';
import type { Packed } from '@/social/chat/messages';
import { MESSAGES_KEPT } from '@/social/chat/rules/talk';
import {
  feature,
  handle,
  integer,
  noBody,
  refuse,
  shortText,
  valueBody,
  type PlayerStep,
  type Step,
} from '@server/core';
import { isBot } from '@server/features/people/bots';
import { cardOf, searchCards } from '@server/features/people/people';
import { setRedDot } from '@server/features/player/redDots';
import { packTalk } from '@server/features/social/chat/bodies';
import {
  areFriends,
  bookOf,
  contactOf,
  dropContact,
  ensureContact,
  friendInfo,
  hasBarred,
  placeContact,
  talkLogOf,
} from './contacts';
import { FriendError } from './FriendError';

/**
 * askedFriendship and wrotePrivately come from the routes, not from askFriendship and
 * writePrivately, so calling those two directly reports neither. madeFriend comes from befriend,
 * once for each of the two who is no bot.
 */
declare module '@server/core/registries' {
  interface Deeds {
    askedFriendship: { uid: number };
    madeFriend: { uid: number };
    wrotePrivately: { uid: number; said: Packed };
  }
}

const { FRIEND, COMMON, BLACK } = FriendType;

const MOST_FOUND = 20;
/** In all talks together, when a player asks for his contacts. */
const MOST_MESSAGES = 3000;
/** Each may take three bytes. */
const MOST_LETTERS = MAX_MESSAGE_BYTES / 3;

/**
 * Looks the book up without creating one, unlike bookOf. Somebody without a book has no askers.
 */
export const hasAsked = (step: Step, asker: number, uid: number): boolean =>
  step.records('addressBooks').get(uid)?.askers.includes(asker) ?? false;

export const areOnTerms = (step: Step, a: number, b: number): boolean =>
  !hasBarred(step, a, b) && !hasBarred(step, b, a);

/**
 * Has to follow every change of the askers, as the dot holds a copy of their number. Bots get no
 * dot.
 */
function countRequests(step: Step, uid: number): void {
  if (!isBot(uid)) setRedDot(step.player(uid), RedDotType.ASK_FRIEND, bookOf(step, uid).askers.length);
}

/**
 * Does nothing without such a request, so callers may try both directions blindly.
 */
function dropRequest(step: Step, asker: number, uid: number): void {
  if (!hasAsked(step, asker, uid)) return;
  removeFirst(bookOf(step, uid).askers, (each) => each === asker);
  countRequests(step, uid);
}

/** Two who have asked each other are friends at once. */
export function askFriendship(step: Step, asker: number, uid: number): void {
  if (hasAsked(step, uid, asker)) return befriend(step, asker, uid);
  // Adds without looking for a duplicate. The route refuses a second request before it gets here.
  bookOf(step, uid).askers.push(asker);
  countRequests(step, uid);
}

export function befriend(step: Step, a: number, b: number): void {
  for (const [owner, uid] of bothWays(a, b)) {
    // Requests in both directions go, whoever asked. One left behind could still be agreed to
    // later.
    dropRequest(step, uid, owner);
    placeContact(step, owner, uid, FRIEND);
    if (!isBot(owner)) step.player(owner).emit('deed', { kind: 'madeFriend', uid });
  }
}

/** Whoever of the two does not hold the other yet gets him as a common contact first. */
export function writePrivately(step: Step, fromUid: number, toUid: number, said: Packed): void {
  const msgInfo = { fromUid, toUid, time: step.now, ...said };
  for (const [owner, uid] of bothWays(fromUid, toUid)) {
    // Comes before the count: a new contact is pushed with nothing unread, and the message then
    // follows in its own push.
    const contact = ensureContact(step, owner, uid);
    if (owner === toUid) contact.red++;
    step.pushTo([owner], RoutoType.FriendPushAddMessage, { type: contact.type, msgInfo });
  }
  // Stored after the loop, because the push for a new contact includes the log. Stored earlier, a
  // first message would reach the client twice.
  step.records('privateTalk').append(talkLogOf(fromUid, toUid), msgInfo, MESSAGES_KEPT);
}

const bothWays = (a: number, b: number) =>
  [
    [a, b],
    [b, a],
  ] as const;

/** Refuses the player himself, and a uid that nobody has. */
function requireOther({ step, player }: PlayerStep, uid: number): void {
  // The card is looked up first, and that is where an unknown uid fails: the test names 7 and gets
  // NotFound.
  if (cardOf(step, uid).uid === player.uid) refuse(FriendError.Oneself);
}

/**
 * The player's own bar is told first, so if both have barred each other he gets BarredByPlayer.
 */
function requireTerms(ctx: PlayerStep, uid: number): void {
  requireOther(ctx, uid);
  if (hasBarred(ctx.step, ctx.player.uid, uid)) refuse(FriendError.BarredByPlayer);
  if (hasBarred(ctx.step, uid, ctx.player.uid)) refuse(FriendError.BarredByHim);
}

function requireRequest({ step, player }: PlayerStep, asker: number): void {
  if (!hasAsked(step, asker, player.uid)) refuse(FriendError.NoSuchRequest);
}

/** How many messages of each talk have room in one answer. What short talks leave free goes to the long ones. */
function roomForEach({ step, player }: PlayerStep): number {
  // The barred are left out because friendInfo sends none of their messages. The slash ends the
  // prefix, or the talk 1-2 would also count the messages of 1-23.
  const lengths = bookOf(step, player.uid)
    .contacts.filter(({ type }) => type !== BLACK)
    .map(({ uid }) => step.records('privateTalk').keys(`${talkLogOf(player.uid, uid)}/`).length);
  const haveRoom = (messages: number) => sumOf(lengths, (length) => Math.min(length, messages)) <= MOST_MESSAGES;
  // The sum never falls as the number grows, so the last that fits is the largest. Forty talks of
  // 100 and one of 10 give 74. Without contacts it is MESSAGES_KEPT, and 0 if even one message
  // each is too much.
  return oneTo(MESSAGES_KEPT).findLast(haveRoom) ?? 0;
}

/** All contacts, and of their talks as many of the latest messages as fit into one answer. */
function contactLists(ctx: PlayerStep) {
  const { step, player } = ctx;
  const { contacts } = bookOf(step, player.uid);
  const listsWith = (messages: number) => {
    const listOf = (group: FriendType) =>
      contacts.filter(({ type }) => type === group).map((contact) => friendInfo(step, player.uid, contact, messages));
    return { friendList: listOf(FRIEND), commonList: listOf(COMMON), blackList: listOf(BLACK) };
  };
  let messages = roomForEach(ctx);
  let lists = listsWith(messages);
  // The number of messages says nothing of their size, so the finished text is measured as well.
  // Halving from 25 tries 12, 6, 3, 1 and 0, which keeps the rebuilding short. At 0 the lists go
  // out whatever their length.
  while (messages > 0 && JSON.stringify(lists).length > MOST_LETTERS) {
    messages = Math.floor(messages / 2);
    lists = listsWith(messages);
  }
  return lists;
}

type ContactRoute =
  | typeof RoutoType.FriendAddFriend
  | typeof RoutoType.FriendAgree
  | typeof RoutoType.FriendRefuse
  | typeof RoutoType.FriendRemoveFriend
  | typeof RoutoType.FriendAddBlack
  | typeof RoutoType.FriendRemoveBlack
  | typeof RoutoType.FriendAddCommon
  | typeof RoutoType.FriendReadMsg;

/** A request that names somebody, and is answered with his uid. */
const about = (route: ContactRoute, run: (ctx: PlayerStep, uid: number) => void) =>
  handle(route, valueBody, (ctx, { value }) => {
    run(ctx, value);
    return { value };
  });

export default feature({
  routes: [
    handle(RoutoType.FriendGetFriendInfo, noBody, contactLists),
    handle(RoutoType.FriendSearchFriend, v.object({ value: shortText }), ({ step, player }, { value }) => ({
      list: searchCards(step, value)
        .filter(({ uid }) => uid !== player.uid)
        .slice(0, MOST_FOUND)
        .map((basicInfo) => ({
          basicInfo,
          status: hasAsked(step, player.uid, basicInfo.uid) ? SearchType.APPLIED : SearchType.COMMON,
        })),
    })),
    about(RoutoType.FriendAddFriend, (ctx, uid) => {
      const { step, player } = ctx;
      requireTerms(ctx, uid);
      if (areFriends(step, player.uid, uid)) refuse(FriendError.AlreadyFriends);
      if (hasAsked(step, player.uid, uid)) refuse(FriendError.AlreadyAsked);
      // If the other has asked already, this makes them friends at once instead of leaving a
      // request.
      askFriendship(step, player.uid, uid);
      ctx.emit('deed', { kind: 'askedFriendship', uid });
    }),
    handle(RoutoType.FriendGetAskList, noBody, ({ step, player }) => ({
      list: bookOf(step, player.uid).askers.map((uid) => ({ basicInfo: cardOf(step, uid) })),
    })),
    about(RoutoType.FriendAgree, (ctx, asker) => {
      requireRequest(ctx, asker);
      befriend(ctx.step, ctx.player.uid, asker);
    }),
    about(RoutoType.FriendRefuse, (ctx, asker) => {
      requireRequest(ctx, asker);
      dropRequest(ctx.step, asker, ctx.player.uid);
    }),
    handle(RoutoType.FriendAgreeAll, noBody, ({ step, player }) => {
      // Runs over a copy, as befriend takes each asker out of the list. On the list itself,
      // removing the first of three would make the loop skip the second.
      for (const asker of [...bookOf(step, player.uid).askers]) befriend(step, player.uid, asker);
    }),
    handle(RoutoType.FriendRefuseAll, noBody, ({ step, player }) => {
      bookOf(step, player.uid).askers = [];
      countRequests(step, player.uid);
    }),
    about(RoutoType.FriendRemoveFriend, ({ step, player }, uid) => {
      if (!areFriends(step, player.uid, uid)) refuse(FriendError.NoFriend);
      for (const [owner, other] of bothWays(player.uid, uid)) dropContact(step, owner, other);
    }),
    about(RoutoType.FriendAddBlack, (ctx, uid) => {
      const { step, player } = ctx;
      // Bars are not checked here, so a player can also bar somebody who has barred him.
      requireOther(ctx, uid);
      // The other loses the player only if he held him as a friend. A common contact or a bar in
      // his book stays.
      if (areFriends(step, uid, player.uid)) dropContact(step, uid, player.uid);
      for (const [asker, asked] of bothWays(player.uid, uid)) dropRequest(step, asker, asked);
      placeContact(step, player.uid, uid, BLACK);
    }),
    about(RoutoType.FriendRemoveBlack, ({ step, player }, uid) => {
      if (!hasBarred(step, player.uid, uid)) refuse(FriendError.NotBarred);
      dropContact(step, player.uid, uid);
    }),
    about(RoutoType.FriendAddCommon, (ctx, uid) => {
      requireTerms(ctx, uid);
      // An existing contact is kept as it is, so a friend does not sink to a common contact.
      ensureContact(ctx.step, ctx.player.uid, uid);
    }),
    handle(
      RoutoType.FriendChat,
      v.object({ toUid: integer, msgType: v.enum(ChatMsgType), content: shortText }),
      (ctx, { toUid, msgType, content }) => {
        requireTerms(ctx, toUid);
        const said = packTalk(ctx, msgType, content);
        writePrivately(ctx.step, ctx.player.uid, toUid, said);
        ctx.emit('deed', { kind: 'wrotePrivately', uid: toUid, said });
      },
    ),
    about(RoutoType.FriendReadMsg, ({ step, player }, uid) => {
      // Somebody who is no contact has nothing unread, so this is no error.
      const contact = contactOf(step, player.uid, uid);
      if (contact) contact.red = 0;
    }),
  ],
});
