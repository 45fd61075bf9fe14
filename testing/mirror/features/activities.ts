/*
 * Compares the activities in the client's models with what the server would send at a login now.
 * Requests claim task rewards and redeem a code; happenings complete tasks, open or close
 * activities and free a collection. Only the kinds in `KEEPERS` are compared, and the same filter
 * is applied to both sides.
 */
import { ActivityAchievementType as Kind, PlanStatusType } from '@/runtime/config/CommonEnum';
import { EnumActivityID } from '@/runtime/config/ClientEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import activities, { orderRun } from '@server/features/activity/activities';
import { takeFreeCollection } from '@server/features/activity/doubleCollect';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

/**
 * Activities whose tasks are completed and claimed.
 */
const PLANS = [2, 301, 302, 303, 304, 305, EnumActivityID.SignIn];
/**
 * The two added here open and close too, but no task is drawn for them.
 */
const ORDERED = [...PLANS, EnumActivityID.DailyBuff, EnumActivityID.DoubleCollect];

/**
 * Each kind keeps its content in a model of its own. Functions look the model up at the time of
 * use, not at import.
 */
const KEEPERS = {
  [Kind.GREEN_HAND]: () => ModelMgr.ActivityGreenHandModel,
  [Kind.PlAN_ACHIEVEMENT]: () => ModelMgr.ActivityPlanModel,
  [Kind.BUFF]: () => ModelMgr.ActivityDailyBuffModel,
  [Kind.DOUBLE_COLLECT_RES]: () => ModelMgr.ActivityCollectResModel,
};

/**
 * Narrows the type as well, so that `KEEPERS` can be indexed by the kind. A kind added to
 * `KEEPERS` is compared from then on, on both sides.
 */
const isOurs = (kind: Kind): kind is keyof typeof KEEPERS => kind in KEEPERS;

export default {
  requests: {
    'take the reward of a task'(draw) {
      const activityId = draw.pick(PLANS);
      // An activity that is closed or unknown to the client gives an empty list.
      const tasks = Object.values(ModelMgr.ActivityPlanModel.getActivityContentByID(activityId)?.items ?? {});
      const task = tasks.find(({ planStatus }) => planStatus === PlanStatusType.QUEST_NOT_TAKE_REWARD);
      // With nothing to claim, the request goes out for plan 0, which the server may refuse.
      ModelMgr.ActivityPlanModel.reqTakeActivityPlanReward(activityId, task?.planId ?? 0);
    },
    'redeem a code': () => ModelMgr.GiftCodeModel.reqTakeGiftCodeReward({ value: ' longwatch' }),
  },

  happenings: {
    'the tasks of an activity are reached'(ctx, draw) {
      const activityId = draw.pick(PLANS);
      const items = Object.values(ctx.player.activityTasks[activityId] ?? {});
      // Every task is reset to claimable, whatever its state: one with `configValue` 5 gets value
      // 5, even if its reward was taken before. That lets later rounds claim again.
      for (const item of items) {
        Object.assign(item, { value: item.configValue, planStatus: PlanStatusType.QUEST_NOT_TAKE_REWARD });
      }
      // The items were changed in place, so the event has to announce them; it carries the same
      // objects that are stored.
      ctx.emit('activityTasksMoved', { activityId, items });
    },
    'an activity opens or closes': ({ step }, draw) => orderRun(step, draw.pick(ORDERED), draw.int(0, 2) > 0, 12),
    'a collection is free': takeFreeCollection,
  },

  routes: [
    RoutoType.PushActivityOpen,
    RoutoType.PushActivityClose,
    RoutoType.PushActivityTimeInfo,
    RoutoType.PushPlanChange,
    RoutoType.TakeActivityPlanReward,
    RoutoType.TakeGiftCodeReward,
    RoutoType.PushDoubleCollectInfo,
  ],

  // Flattening drops foreign kinds: they yield an empty list, ours a pair of `info` and `content`
  // like the one on the server's side.
  mirrored: () =>
    Object.values(ModelMgr.ActivityModel.ActivityDatas).flatMap(({ ServerData: info }) =>
      isOurs(info.subType) ? [{ info, content: KEEPERS[info.subType]().getActivityContentByID(info.activityId) }] : [],
    ),

  // Built from the login data, so pushes must have brought the client to the same state as a fresh
  // login would.
  stored: (ctx) => listOf(activities.loginData?.(ctx).activities).filter(({ info }) => isOurs(info.subType)),
} satisfies MirrorFeature;
