/*
 * Lets members change the roll of their own legion by appointing, handing over the lead, kicking
 * and leaving. The first three pass requireAuthorityOver, which asks for the authority and for a
 * higher standing than the other member's. In each action the refusals come before the first
 * change, and the track follows once the roll is changed. Kicking and leaving both end in release,
 * which does the actual removal.
 */
import * as v from 'valibot';
import { placesOf } from '@/legion/rules/limits';
import { LegionAuthType, LegionPositionType, LegionTrackType, MailTemplateId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { textOf } from '@/runtime/rules/lookUps';
import { feature, handle, integer, noBody, refuse, valueBody, type PlayerStep, type Step } from '@server/core';
import { cardOf } from '@server/features/people/people';
import { sendLetter } from '@server/features/social/mail/letters';
import { seat, type Legion } from './Legion';
import { LegionError } from './LegionError';
import {
  addTrack,
  levelRowOf,
  memberInfo,
  positionRowOf,
  pushMember,
  pushToLegion,
  requireAuthority,
  requireLegion,
  requireMember,
  writeToAll,
} from './legions';
import { release } from './membership';

declare module '@server/core/registries' {
  interface WorldHappenings {
    /**
     * Sent at the end of handOver, when leaderUid and both seats have already changed.
     */
    legionHandedOver: { legionId: number };
  }
}

const { LEADER, MEMBER } = LegionPositionType;

const titleOf = (step: Step, position: LegionPositionType) => textOf(step.tables, positionRowOf(step, position).name);

/** The player's legion, if he holds the authority and stands above that member. */
function requireAuthorityOver(ctx: PlayerStep, authority: LegionAuthType, uid: number): Legion {
  const legion = requireAuthority(ctx, authority);
  // A greater number is a lower standing. Equals don't pass, since 2 > 2 is false, so nobody can
  // act on a member of his own position or on himself.
  const isBelow = requireMember(legion, uid).position > requireMember(legion, ctx.player.uid).position;
  return isBelow ? legion : refuse(LegionError.NotBelow);
}

function appoint(ctx: PlayerStep, uid: number, position: LegionPositionType): void {
  const { step, player } = ctx;
  const legion = requireAuthorityOver(ctx, LegionAuthType.JOB_DISTRIBUTION, uid);
  // Read before seat changes the position, because the track and letter of a removal name the one
  // he had.
  const before = requireMember(legion, uid).position;
  const holders = Object.values(legion.members).filter((member) => member.position === position);
  // What may be given out depends on the position of the player who appoints, not on that of the
  // member.
  const { appointableIds } = positionRowOf(step, requireMember(legion, player.uid).position);
  if (!appointableIds.includes(position)) refuse(LegionError.NoAuthority);
  // Must come before the places are counted: he is among the holders himself, so a full position
  // would be refused though nothing changes.
  if (position === before) return;
  // With two places, one holder leaves room for him and two holders don't.
  if (holders.length >= placesOf(levelRowOf(step, legion), position)) refuse(LegionError.NoPlaceLeft);
  seat(step, legion, uid, position);
  pushMember(step, legion, uid);
  // Being made a plain MEMBER counts as losing a position, so it has a track and a letter of its
  // own.
  const isRemoval = position === MEMBER;
  const title = titleOf(step, isRemoval ? before : position);
  const track = isRemoval ? LegionTrackType.POSITION_REMOVE : LegionTrackType.POSITION_CHANGE;
  addTrack(step, legion, track, [cardOf(step, uid).name, title]);
  const letter = isRemoval ? MailTemplateId.LEGION_JOB_REMOVE : MailTemplateId.LEGION_JOB_CHANGE;
  sendLetter(step, uid, letter, { params: [legion.name, title, player.name] });
}

function handOver(ctx: PlayerStep, uid: number): void {
  const { step, player } = ctx;
  const legion = requireAuthorityOver(ctx, LegionAuthType.CHANGE_LEADER, uid);
  // The old leader steps down before the new one is seated, so two members never hold LEADER at
  // once.
  seat(step, legion, player.uid, MEMBER);
  seat(step, legion, uid, LEADER);
  // Must change together with the seats: authority comes from the position, but quit and
  // isLedByBot look at leaderUid.
  legion.leaderUid = uid;
  // Built after both seats have changed, so each record shows the new position.
  pushToLegion(step, legion, RoutoType.LegionPushLeaderChange, {
    leaderUid: uid,
    oldLeaderMember: memberInfo(step, legion, player.uid),
    newLeaderMember: memberInfo(step, legion, uid),
  });
  // The old leader comes first and the new one second, in the track as well as in the letters.
  const names = [player.name, cardOf(step, uid).name];
  addTrack(step, legion, LegionTrackType.LEADER_CHANGE, names);
  writeToAll(step, legion, MailTemplateId.LEGION_LEADER_CHANGE, ...names);
  step.emit('legionHandedOver', { legionId: legion.legionId });
}

function kick(ctx: PlayerStep, uid: number): void {
  const { step, player } = ctx;
  const legion = requireAuthorityOver(ctx, LegionAuthType.KICK, uid);
  // Sent straight to him, and before release, because pushToLegion no longer reaches him once he
  // is off the roll.
  step.pushTo([uid], RoutoType.LegionPushLegionKick, undefined);
  release(step, legion, uid);
  // He is off the roll by now, so only those who remain get this track. He learns of it by the
  // letter below.
  addTrack(step, legion, LegionTrackType.MEMBER_KICK, [cardOf(step, uid).name, player.name]);
  sendLetter(step, uid, MailTemplateId.LEGION_KICK, { params: [legion.name, player.name] });
}

function quit(ctx: PlayerStep): void {
  const { step, player, tables } = ctx;
  const legion = requireLegion(ctx);
  // He can leave once handOver has given the lead to somebody else.
  if (legion.leaderUid === player.uid) refuse(LegionError.LeaderMustStay);
  // Counted in seconds. A level without a row or without a time means no wait at all.
  const wait = tables.starshipLvCfg[player.basicInfo.level]?.rejoinLegionTime ?? 0;
  // A wait of 3600 becomes 3,600,000 milliseconds from now. It is set before release, which pushes
  // these ties to the player. A kick sets no such wait.
  player.legionTies.allowJoinLegionTime = ctx.now + wait * 1000;
  release(step, legion, player.uid);
  addTrack(step, legion, LegionTrackType.MEMBER_EXIT, [player.name]);
}

export default feature({
  routes: [
    handle(
      RoutoType.LegionSetPosition,
      v.object({ memberUid: integer, positionId: v.enum(LegionPositionType) }),
      (ctx, { memberUid, positionId }) => appoint(ctx, memberUid, positionId),
    ),
    handle(RoutoType.LegionLeaderTransfer, valueBody, (ctx, { value }) => handOver(ctx, value)),
    handle(RoutoType.LegionKickMember, valueBody, (ctx, { value }) => kick(ctx, value)),
    handle(RoutoType.LegionExitLegion, noBody, quit),
  ],
});
