/*
 * Holds one titled group of contacts and turns server records into rows of the list. Records come
 * in through `replace` or `add`, which unpack the messages and restore the order; the counts are
 * worked out from `contacts` at every read, so no total has to be kept in step. Code that changes
 * `online` on a contact directly must call `sort` afterwards.
 */
import { FriendListTmepType } from '@/runtime/config/ClientEnum';
import type { FriendType } from '@/runtime/config/CommonEnum';
import { sumOf } from '@/runtime/rules/lists';
import { removeFirst } from '@/runtime/rules/records';
import { unpack } from '@/social/chat/unpack';
import type { FriendInfo, SentFriend } from './messages';

export interface Contact {
  readonly Type: FriendListTmepType.Friend;
  readonly FriendType: FriendType;
  readonly ServerData: FriendInfo;
  IsSelected: boolean;
}

/** A row of the contact list. */
export type LiaisonData = ContactGroup | Contact;

export const uidOf = ({ ServerData }: Contact): number => ServerData.basicInfo.uid;

const BLANK = { red: 0, droneCanHelpCount: 1, exploreFacilityLevel: 0 };

/** The friends, the common contacts or the barred. It is its own title row. */
export class ContactGroup {
  readonly Type = FriendListTmepType.Title;
  IsOpen = false;
  /** Those who are online come first. */
  contacts: Contact[] = [];

  constructor(readonly FriendType: FriendType) {}

  get OnlineNum(): number {
    return this.contacts.filter(({ ServerData }) => ServerData.online).length;
  }

  get TotalNum(): number {
    return this.contacts.length;
  }

  get RedPointNum(): number {
    return sumOf(this.contacts, ({ ServerData }) => ServerData.red);
  }

  find(uid: number): Contact | undefined {
    return this.contacts.find((contact) => uidOf(contact) === uid);
  }

  add(...records: SentFriend[]): void {
    for (const record of records) {
      // Later spreads win, so BLANK supplies only the keys that the record lacks: without `red`
      // the contact starts with 0 unread.
      const ServerData = { ...BLANK, ...record, list: unpack(record.list ?? []) };
      const { FriendType } = this;
      this.contacts.push({ Type: FriendListTmepType.Friend, FriendType, ServerData, IsSelected: false });
    }
    this.sort();
  }

  replace(records: SentFriend[] = []): void {
    this.contacts = [];
    this.add(...records);
  }

  remove(uid: number): void {
    removeFirst(this.contacts, (contact) => uidOf(contact) === uid);
  }

  sort(): void {
    // As numbers, true is 1 and false is 0, so `b - a` puts the online first; equals keep their
    // order, since the sort is stable.
    this.contacts.sort((a, b) => Number(b.ServerData.online) - Number(a.ServerData.online));
  }
}
