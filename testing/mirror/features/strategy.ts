import { EventState, FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { openFunction } from '@server/features/player/functions';
import { credit, strategyInfos } from '@server/features/strategy/efforts';
import { earnPassExp } from '@server/features/strategy/pass';
import { endRunning, episodes, runningEpisode } from '@server/features/strategy/storyline';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const model = () => ModelMgr.StrategyModel;

export default {
  requests: {
    'take an event’s reward'(draw) {
      model().onReqMsgStrategyTakeTargetReward(draw.pick(model().getAllUnlockEvents()).eventId);
    },
    'open a box'(draw) {
      const { eventId } = draw.pick(model().getAllUnlockEvents());
      model().onReqMsgStrategyTakeContributionReward(eventId, eventId * 10 + draw.int(1, 3));
    },
    'take what earlier boxes hold': (draw) =>
      ModelMgr.PassCheckModel.reqGetUnReceivePassLevelReward({ value: draw.int(1, 3) }),
  },

  happenings: {
    // There are few of them before the road ends, and time makes enough of them fail.
    'an event is won'({ step }) {
      if (runningEpisode(step)) endRunning(step, EventState.SUCCESS_OVER);
    },
    'the player contributes': (ctx, draw) => credit(ctx, draw.pick(episodes(ctx.step)), draw.int(50, 200)),
    'the pass gains experience': (ctx, draw) => earnPassExp(ctx, draw.int(1, 40_000)),
    'the strategy opens': (ctx) => openFunction(ctx, FunctionUnlockType.STRATEGY),
  },

  routes: [
    RoutoType.StrategyTakeTargetReward,
    RoutoType.StrategyTakeContributionReward,
    RoutoType.StrategyPushEventCommonInfo,
    RoutoType.StrategyPushContributionChange,
    RoutoType.StrategyPushEventReward,
    RoutoType.StrategyPushEventOpen,
    RoutoType.StrategypushEventTargetRewardState,
    RoutoType.GetUnReceivePassLevelReward,
  ],

  mirrored: () => ({ strategy: model().StrategyData, passRewards: ModelMgr.PassCheckModel.PassCheckState }),
  stored: (ctx) => ({ strategy: strategyInfos(ctx), passRewards: ctx.player.redDotHide }),
} satisfies MirrorFeature;
