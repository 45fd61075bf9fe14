/*
 * Gives new commanders a set of property bonuses until their time is up or their level passes the
 * limit. The bonuses are not stored: they are derived from whether the activity is running, so the
 * properties are refreshed when it begins and when it closes. By then the player's record has
 * already been written or deleted, and the answer is the new one.
 */
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';
import { EnumActivityID } from '@/runtime/config/ClientEnum';
import { constantOf, numberOf } from '@/runtime/rules/lookUps';
import { feature, type PlayerStep } from '@server/core';
import { refreshProps } from '@server/features/player/props';
import { runningActivity } from './activities';

/**
 * The constant holds a JSON list of property ids.
 */
const privileges = ({ tables }: PlayerStep): number[] => JSON.parse(constantOf(tables, 'NovicePrivileges'));

const amountOf = ({ tables }: PlayerStep, propertyId: number) => tables.propertyCfg[propertyId]?.value ?? 0;

export default feature({
  activities: {
    [ActivityAchievementType.GREEN_HAND]: {
      content: (ctx) => ({ props: Object.fromEntries(privileges(ctx).map((id) => [id, amountOf(ctx, id)])) }),
      // Strictly above: at the limit itself the privileges go on.
      isOver: ({ player, tables }) => player.basicInfo.level > numberOf(tables, 'NewbieStarshipLevel'),
      began: refreshProps,
      closed: refreshProps,
    },
  },
  bonuses: (ctx) => (runningActivity(ctx, EnumActivityID.NovicePrivileges) ? privileges(ctx) : []),
});
