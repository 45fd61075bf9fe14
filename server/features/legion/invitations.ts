/*
 * Lets officers look for players and invite them, and lets the invited answer. An invitation lives
 * in two places: the legion's invitedUntil decides whether it holds, and the list in the player's
 * ties is what he sees. Both are written by invite, and both are cleared by a refusal. Bots have
 * only the first, and others learn of an invitation through the legionInvited event.
 */
import * as v from 'valibot';
import { OFFER_SPAN } from '@/legion/rules/limits';
import {
  FunctionUnlockType,
  LegionAuthType,
  LegionInviteStatus,
  LegionProcessType,
  MailTemplateId,
  ReadType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { removeFirst } from '@/runtime/rules/records';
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
import { cardOf, searchCards, type Card } from '@server/features/people/people';
import { sendLetter } from '@server/features/social/mail/letters';
import { namedLegion } from './directory';
import { openingLevel, type Legion } from './Legion';
import { LegionError } from './LegionError';
import { findLegion, requireAuthority, simpleInfo } from './legions';
import { admit, concerning, personOf, pushTies, requireMayJoin, requireRoom, type Membership } from './membership';

declare module '@server/core/registries' {
  interface WorldHappenings {
    legionInvited: Membership;
  }
}

const MOST_FOUND = 20;

/** Those who can be invited come first. */
function candidates(step: Step, typed: string): Card[] {
  const least = openingLevel(step);
  // Gives 0 or 1, so that subtracting two of them puts the barred last. Sorting comes before the
  // cut, so a barred player never takes the place of one who can be invited.
  const isBarred = ({ legionId, level }: Card) => Number(legionId !== 0 || level < least);
  return searchCards(step, typed)
    .sort((a, b) => isBarred(a) - isBarred(b))
    .slice(0, MOST_FOUND);
}

/**
 * At the very millisecond of its end an invitation no longer holds. An entry that has lapsed may
 * stay in the record, since only the time is compared.
 */
export const isInvited = ({ now }: Step, legion: Legion, uid: number): boolean => (legion.invitedUntil[uid] ?? 0) > now;

/** A person or a bot. */
export function invite(step: Step, legion: Legion, uid: number): void {
  const { legionId, level } = cardOf(step, uid);
  const person = personOf(step, uid);
  // A person must have unlocked the legion function, whereas a bot has no such record and is
  // judged by his level alone.
  const isReady = person ? person.player.functionIds[FunctionUnlockType.LEGION] : level >= openingLevel(step);
  if (legionId !== 0) refuse(LegionError.InviteeInLegion);
  if (!isReady) refuse(LegionError.InviteeTooNew);
  if (isInvited(step, legion, uid)) refuse(LegionError.AlreadyInvited);
  requireRoom(step, legion);
  // The span is in seconds and the clock in milliseconds. The same end time goes to the legion and
  // to the invited person.
  const time = (legion.invitedUntil[uid] = step.now + OFFER_SPAN * 1000);
  if (person) deliver(person, legion, time);
  step.emit('legionInvited', { legionId: legion.legionId, uid });
}

function deliver(ctx: PlayerStep, legion: Legion, time: number): void {
  const { invites } = ctx.player.legionTies;
  // A lapsed invitation from the same legion may still be listed. It makes way for the new one,
  // and the whole ties are sent because the push below only adds an entry.
  if (invites.some(concerning(legion.legionId))) {
    removeFirst(invites, concerning(legion.legionId));
    pushTies(ctx);
  }
  const legionInfo = simpleInfo(ctx.step, legion);
  const invitation = { legionInfo, time, status: LegionInviteStatus.INVITEING, readType: ReadType.NOT_READ };
  invites.push(invitation);
  ctx.push(RoutoType.LegionPushLegionInvite, invitation);
  const params = [legion.name, cardOf(ctx.step, legion.leaderUid).name];
  sendLetter(ctx.step, ctx.player.uid, MailTemplateId.LEGION_INVITE, { params });
}

function accept(ctx: PlayerStep, legion: Legion): void {
  // The legion's way of joining isn't asked about here, so an invitation also opens one that
  // otherwise takes applications. The general conditions for joining still apply.
  if (!isInvited(ctx.step, legion, ctx.player.uid)) refuse(LegionError.NoInvitation);
  requireMayJoin(ctx, legion);
  admit(ctx.step, legion, ctx.player.uid);
}

function decline({ step, player }: PlayerStep, legionId: number): void {
  // The legion may be gone by now. Then this does nothing, and the player's own entry is still
  // removed.
  delete findLegion(step, legionId)?.invitedUntil[player.uid];
  removeFirst(player.legionTies.invites, concerning(legionId));
}

/** The legion is about to end: its invitations show as lapsed. */
export function voidInvitations(step: Step, legion: Legion): void {
  for (const uid of Object.keys(legion.invitedUntil)) {
    const person = personOf(step, Number(uid));
    const invitation = person?.player.legionTies.invites.find(concerning(legion.legionId));
    // Bots have no list, and a person may no longer have the entry in his.
    if (!person || !invitation) continue;
    // Marked as read too, so that a lapsed invitation doesn't count as news.
    Object.assign(invitation, { status: LegionInviteStatus.INVALID, readType: ReadType.READ });
    pushTies(person);
  }
}

export default feature({
  routes: [
    handle(RoutoType.LegionActorSearch, v.object({ value: shortText }), (ctx, { value }) => {
      const legion = requireAuthority(ctx, LegionAuthType.INVITE);
      const found = candidates(ctx.step, value);
      return found.map((basicInfo) => ({ basicInfo, invited: isInvited(ctx.step, legion, basicInfo.uid) }));
    }),

    handle(RoutoType.LegionInviteJoin, valueBody, (ctx, { value: uid }) => {
      invite(ctx.step, requireAuthority(ctx, LegionAuthType.INVITE), uid);
      return { basicInfo: cardOf(ctx.step, uid) };
    }),

    handle(RoutoType.LegionReadInvite, noBody, ({ player }) => {
      for (const invitation of player.legionTies.invites) invitation.readType = ReadType.READ;
    }),

    handle(
      RoutoType.LegionProcessInvite,
      v.object({ legionId: integer, processType: v.enum(LegionProcessType) }),
      (ctx, answer) => {
        // Agreeing needs a legion that exists, while refusing works with the bare id, so an
        // invitation from a legion that has ended can still be cleared away.
        if (answer.processType === LegionProcessType.AGREE) accept(ctx, namedLegion(ctx.step, answer.legionId));
        else decline(ctx, answer.legionId);
        return answer;
      },
    ),
  ],
});
