import { WelfareType } from '@/runtime/config/ClientEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import activities from '@server/features/activity/activities';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const { Recharge, Apply, Achievement, AchieveInTime } = WelfareType;
const KEEPERS = [
  [Recharge, () => ModelMgr.ActivityRechargeModel],
  [Apply, () => ModelMgr.ActivityGoodsModel],
  [Achievement, () => ModelMgr.ActivityGoodsPlanModel],
  [AchieveInTime, () => ModelMgr.ActivityGoodsPlanModel],
] as const;
const claim = (activityId: number, planId: number) =>
  ModelMgr.ActivityPlanModel.reqTakeActivityPlanReward(activityId, planId);

export default {
  requests: {
    'buy something for money': (draw) =>
      ModelMgr.RechargeModel.ReqBuyGood({ value: draw.pick([1, 101, 102, 103, 104, 201, 202]) }),
    'take the free box': () => ModelMgr.ActivityRechargeModel._onReqTakeDailyReward({ value: Recharge }),
    'take the target': () =>
      claim(Recharge, ModelMgr.ActivityRechargeModel.getActivityContentByID(Recharge)?.items.planId ?? 0),
    'take a tier of a fund': (draw) => claim(draw.pick([Achievement, AchieveInTime]), draw.int(21, 32)),
  },
  happenings: {},
  routes: [
    RoutoType.BuyGood,
    RoutoType.PushGoodsInfo,
    RoutoType.TakeDailyReward,
    RoutoType.PushTargetChargeChange,
    RoutoType.PushGoodsSupplyChange,
    RoutoType.PushGoodsPlanChange,
  ],
  mirrored: () => ({
    records: Object.fromEntries(
      ModelMgr.RechargeModel.RechargeDatas.serverData.map((record) => [record.goodsId, record]),
    ),
    contents: KEEPERS.flatMap(([activityId, keeper]) => keeper().getActivityContentByID(activityId) ?? []),
  }),
  stored(ctx) {
    const open = listOf(activities.loginData?.(ctx).activities);
    const contents = KEEPERS.flatMap(([activityId]) => open.filter(({ info }) => info.activityId === activityId));
    return { records: ctx.player.goodsInfos, contents: contents.map(({ content }) => content) };
  },
} satisfies MirrorFeature;
