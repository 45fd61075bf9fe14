import * as v from 'valibot';
import { MailListType, OriginType, RewardType, type MailType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { MailInfo, MailPlace, MailSelection } from '@/social/mail/messages';
import { hasAttachments, isDealtWith, listOfType, MAILS_AT_MOST, MAILS_PER_LIST } from '@/social/mail/rules/mails';
import { feature, handle, integer, refuse, type PlayerStep, type Step } from '@server/core';
import { placePiece } from '@server/features/goods/equipment';
import { receive } from '@server/features/goods/rewards';
import { isBot } from '@server/features/people/bots';
import { MailError } from './MailError';

declare module '@server/core/registries' {
  interface Records {
    /** By "uid/list/mailId". */
    mails: MailInfo;
  }
}

type Contents = { mailType: MailType } & Partial<Omit<MailInfo, 'mailId' | 'time' | 'read' | 'reward'>>;

const { NORMAL, BATTLE, SYSTEM, COLLECT } = MailListType;

/** A box keeps all letters with goods. No more of their numbers fit into a request. */
const MOST_IDS = 4000;

const selectionBody = v.object({
  mailListType: v.enum(MailListType),
  mailIds: v.pipe(v.array(integer), v.maxLength(MOST_IDS)),
});

const keyOf = (uid: number, list: MailListType, mailId: number) => `${uid}/${list}/${mailId}`;

/** The oldest first. */
export const mailsIn = (step: Step, uid: number, list: MailListType): MailInfo[] =>
  step.records('mails').under(`${uid}/${list}`);

export const findMail = (step: Step, uid: number, { mailListType, mailId }: MailPlace): MailInfo | undefined =>
  step.records('mails').get(keyOf(uid, mailListType, mailId));

/** Bots have no mailbox. */
export function deliver(step: Step, uid: number, contents: Contents): void {
  if (isBot(uid)) return;
  const blank = { read: false, reward: false, rewards: [], equipInfos: [], title: '', text: '', ifLegionNotice: false };
  const mail: MailInfo = { ...blank, ...contents, mailId: step.nextId('mails'), time: step.now };
  mail.reward = !hasAttachments(mail);
  file(step, uid, listOfType(mail.mailType), mail);
  step.pushTo([uid], RoutoType.PushAddMail, mail);
}

const isAtLimit = (step: Step, uid: number, list: MailListType) =>
  step.records('mails').keys(`${uid}/${list}/`).length >= MAILS_PER_LIST;

/** Nothing that is dealt with is left to make room. */
export const isFull = (step: Step, uid: number, list: MailListType): boolean =>
  isAtLimit(step, uid, list) && mailsIn(step, uid, list).filter((mail) => !isDealtWith(mail)).length >= MAILS_PER_LIST;

/** Those that make room for one more; never one that holds goods. */
function surplusOf(mails: readonly MailInfo[]): MailInfo[] {
  const dealtWith = mails.filter(isDealtWith).slice(0, mails.length + 1 - MAILS_PER_LIST);
  const overflow = Math.max(0, mails.length + 1 - dealtWith.length - MAILS_AT_MOST);
  return [...dealtWith, ...mails.filter(({ read, reward }) => reward && !read).slice(0, overflow)];
}

function file(step: Step, uid: number, list: MailListType, mail: MailInfo): void {
  const dropped = isAtLimit(step, uid, list) ? surplusOf(mailsIn(step, uid, list)) : [];
  if (dropped.length > 0) step.pushTo([uid], RoutoType.PushDeleteMail, drop(step, uid, list, dropped));
  step.records('mails').set(keyOf(uid, list, mail.mailId), mail);
}

function drop(step: Step, uid: number, mailListType: MailListType, mails: readonly MailInfo[]): MailSelection {
  const mailIds = mails.map(({ mailId }) => mailId);
  for (const mailId of mailIds) step.records('mails').delete(keyOf(uid, mailListType, mailId));
  return { mailListType, mailIds };
}

/** A request about some mails of a list. Its answer names those that were there. */
const forMails =
  (work: (ctx: PlayerStep, mails: MailInfo[], list: MailListType) => void) =>
  (ctx: PlayerStep, { mailListType, mailIds }: MailSelection): MailSelection => {
    const named = new Set(mailIds);
    const mails = mailsIn(ctx.step, ctx.player.uid, mailListType).filter(({ mailId }) => named.has(mailId));
    work(ctx, mails, mailListType);
    return { mailListType, mailIds: mails.map(({ mailId }) => mailId) };
  };

function markRead(_ctx: PlayerStep, mails: readonly MailInfo[]): void {
  for (const mail of mails) mail.read = true;
}

function take(ctx: PlayerStep, mails: readonly MailInfo[]): void {
  const full = mails.filter(({ reward }) => !reward);
  for (const mail of mails) mail.read = mail.reward = true;
  const goods = receive(
    ctx,
    full.flatMap(({ rewards }) => rewards),
  );
  const pieces = full.flatMap(({ equipInfos }) => equipInfos);
  for (const piece of pieces) placePiece(ctx, structuredClone(piece));
  const gear = pieces.map(({ equipId }) => ({ type: RewardType.EQUIP, id: equipId, num: 1 }));
  if (gear.length > 0) ctx.emit('deed', { kind: 'got', goods: gear });
  const rewardInfos = [...goods, ...gear];
  if (rewardInfos.length > 0)
    ctx.push(RoutoType.PushRewards, { rewardInfos, popup: true, originType: OriginType.NORMAL });
}

function discard({ step, player }: PlayerStep, mails: readonly MailInfo[], list: MailListType): void {
  if (mails.some(({ reward }) => !reward)) refuse(MailError.GoodsLeft);
  drop(step, player.uid, list, mails);
}

function collect({ step, player }: PlayerStep, place: MailPlace): MailPlace {
  const mail = findMail(step, player.uid, place) ?? refuse(MailError.Gone);
  if (isAtLimit(step, player.uid, COLLECT)) refuse(MailError.CollectionFull, MAILS_PER_LIST);
  drop(step, player.uid, place.mailListType, [mail]);
  file(step, player.uid, COLLECT, mail);
  return place;
}

function mailListOf({ step, player }: PlayerStep) {
  const byId = (list: MailListType) =>
    Object.fromEntries(mailsIn(step, player.uid, list).map((mail) => [mail.mailId, mail]));
  return { [NORMAL]: byId(NORMAL), [BATTLE]: byId(BATTLE), [SYSTEM]: byId(SYSTEM), [COLLECT]: byId(COLLECT) };
}

export default feature({
  loginData: (ctx) => ({ mailList: mailListOf(ctx) }),
  videos: (step) =>
    step
      .records('mails')
      .all()
      .flatMap(({ report }) => report?.videoId ?? []),
  routes: [
    handle(RoutoType.SetMailRead, selectionBody, forMails(markRead)),
    handle(RoutoType.TakeMailsReward, selectionBody, forMails(take)),
    handle(RoutoType.DeleteMails, selectionBody, forMails(discard)),
    handle(RoutoType.CollectionMail, v.object({ mailListType: v.enum(MailListType), mailId: integer }), collect),
  ],
});
