import * as v from 'valibot';
import { LegionAuthType, MailListType, MailType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { numberOf } from '@/runtime/rules/lookUps';
import type { WrittenMail } from '@/social/mail/messages';
import { feature, handle, refuse, shortList, shortText, type PlayerStep } from '@server/core';
import { peopleIn, requireAuthority } from '@server/features/legion/legions';
import { cardNamed, cardOf } from '@server/features/people/people';
import { hasBarred } from '@server/features/social/friends/contacts';
import { maskWords } from '@server/features/social/words';
import { awaitAnswer } from './answers';
import { deliver, isFull } from './mailbox';
import { MailError } from './MailError';

declare module '@server/core/registries' {
  interface Deeds {
    sentMail: { receivers: number };
  }
}

const mailBody = v.object({
  receiverNames: shortList(shortText),
  title: shortText,
  text: shortText,
  legionNotice: v.boolean(),
});

function wordsOf({ tables }: PlayerStep, typed: string, limit: 'MailTitleMaxLen' | 'MailTextMaxLen'): string {
  if (typed.trim() === '') refuse(MailError.Unwritten);
  if ([...typed].length > numberOf(tables, limit)) refuse(MailError.TooLong);
  return maskWords(typed.trim());
}

function receiverNamed({ step, player }: PlayerStep, name: string): number {
  const { uid } = cardNamed(step, name) ?? refuse(MailError.UnknownReceiver, name);
  if (uid === player.uid) refuse(MailError.ToOneself);
  if (hasBarred(step, uid, player.uid)) refuse(MailError.Barred, name);
  if (isFull(step, uid, MailListType.NORMAL)) refuse(MailError.Full, name);
  return uid;
}

/** A notice reaches its writer too: the client keeps no sent mail. */
function receiversOf(ctx: PlayerStep, { receiverNames, legionNotice }: WrittenMail): Set<number> {
  if (legionNotice) return new Set(peopleIn(requireAuthority(ctx, LegionAuthType.EMAIL)));
  if (receiverNames.length === 0) refuse(MailError.Unwritten);
  return new Set(receiverNames.map((name) => receiverNamed(ctx, name)));
}

/** All receivers get it, or none. */
function sendMail(ctx: PlayerStep, mail: WrittenMail): void {
  const receivers = receiversOf(ctx, mail);
  const letter = {
    mailType: MailType.NORMAL,
    title: wordsOf(ctx, mail.title.replace(/\s+/g, ' '), 'MailTitleMaxLen'),
    text: wordsOf(ctx, mail.text, 'MailTextMaxLen'),
    ifLegionNotice: mail.legionNotice,
    basicInfo: cardOf(ctx.step, ctx.player.uid),
  };
  for (const uid of receivers) {
    deliver(ctx.step, uid, letter);
    awaitAnswer(ctx, uid, letter.title);
  }
  ctx.emit('deed', { kind: 'sentMail', receivers: receivers.size });
}

export default feature({ routes: [handle(RoutoType.SendMail, mailBody, sendMail)] });
