import * as v from 'valibot';
import { EventTargetRewardState, FunctionUnlockType, OriginType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, GeneralError, handle, integer, refuse, valueBody, type PlayerStep } from '@server/core';
import { goodsOfDrop, reward } from '@server/features/goods/rewards';
import { requireFunction } from '@server/features/player/functions';
import { emptyBoxes, openBoxes } from './boxes';
import { effortIn, rewardStateFor } from './efforts';
import { earnPassExp } from './pass';
import { StrategyError } from './StrategyError';
import { episodes, type Episode } from './storyline';

declare module '@server/core/registries' {
  interface Deeds {
    tookStrategyReward: { eventId: number };
    openedStrategyBox: { boxId: number };
  }
}

function requireEpisode(ctx: PlayerStep, eventId: number): Episode {
  requireFunction(ctx, FunctionUnlockType.STRATEGY);
  return episodes(ctx.step).find(({ row }) => row.eventId === eventId) ?? refuse(GeneralError.NotFound);
}

export default feature({
  routes: [
    handle(RoutoType.StrategyTakeTargetReward, valueBody, (ctx, { value: eventId }) => {
      const episode = requireEpisode(ctx, eventId);
      if (rewardStateFor(ctx, episode) !== EventTargetRewardState.UNRECEIVED) refuse(StrategyError.NothingToTake);
      const { phaseId, rewardTarget, passExp } = episode.row;
      effortIn(ctx, eventId).isRewarded = true;
      reward(ctx, goodsOfDrop(ctx, rewardTarget), OriginType.STRATEGY_TARGET_REWARD);
      earnPassExp(ctx, passExp);
      ctx.emit('deed', { kind: 'tookStrategyReward', eventId });
      return { phaseId, eventId, targetRewardState: EventTargetRewardState.RECEIVED };
    }),
    handle(
      RoutoType.StrategyTakeContributionReward,
      v.object({ eventId: integer, boxId: integer }),
      (ctx, { eventId, boxId }) => {
        const boxes = openBoxes(ctx, requireEpisode(ctx, eventId)).filter(({ row }) => row.boxId === boxId);
        emptyBoxes(ctx, boxes, ctx.player.basicInfo.passLevel);
        ctx.emit('deed', { kind: 'openedStrategyBox', boxId });
      },
    ),
  ],
});
