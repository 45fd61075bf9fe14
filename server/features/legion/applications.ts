/*
 * Takes applications to join a legion from filing to answer, withdrawal or lapse. An application
 * lives in two places, as a uid on the legion and, for a person, as an entry with a status on his
 * own list. Filing and striking work on the legion's side for people and bots alike, while the
 * person's list is handled separately, as bots have none here. Leaders answer one applicant or all
 * of them, and unanswered applications are turned down by a scheduled due.
 */
import * as v from 'valibot';
import type { LegionApplyInfo } from '@/legion/messages';
import { OFFER_SPAN } from '@/legion/rules/limits';
import { LegionApplyStatus, LegionAuthType, LegionProcessType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { removeFirst } from '@/runtime/rules/records';
import { feature, handle, integer, refuse, valueBody, type PlayerStep, type Step } from '@server/core';
import { cardOf } from '@server/features/people/people';
import { namedLegion } from './directory';
import type { Legion } from './Legion';
import { LegionError } from './LegionError';
import { findLegion, pushToLegion, requireAuthority, simpleInfo } from './legions';
import {
  admit,
  concerning,
  personOf,
  pushTies,
  requireMayJoin,
  strikeApplicant,
  whyClosed,
  type Membership,
} from './membership';

declare module '@server/core/registries' {
  interface WorldDues {
    applicationLapses: Membership;
  }
  interface WorldHappenings {
    legionAppliedTo: Membership;
  }
}

const processType = v.enum(LegionProcessType);

/** Of a person or a bot. Returns when it lapses. */
export function fileApplication(step: Step, legion: Legion, uid: number): number {
  const application = { legionId: legion.legionId, uid };
  // OFFER_SPAN is in seconds, hence the factor for the millisecond clock.
  const lapse = step.now + OFFER_SPAN * 1000;
  legion.applicantUids.push(uid);
  step.schedule(lapse, 'applicationLapses', application);
  pushToLegion(step, legion, RoutoType.LegionPushAddApply, { uid, basicInfo: cardOf(step, uid) });
  step.emit('legionAppliedTo', application);
  return lapse;
}

/** The applicant keeps it on his list until he has acknowledged it. */
export function turnDown(step: Step, legion: Legion, uid: number, status: LegionApplyStatus): void {
  const { legionId } = legion;
  // Without a person there is no list to update, and striking the uid is all that happens.
  const person = personOf(step, uid);
  const application = person?.player.legionTies.applys.find(concerning(legionId));
  strikeApplicant(step, legion, uid);
  // Object.assign writes the new status into the stored entry itself; the spread then makes a copy
  // for the push, with the legionId added.
  if (application)
    person?.push(RoutoType.LegionPushActorApply, { ...Object.assign(application, { status }), legionId });
}

export function answerApplication(step: Step, legion: Legion, uid: number, isWelcome: boolean): void {
  if (isWelcome) admit(step, legion, uid);
  else turnDown(step, legion, uid, LegionApplyStatus.REFUSED);
}

function apply(ctx: PlayerStep, legion: Legion): LegionApplyInfo {
  const { step, player } = ctx;
  const { applys } = player.legionTies;
  requireMayJoin(ctx, legion);
  if (legion.applicantUids.includes(player.uid)) refuse(LegionError.AlreadyApplied);
  // An earlier application to this legion that is no longer pending may still be listed. It makes
  // way for the new one, so that the legion stands on the list once.
  if (applys.some(concerning(legion.legionId))) {
    removeFirst(applys, concerning(legion.legionId));
    pushTies(ctx);
  }
  const time = fileApplication(step, legion, player.uid);
  const application = { legionInfo: simpleInfo(step, legion), time, status: LegionApplyStatus.APPLYING };
  applys.push(application);
  return application;
}

export default feature({
  routes: [
    handle(RoutoType.ApplyJoinLegion, valueBody, (ctx, { value }) => apply(ctx, namedLegion(ctx.step, value))),

    handle(RoutoType.LegionDeleteApply, valueBody, ({ step, player }, { value }) => {
      const legion = findLegion(step, value);
      // The legion may be gone by now, and the player's own entry is removed all the same.
      if (legion) strikeApplicant(step, legion, player.uid);
      removeFirst(player.legionTies.applys, concerning(value));
      return { value };
    }),

    handle(RoutoType.LegionProcessApply, v.object({ applyUid: integer, processType }), (ctx, body) => {
      const legion = requireAuthority(ctx, LegionAuthType.PROCESS_APPLY);
      if (!legion.applicantUids.includes(body.applyUid)) refuse(LegionError.NoApplication);
      answerApplication(ctx.step, legion, body.applyUid, body.processType === LegionProcessType.AGREE);
    }),

    handle(RoutoType.LegionProcessAllApply, v.object({ value: processType }), (ctx, { value }) => {
      const legion = requireAuthority(ctx, LegionAuthType.PROCESS_APPLY);
      const isWelcome = value === LegionProcessType.AGREE;
      // Refused as a whole rather than turning everybody down. Declining them all is still
      // possible during the countdown.
      if (isWelcome && legion.dissolveEndTime > 0) refuse(LegionError.Dissolving);
      // Works on a copy, as answering shortens the list. whyClosed is asked anew for each
      // applicant, so once an admission closes the legion, the remaining ones are turned down.
      for (const uid of legion.applicantUids.slice())
        answerApplication(ctx.step, legion, uid, isWelcome && !whyClosed(ctx.step, legion));
    }),
  ],
  world: {
    due: {
      applicationLapses: (step, { legionId, uid }) =>
        turnDown(step, namedLegion(step, legionId), uid, LegionApplyStatus.INVALID),
    },
  },
});
