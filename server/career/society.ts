import type { PlayerStep } from '@server/core';
import { packText } from '@server/features/social/chat/bodies';
import { contactOf } from '@server/features/social/friends/contacts';
import { askFriendship, befriend, hasAsked, writePrivately } from '@server/features/social/friends/friends';
import { writeTo } from '@server/features/social/mail/answers';
import { Prompter, TALKERS } from '@server/features/social/talkers/talkers';

const FRIENDS = 8;
const WRITERS = 4;
const ASKERS = 4;
const LETTERS = ['今晚组队吗', '赤沙暗礁的虫群', '军团缺人手', '谢谢你的无人机', '竞技场再战'];

/** Friends, of whom some have written, and others who would like to be. */
export function findCompany({ step, player }: PlayerStep): void {
  const { uid } = player;
  const prompter = new Prompter(step);
  const strangers = TALKERS.filter((talker) => !contactOf(step, uid, talker) && !hasAsked(step, talker, uid));
  for (const friend of strangers.slice(0, FRIENDS)) befriend(step, uid, friend);
  for (const friend of strangers.slice(0, WRITERS))
    writePrivately(step, friend, uid, packText(prompter.line(friend, 'call', player.name)));
  for (const stranger of strangers.slice(FRIENDS, FRIENDS + ASKERS)) askFriendship(step, stranger, uid);
}

/** They answer letters that the player wrote long ago. */
export function getLetters(ctx: PlayerStep): void {
  for (const [index, title] of LETTERS.entries()) writeTo(ctx, TALKERS[index] ?? 0, `回复：${title}`);
}
