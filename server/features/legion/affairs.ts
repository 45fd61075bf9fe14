/*
 * Lets members with the needed authority change a legion's notice and settings, raise its level
 * and start or stop its dissolution. Dissolving is a countdown: the end time is kept on the legion
 * and a world due is scheduled for it, and both are set or cleared together. When the due comes,
 * the legion is taken apart in an order that tells its people first and deletes its records
 * afterwards.
 */
import * as v from 'valibot';
import { MAX_LENGTH } from '@/legion/rules/limits';
import { ChatChannelType, LegionApplyStatus, LegionAuthType, MailTemplateId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { emptyBody, feature, handle, noBody, refuse, shortText, type Step } from '@server/core';
import { emptyRoom } from '@server/features/social/chat/channels';
import { maskWords } from '@server/features/social/words';
import { turnDown } from './applications';
import { namedLegion } from './directory';
import { checkedSettings, settingsBody } from './founding';
import { voidInvitations } from './invitations';
import type { Legion } from './Legion';
import { LegionError } from './LegionError';
import { levelRowOf, levelUp, memberUids, pushToLegion, requireAuthority, simpleInfo, writeToAll } from './legions';
import { release } from './membership';

declare module '@server/core/registries' {
  interface WorldDues {
    /** The legion's id. */
    legionEnds: number;
  }
  interface WorldHappenings {
    /** Every member has left, and the legion can't be found any more. */
    legionDissolved: { legionId: number };
  }
}

/**
 * Trimmed before it is measured, so spaces around the text don't count towards the limit.
 */
const noticeBody = v.object({ value: v.pipe(shortText, v.trim(), v.maxCodePoints(MAX_LENGTH.notice)) });

/** 0 stops the countdown. */
function setEnd(step: Step, legion: Legion, time: number): void {
  legion.dissolveEndTime = time;
  if (time > 0) step.schedule(time, 'legionEnds', legion.legionId);
  else step.cancel('legionEnds', legion.legionId);
  pushToLegion(step, legion, RoutoType.LegionPushDestoryTime, { value: time });
}

function dissolve(step: Step, legion: Legion): void {
  const { legionId } = legion;
  const tracks = step.records('legionTracks');
  // The push and the mail go out while the members are still on the roll, since release comes
  // later.
  pushToLegion(step, legion, RoutoType.LegionPushDestory, undefined);
  writeToAll(step, legion, MailTemplateId.LEGION_DESTROY);
  // Goes over a copy, so that striking applicants on the way can't make the loop skip one.
  for (const uid of legion.applicantUids.slice()) turnDown(step, legion, uid, LegionApplyStatus.INVALID);
  voidInvitations(step, legion);
  for (const uid of memberUids(legion)) release(step, legion, uid);
  step.records('legions').delete(legionId);
  // The slash ends the id, so the prefix of legion 1 doesn't match the log of legion 12.
  for (const key of tracks.keys(`${legionId}/`)) tracks.delete(key);
  emptyRoom(step, ChatChannelType.LEGION, legionId);
  step.emit('legionDissolved', { legionId });
}

export default feature({
  routes: [
    handle(RoutoType.LegionUpdateNotice, noticeBody, (ctx, { value }) => {
      const legion = requireAuthority(ctx, LegionAuthType.NOTICE);
      // The masked text is what gets stored and what the members receive.
      legion.notice = maskWords(value);
      pushToLegion(ctx.step, legion, RoutoType.LegionPushNoticeChange, { value: legion.notice });
    }),

    handle(RoutoType.LegionModifyLegionInfo, settingsBody, (ctx, typed) => {
      const legion = requireAuthority(ctx, LegionAuthType.LEGION_INFO_MODIFY);
      Object.assign(legion, checkedSettings(ctx.step, typed, LegionError.BadDeclaration));
      pushToLegion(ctx.step, legion, RoutoType.LegionPushLegionSimpleInfo, simpleInfo(ctx.step, legion));
    }),

    handle(RoutoType.LegionLevelUp, emptyBody, (ctx) =>
      levelUp(ctx.step, requireAuthority(ctx, LegionAuthType.LEVEL_UP)),
    ),

    handle(RoutoType.LegionDestroyLegion, noBody, (ctx) => {
      const legion = requireAuthority(ctx, LegionAuthType.DISTROY);
      // A second request during the countdown would otherwise move the end further away.
      if (legion.dissolveEndTime > 0) refuse(LegionError.Dissolving);
      // countDown is in seconds and the clock in milliseconds: 60 becomes 60000.
      setEnd(ctx.step, legion, ctx.now + levelRowOf(ctx.step, legion).countDown * 1000);
    }),

    handle(RoutoType.LegionCancelDestroy, noBody, (ctx) =>
      setEnd(ctx.step, requireAuthority(ctx, LegionAuthType.DISTROY), 0),
    ),
  ],
  world: { due: { legionEnds: (step, legionId) => dissolve(step, namedLegion(step, legionId)) } },
});
