/*
 * Finds legions, checks who may do what in them, changes their experience, level and fund, and
 * builds the records that clients receive. Lookups go through legionRecords, and the Legion found
 * is changed in place. A change to level, experience, fund or activity is pushed to the people of
 * the legion, while bots are passed over. levelUp and addLegionExp call each other: the first pays
 * its price through the second, and the second starts the first again where a bot leads. The one
 * route answers with myLegionData, to which other features add their fields through legionData.
 */
import type { LegionMemberInfo, LegionSimpleInfo, LegionTrackInfo, MyLegionData } from '@/legion/messages';
import type { LegionLevelRow, LegionPositionRow } from '@/legion/tables';
import {
  LegionTrackType,
  MailTemplateId,
  type LegionAuthType,
  type LegionPositionType,
} from '@/runtime/config/CommonEnum';
import type { PushRoute, ServerBody } from '@/runtime/net/Messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { required } from '@/runtime/rules/records';
import { feature, handle, noBody, refuse, type PlayerStep, type Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { isOnline, lastSeen } from '@server/features/people/presence';
import { sendLetter } from '@server/features/social/mail/letters';
import { foundBotLegions } from './botLegions';
import type { Legion, Member } from './Legion';
import { LegionError } from './LegionError';

export type { Legion };

declare module '@server/core/feature' {
  interface Feature {
    /** Its fields of the record that this member gets of his legion. */
    legionData?(ctx: PlayerStep, legion: Legion): Partial<MyLegionData>;
  }
}

const TRACKS_KEPT = 50;

/**
 * foundBotLegions runs before the records are handed out, on each call, so the lookups below need
 * no earlier step of their own.
 */
function legionRecords(step: Step) {
  foundBotLegions(step);
  return step.records('legions');
}

/**
 * Undefined for an id without a record, which the caller has to handle.
 */
export const findLegion = (step: Step, legionId: number): Legion | undefined => legionRecords(step).get(legionId);

/** Of a person or a bot. */
export const legionOf = (step: Step, uid: number): Legion | undefined =>
  legionRecords(step).get(cardOf(step, uid).legionId);

/** The oldest first. */
export const allLegions = (step: Step): Legion[] => legionRecords(step).all();

/**
 * Object keys are strings, so they are turned back into numbers. They don't come in the order of
 * joining.
 */
export const memberUids = (legion: Legion): number[] => Object.keys(legion.members).map(Number);

/**
 * Bots count towards the size of a legion, but they are left out here because this list decides
 * who gets pushes and letters.
 */
export const peopleIn = (legion: Legion): number[] => memberUids(legion).filter((uid) => !isBot(uid));

export const isLedByBot = (legion: Legion): boolean => isBot(legion.leaderUid);

/**
 * The row's exp is what a legion needs to fill this level, its memberNum how many members it may
 * have.
 */
export const levelRowOf = ({ tables }: Step, { level }: Legion): LegionLevelRow =>
  required(tables.legionLevelCfg[level], `legion level ${level}`);

export const positionRowOf = ({ tables }: Step, position: LegionPositionType): LegionPositionRow =>
  required(tables.legionPositionCfg[position], `legion position ${position}`);

export const requireMember = (legion: Legion, uid: number): Member =>
  legion.members[uid] ?? refuse(LegionError.NoSuchMember);

/**
 * Somebody who isn't on the roll simply has no authority. For a member the auths of his position's
 * row decide.
 */
function hasAuthority(step: Step, legion: Legion, uid: number, authority: LegionAuthType): boolean {
  const member = legion.members[uid];
  return member !== undefined && positionRowOf(step, member.position).auths.includes(authority);
}

/** The player's own. */
export const requireLegion = ({ step, player }: PlayerStep): Legion =>
  legionOf(step, player.uid) ?? refuse(LegionError.NotInLegion);

/**
 * Refuses with NotInLegion before it looks at the authority, and hands the legion back so that the
 * caller needn't find it again.
 */
export function requireAuthority(ctx: PlayerStep, authority: LegionAuthType): Legion {
  const legion = requireLegion(ctx);
  return hasAuthority(ctx.step, legion, ctx.player.uid, authority) ? legion : refuse(LegionError.NoAuthority);
}

/**
 * Sends nothing when only bots are on the roll. R ties the body to the route, so a body of another
 * shape doesn't compile.
 */
export function pushToLegion<R extends PushRoute>(step: Step, legion: Legion, route: R, body: ServerBody<R>): void {
  const people = peopleIn(legion);
  if (people.length > 0) step.pushTo(people, route, body);
}

/** A letter to every member, whose first value is the legion's name. */
export function writeToAll(step: Step, legion: Legion, letter: MailTemplateId, ...values: (string | number)[]): void {
  for (const uid of peopleIn(legion)) sendLetter(step, uid, letter, { params: [legion.name, ...values] });
}

export function addTrack(step: Step, legion: Legion, trackId: LegionTrackType, args: LegionTrackInfo['args']): void {
  // The entry that append gives back is the one pushed below.
  const track = step.records('legionTracks').append(legion.legionId, { trackId, args, time: step.now }, TRACKS_KEPT);
  pushToLegion(step, legion, RoutoType.LegionPushTrack, track);
}

/**
 * Checks no authority, so whoever calls it for a player must do that first. With 1300 experience
 * at a level that needs 1000, the legion rises by one and keeps 300.
 */
export function levelUp(step: Step, legion: Legion): void {
  // Read before the level rises: afterwards levelRowOf gives the next level's row, and the wrong
  // sum would be taken off.
  const { exp } = levelRowOf(step, legion);
  if (!step.tables.legionLevelCfg[legion.level + 1]) refuse(LegionError.AtTopLevel);
  if (legion.exp < exp) refuse(LegionError.TooLittleExp);
  // The level is raised while the body is built, so this push, the track and the letter all carry
  // the new one.
  pushToLegion(step, legion, RoutoType.LegionPushLegionLevel, { value: ++legion.level });
  addTrack(step, legion, LegionTrackType.LEVEL_UP, [legion.level]);
  writeToAll(step, legion, MailTemplateId.LEGION_LEVEL_UP, legion.level, levelRowOf(step, legion).memberNum);
  // Comes last because addLegionExp measures against the level just reached and may call levelUp
  // again.
  addLegionExp(step, legion, -exp);
}

/** It gathers beyond a full level until an officer raises that, which a bot who leads does at once. */
export function addLegionExp(step: Step, legion: Legion, amount: number): void {
  const { exp: full } = levelRowOf(step, legion);
  const canRise = step.tables.legionLevelCfg[legion.level + 1] !== undefined;
  // With 900 of 1000 and a gain of 300, a legion that can still rise holds 1200, while one at the
  // top level stops at 1000.
  legion.exp = Math.min(legion.exp + amount, canRise ? Infinity : full);
  pushToLegion(step, legion, RoutoType.LegionPushLegionExp, { value: legion.exp });
  // levelUp comes back here with a negative amount, so one gain can raise several levels. With
  // 2500 experience and levels that need 1000 and then 1200, a bot's legion rises twice and keeps
  // 300, if the next level needs more than that.
  if (canRise && legion.exp >= full && isLedByBot(legion)) levelUp(step, legion);
}

/** Refuses to take more than there is. */
export function changeFund(step: Step, legion: Legion, amount: number): void {
  // A fund of 500 can pay exactly 500 and ends at 0, but 501 is refused before anything has
  // changed.
  if (legion.fund + amount < 0) refuse(LegionError.TooLittleFund);
  // The sum is made while the arguments are built, so the fund changes even if there is nobody to
  // tell.
  pushToLegion(step, legion, RoutoType.LegionPushLegionFund, { value: (legion.fund += amount) });
}

/** Counts towards the member's activity of the week. */
export function addActivity(step: Step, legion: Legion, uid: number, points: number): void {
  requireMember(legion, uid).activity += points;
  pushMember(step, legion, uid);
}

/**
 * A member who moves to a position with fewer supportTimes may have given more than it allows.
 * With 3 allowed and 5 given the result is 0, not -2.
 */
export const helpsLeft = (step: Step, { position, helpsGiven }: Member): number =>
  Math.max(0, positionRowOf(step, position).supportTimes - helpsGiven);

/**
 * A lastLogoutTime of 0 marks a member who is online.
 */
export function memberInfo(step: Step, legion: Legion, uid: number): LegionMemberInfo {
  const member = requireMember(legion, uid);
  return {
    basicInfo: cardOf(step, uid),
    activityValue: member.activity,
    lastLogoutTime: isOnline(step, uid) ? 0 : lastSeen(step, uid),
    canHelpNum: helpsLeft(step, member),
  };
}

/**
 * Reads the member as he is now, so it must follow the change that it reports, and he must still
 * be on the roll.
 */
export const pushMember = (step: Step, legion: Legion, uid: number): void =>
  pushToLegion(step, legion, RoutoType.LegionPushMemberChange, memberInfo(step, legion, uid));

export function simpleInfo(step: Step, legion: Legion): LegionSimpleInfo {
  const { legionId, name, codeName, badgeId, level, declaration, joinType } = legion;
  // Bots are counted as members here, just as they are when a legion is checked for room.
  const size = { memberNum: memberUids(legion).length, maxMemberNum: levelRowOf(step, legion).memberNum };
  return { legionId, name, codeName, badgeId, level, declaration, joinType, ...size };
}

export function myLegionData(ctx: PlayerStep, legion: Legion): MyLegionData {
  const { step } = ctx;
  const { name, codeName, badgeId, declaration, joinType, level, exp, fund, notice, leaderUid, dissolveEndTime } =
    legion;
  // Turns a list of uids into an object with one entry for each uid.
  const byUid = <T>(uids: number[], infoOf: (uid: number) => T) =>
    Object.fromEntries(uids.map((uid) => [uid, infoOf(uid)]));
  const own = {
    name,
    codeName,
    badgeId,
    declaration,
    joinType,
    level,
    exp,
    fund,
    notice,
    leaderUid,
    dissolveEndTime,
    leaderName: cardOf(step, leaderUid).name,
    memberList: byUid(memberUids(legion), (uid) => memberInfo(step, legion, uid)),
    applyList: byUid(legion.applicantUids, (uid) => ({ uid, basicInfo: cardOf(step, uid) })),
    trackList: step.records('legionTracks').under(legion.legionId),
  };
  // Features are merged in their order, so a later one overwrites a field of the same name.
  // Object.assign skips undefined, which is what a feature without legionData yields.
  return Object.assign(own, ...step.world.features.map((other) => other.legionData?.(ctx, legion)));
}

export default feature({
  routes: [handle(RoutoType.GetLegionInfo, noBody, (ctx) => myLegionData(ctx, requireLegion(ctx)))],
});
