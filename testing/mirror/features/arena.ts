/*
 * Compares the arena standing held by the client's model with the one the server derives from its
 * store. The requests go through the model, and the happening wins a title so that there is one to
 * claim.
 */
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { Ladder } from '@server/features/arena/Ladder';
import { arenaInfoOf, ownSeat, payPromotion, pushArenaInfo } from '@server/features/arena/standing';
import { openFunction } from '@server/features/player/functions';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

/**
 * Looked up at each call, so no model is held from import time.
 */
const model = () => ModelMgr.ArenaModel;

export default {
  requests: {
    challenge: () => model().reqArenaChallengr(),
    'look at the ranking': () => model().reqGetCurrentArena(),
    'claim the title': () => model().onReqGetTitleReward(model().ArenaPlayerInfo.titleId),
    'visit the arena lineup': () => model().reqSetArenaLineup(),
    'read the challenges': () => model().reqSetIfReadChallengeHistory(),
  },

  happenings: {
    'a title is won'(ctx) {
      // Opened first, as the happening may come before the player has reached the arena.
      openFunction(ctx, FunctionUnlockType.ARENA);
      const seat = ownSeat(ctx);
      // At the highest title there is no next row, and nothing changes: title 3 needs a row 4.
      if (!ctx.tables.arenaCfg[seat.titleId + 1]) return;
      payPromotion(ctx);
      // Both star counts are set to 4, so the win scored next starts from a known standing,
      // whatever the earlier fights have left.
      ctx.player.arena.prevStar = seat.star = 4;
      new Ladder(ctx.step).score(seat, true);
      // Pushed last, when the standing is final; a change made after it would leave the client
      // behind the store.
      pushArenaInfo(ctx);
    },
  },

  routes: [
    RoutoType.ArenaChallengr,
    RoutoType.GetCurrentArena,
    RoutoType.GetTitleReward,
    RoutoType.SetIfSetArenaLineup,
    RoutoType.SetIfReadChallengeHistory,
    RoutoType.PushActorArenaInfo,
    RoutoType.PushActorChallengeHistory,
  ],

  // The whole object is compared, so a field changed on one side alone fails the test.
  mirrored: () => model().ArenaPlayerInfo,
  stored: arenaInfoOf,
} satisfies MirrorFeature;
