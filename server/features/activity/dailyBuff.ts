/*
 * Gives every player the buff of the day while the daily activity runs. The row is worked out from
 * the start of the player's own run, so content, shown at the announcement, and began, which
 * grants the properties, agree without storing a choice.
 */
import { ActivityAchievementType, ClientBuffModuleType } from '@/runtime/config/CommonEnum';
import { DAY_MS, dayStart, feature, type PlayerStep } from '@server/core';
import { addBuff, endBuffs } from '@server/features/player/buffs';
import { openActivity } from './activities';

const { ACTIVITY } = ClientBuffModuleType;

/** Each day has the next one. */
function buffOf(ctx: PlayerStep, activityId: number) {
  const rows = Object.values(ctx.tables.activityBuffCfg);
  // A day starts at 5 in the game's land, 21:00 UTC, so the quotient ends in .875 and rounding
  // gives whole numbers that rise by one a day. With five rows, 21914.875 becomes 21915 and picks
  // row 0.
  const day = Math.round(dayStart(openActivity(ctx, activityId).startTime) / DAY_MS);
  return rows[day % rows.length];
}

export default feature({
  activities: {
    [ActivityAchievementType.BUFF]: {
      content: (ctx, activityId) => ({ activityBuffId: buffOf(ctx, activityId)?.activityBuffId ?? 0 }),
      began(ctx, activityId) {
        // Whoever joins late gets only what is left: at 8 o'clock that is 21 hours, 75600 seconds.
        const seconds = (openActivity(ctx, activityId).suspendTime - ctx.now) / 1000;
        for (const id of buffOf(ctx, activityId)?.propertyId ?? []) addBuff(ctx, id, seconds, ACTIVITY);
      },
      // The player's record is already deleted here, so buffOf would refuse; the buffs are ended
      // by their module type instead.
      closed: (ctx) => endBuffs(ctx, ACTIVITY),
    },
  },
});
