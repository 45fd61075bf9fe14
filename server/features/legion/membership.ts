/*
 * Puts people and bots on the rolls of legions and takes them off, and keeps each player's ties:
 * his applications, his invitations and the time from which he may join again. The require
 * functions refuse before anything changes. admit checks for room and then calls enrol, which ends
 * all applications, seats the newcomer and emits legionJoined. release is the way out and emits
 * legionLeft. Neither enrol nor release checks whether the step is allowed, so their callers must.
 */
import type { ActorLegionInfo } from '@/legion/messages';
import { MERITS } from '@/legion/rules/limits';
import { NO_LEGION } from '@/player/rules/wholeness';
import {
  ChatChannelType,
  FunctionUnlockType,
  LegionPositionType,
  LegionTrackType,
  MailTemplateId,
  ResourceId,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { removeFirst } from '@/runtime/rules/records';
import { feature, refuse, type PlayerStep, type Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { cardOf, changeCard } from '@server/features/people/people';
import { requireFunction } from '@server/features/player/functions';
import { sendLetter } from '@server/features/social/mail/letters';
import { seat, type Legion } from './Legion';
import { LegionError } from './LegionError';
import { addLegionExp, addTrack, allLegions, levelRowOf, memberUids, pushMember, pushToLegion } from './legions';

export interface Membership {
  legionId: number;
  uid: number;
}

declare module '@server/core/registries' {
  interface Player {
    legionTies: Pick<ActorLegionInfo, 'allowJoinLegionTime' | 'applys' | 'invites'>;
  }
  interface WorldHappenings {
    /** Both of a person or a bot, after the roll and his card have changed. */
    legionJoined: Membership;
    legionLeft: Membership;
  }
  interface Deeds {
    /**
     * Only a person does this deed. For a bot there is legionJoined alone.
     */
    joinedLegion: { legionId: number };
  }
}

/**
 * The legionId is read from the player's card, so a change of legion must reach the card before
 * this is built.
 */
export const actorLegionInfo = ({ player }: PlayerStep): ActorLegionInfo => ({
  legionId: player.basicInfo.legionId,
  legionWarId: player.battleIdInfo.legionWarId,
  contribution: player.resources[ResourceId.ACTOR_CONTRIBUTION].cur,
  ...player.legionTies,
});

/** A member's client answers it by asking for his legion's record. */
export const pushTies = (ctx: PlayerStep): void => ctx.push(RoutoType.LegionPushActorLegion, actorLegionInfo(ctx));

/** Finds the application to a legion, or its invitation. */
export const concerning = (legionId: number) => (entry: { legionInfo: { legionId: number } }) =>
  entry.legionInfo.legionId === legionId;

/** None for a bot. */
export const personOf = (step: Step, uid: number): PlayerStep | undefined =>
  isBot(uid) ? undefined : step.player(uid);

/** Why the legion takes nobody now, if it doesn't. */
export function whyClosed(step: Step, legion: Legion): LegionError | undefined {
  // A dissolveEndTime of 0 means that the legion isn't dissolving. If it is, that reason is given
  // even when the legion is full too.
  if (legion.dissolveEndTime > 0) return LegionError.Dissolving;
  // With 30 places, 29 members leave it open and 30 make it full. Bots take places like anybody
  // else.
  return memberUids(legion).length < levelRowOf(step, legion).memberNum ? undefined : LegionError.Full;
}

export function requireRoom(step: Step, legion: Legion): void {
  const reason = whyClosed(step, legion);
  // Tests for truth, so every reason that whyClosed gives must have a code other than 0.
  if (reason) refuse(reason);
}

export function requireUnbound(ctx: PlayerStep): void {
  requireFunction(ctx, FunctionUnlockType.LEGION);
  // A legionId of 0 on the card stands for no legion.
  if (ctx.player.basicInfo.legionId !== 0) refuse(LegionError.AlreadyInLegion);
}

/**
 * What hinders the player himself is told before what hinders the legion.
 */
export function requireMayJoin(ctx: PlayerStep, legion: Legion): void {
  requireUnbound(ctx);
  // Joining is allowed from the very moment that allowJoinLegionTime names.
  if (ctx.now < ctx.player.legionTies.allowJoinLegionTime) refuse(LegionError.MustWait);
  requireRoom(ctx.step, legion);
}

/** Takes him off the legion's list of applicants, if he is on it. */
export function strikeApplicant(step: Step, legion: Legion, uid: number): void {
  // Without this, enrol would cancel and push for each legion to which he never applied.
  if (!legion.applicantUids.includes(uid)) return;
  removeFirst(legion.applicantUids, (other) => other === uid);
  // Ends the timer of this one application, which is told from others by legion and uid together.
  step.cancel('applicationLapses', { legionId: legion.legionId, uid });
  pushToLegion(step, legion, RoutoType.LegionPushApplyRemove, { value: uid });
}

/** Puts somebody without a legion on the roll. All his applications and invitations end. */
export function enrol(step: Step, legion: Legion, uid: number, position: LegionPositionType): void {
  const { legionId } = legion;
  // Runs over every legion, the joined one included, so that none still lists him as an applicant
  // or as invited.
  for (const other of allLegions(step)) {
    strikeApplicant(step, other, uid);
    delete other.invitedUntil[uid];
  }
  seat(step, legion, uid, position);
  pushMember(step, legion, uid);
  const person = personOf(step, uid);
  // A bot has no player record, so for him only the roll, the push to the legion and legionJoined
  // matter.
  if (person) {
    // Only the two lists are emptied. allowJoinLegionTime stays as it was.
    Object.assign(person.player.legionTies, { applys: [], invites: [] });
    person.push(RoutoType.LegionPushJoinLegion, { value: legionId });
    pushTies(person);
  }
  step.emit('legionJoined', { legionId, uid });
  person?.emit('deed', { kind: 'joinedLegion', legionId });
}

/**
 * Looks only at the legion's side. Whether the player may join is for requireMayJoin to say.
 */
export function admit(step: Step, legion: Legion, uid: number): void {
  requireRoom(step, legion);
  enrol(step, legion, uid, LegionPositionType.MEMBER);
  addTrack(step, legion, LegionTrackType.MEMBER_JOIN, [cardOf(step, uid).name]);
  sendLetter(step, uid, MailTemplateId.LEGION_JOIN, { params: [legion.name, legion.codeName] });
  // release keeps everybody who leaves in formerUids, so leaving and coming back doesn't bring the
  // experience a second time.
  if (!legion.formerUids.includes(uid)) addLegionExp(step, legion, MERITS.joining.exp);
}

/** Takes a member off the roll. A push that tells him why must have gone before. */
export function release(step: Step, legion: Legion, uid: number): void {
  // Goes first, so that the push of the removal below reaches only those who remain.
  delete legion.members[uid];
  // Somebody who leaves for the second time is listed already and isn't added again.
  if (!legion.formerUids.includes(uid)) legion.formerUids.push(uid);
  // Must come before pushTies, which reads the legionId from this card.
  changeCard(step, uid, NO_LEGION);
  const person = personOf(step, uid);
  if (person) pushTies(person);
  pushToLegion(step, legion, RoutoType.LegionPushRemoveMember, { value: uid });
  step.emit('legionLeft', { legionId: legion.legionId, uid });
}

export default feature({
  // Made anew on each call, so no two players share the same lists.
  defaults: () => ({ legionTies: { allowJoinLegionTime: 0, applys: [], invites: [] } }),
  chatRooms: { [ChatChannelType.LEGION]: (step, uid) => cardOf(step, uid).legionId },
  loginData: (ctx) => ({ legionInfo: actorLegionInfo(ctx) }),
});
