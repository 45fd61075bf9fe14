import { FriendType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { numberOf } from '@/runtime/rules/lookUps';
import { removeFirst } from '@/runtime/rules/records';
import type { FriendStatus, PackedFriendInfo, PackedPrivateMsg } from '@/social/friends/messages';
import type { Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { isOnline, lastSeen } from '@server/features/people/presence';

interface Contact {
  uid: number;
  type: FriendType;
  /** His messages that the owner has not read. */
  red: number;
}

/** Whom a person or a bot knows. */
interface AddressBook {
  contacts: Contact[];
  /** Those who wait for an answer to their request, the earliest first. */
  askers: number[];
  /** A uid for each exploration that a friend has supported today. Ending the friendship does not undo it. */
  helps: number[];
}

declare module '@server/core/registries' {
  interface Records {
    addressBooks: AddressBook;
    /** A log for each two who have written to each other. */
    privateTalk: PackedPrivateMsg;
  }
  interface Glimpses {
    hangarLevel: number;
  }
  interface WorldHappenings {
    contactAdded: { owner: number; uid: number };
    contactDropped: { owner: number; uid: number };
  }
}

const BOT_LEVELS_PER_HANGAR_LEVEL = 3;

/** It is stored as it is changed in place. */
export function bookOf(step: Step, uid: number): AddressBook {
  const books = step.records('addressBooks');
  return books.get(uid) ?? books.set(uid, { contacts: [], askers: [], helps: [] });
}

export const contactOf = (step: Step, owner: number, uid: number): Contact | undefined =>
  step
    .records('addressBooks')
    .get(owner)
    ?.contacts.find((contact) => contact.uid === uid);

export const areFriends = (step: Step, a: number, b: number): boolean =>
  contactOf(step, a, b)?.type === FriendType.FRIEND;

export const hasBarred = (step: Step, owner: number, other: number): boolean =>
  contactOf(step, owner, other)?.type === FriendType.BLACK;

export const talkLogOf = (a: number, b: number): string => `${Math.min(a, b)}-${Math.max(a, b)}`;

export const hangarLevelOf = (step: Step, uid: number): number =>
  isBot(uid) ? Math.ceil(cardOf(step, uid).level / BOT_LEVELS_PER_HANGAR_LEVEL) : step.glimpse('hangarLevel', uid);

/** Without a hangar he has no drones to send along. */
export function helpsLeft(step: Step, owner: number, uid: number): number {
  if (hangarLevelOf(step, uid) === 0) return 0;
  const given = bookOf(step, owner).helps.filter((helper) => helper === uid).length;
  return numberOf(step.tables, 'ExploreHelpsPerFriend') - given;
}

export const statusOf = (step: Step, uid: number): FriendStatus => ({
  basicInfo: cardOf(step, uid),
  online: isOnline(step, uid),
  lastTime: lastSeen(step, uid),
});

export const friendInfo = (
  step: Step,
  owner: number,
  { uid, type, red }: Contact,
  messages?: number,
): PackedFriendInfo => ({
  ...statusOf(step, uid),
  red,
  // Barring a flooder takes his messages out of every login, too.
  list: type === FriendType.BLACK ? [] : step.records('privateTalk').under(talkLogOf(owner, uid), messages),
  droneCanHelpCount: helpsLeft(step, owner, uid),
  exploreFacilityLevel: hangarLevelOf(step, uid),
});

export function dropContact(step: Step, owner: number, uid: number): void {
  const contact = contactOf(step, owner, uid);
  if (!contact) return;
  removeFirst(bookOf(step, owner).contacts, (each) => each === contact);
  step.pushTo([owner], RoutoType.FriendPushRemoveFriend, { friendType: contact.type, friendId: uid });
  step.emit('contactDropped', { owner, uid });
}

/** The client takes no contact whom another group still holds, so he leaves that one first. */
export function placeContact(step: Step, owner: number, uid: number, type: FriendType): Contact {
  const before = contactOf(step, owner, uid);
  if (before?.type === type) return before;
  dropContact(step, owner, uid);
  // The barred have no dialog in which their messages could be read.
  const contact = { uid, type, red: type === FriendType.BLACK ? 0 : (before?.red ?? 0) };
  bookOf(step, owner).contacts.push(contact);
  step.pushTo([owner], RoutoType.FriendPushAddFriend, {
    friendType: type,
    friendInfo: friendInfo(step, owner, contact),
  });
  step.emit('contactAdded', { owner, uid });
  return contact;
}

/** A stranger becomes a common contact. */
export const ensureContact = (step: Step, owner: number, uid: number): Contact =>
  contactOf(step, owner, uid) ?? placeContact(step, owner, uid, FriendType.COMMON);
