import { Phase, phaseOf, TOURNAMENT } from '@/activity/tournament/rules/course';
import { IntegralType, ResourceId, RewardType, TournamentStageType as Stage } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { orderRun } from '@server/features/activity/activities';
import { giveGoods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { openTournament } from '@server/features/tournament/bouts';
import { turn } from '@server/features/tournament/course';
import { tournamentFor } from '@server/features/tournament/views';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const STORE = 1001;
const HOURS = 82;

/** What the fighters' cards tell of their armies is as of the last push. */
const keptOf = (info: ReturnType<typeof tournamentFor> | null) => {
  if (!info) return null;
  const { list, ...state } = info;
  return { ...state, list: list.map(({ uid, support, winCount }) => ({ uid, support, winCount })) };
};

const model = () => ModelMgr.ActivityPersonalCompetitionModel;

export default {
  requests: {
    'apply for the tournament': () => model().reqTournamentApply(),
    'look at the tournament': () => model().reqGetTournamentInfo(),
    'look at the table': () => model().reqGetTournamentStrongerList(),
    'ask for fights': (draw) =>
      model().reqGetTournamentReports(
        draw.pick([Stage.AUDITION, Stage.SECOND]),
        model().personalCompetitionData?.list[0]?.uid ?? 0,
      ),
    'support a fighter': () => model().reqTournamentSupport(model().personalCompetitionData?.list[0]?.uid ?? 0),
    'exchange points': (draw) =>
      ModelMgr.ActivityExchangeStoreModel.onReqMsgActivityExchange(
        draw.pick(ResTableMgr.rows(ResTableNames.exchangeShopCfg)).id,
        1,
      ),
  },

  happenings: {
    'a tournament opens': ({ step }) => orderRun(step, TOURNAMENT, true, HOURS),
    'points come, and the store that takes them'(ctx, draw) {
      orderRun(ctx.step, STORE, true, HOURS);
      const num = draw.int(500, 3000);
      giveGoods(ctx, [{ type: RewardType.ACTIVITY_INTEGRAL, id: IntegralType.TOURNAMENT, num }]);
    },
    'two of the sixteen get ready'(ctx) {
      giveGoods(ctx, [resourceGoods(ResourceId.BLUE_GEM, 1000)]);
      const isReady = () => {
        const { stage = 0, detailStage = 0 } = openTournament(ctx.step) ?? {};
        return stage >= Stage.SECOND && phaseOf(detailStage) === Phase.Ready;
      };
      orderRun(ctx.step, TOURNAMENT, true, HOURS);
      for (let turns = 0; turns < 40 && !isReady(); turns++) turn(ctx.step);
    },
  },

  routes: [
    RoutoType.TournamentApply,
    RoutoType.GetTournamentInfo,
    RoutoType.PushTournamentInfo,
    RoutoType.TournamentReports,
    RoutoType.TournamentStrongerList,
    RoutoType.TournamentSupport,
    RoutoType.ActivityExchange,
    RoutoType.ActivityPushShopChange,
  ],

  mirrored: () => ({
    tournament: keptOf(model().personalCompetitionData),
    exchanges: ModelMgr.ActivityExchangeStoreModel.getActivityContentByID(STORE)?.purchaseHistory ?? {},
  }),

  stored: (ctx) => ({
    tournament: ctx.player.activities[TOURNAMENT] ? keptOf(tournamentFor(ctx)) : null,
    exchanges: ctx.player.activities[STORE] ? ctx.player.exchanges : {},
  }),
} satisfies MirrorFeature;
