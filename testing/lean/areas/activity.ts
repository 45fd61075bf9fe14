/*
 * Says which fields of activity, shop, tournament and expedition messages may be absent, and that
 * the login's `activities` may change between list and map. The errands call the models directly
 * so that replies arrive for rows that would otherwise find no place.
 */
import { TournamentStageType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { LeanArea } from '@testing/lean/LeanArea';

export default {
  missing: {
    ActorLogin: ['activities', 'activities.*.content.purchaseHistory', 'activities.*.content.list', 'goodsInfos'],
    PushActivityOpen: ['content'],
    PushGoodsInfo: ['boughtTime'],
    PushTargetChargeChange: ['ifFirstCharge', 'ifDailyRewardGot'],
    PushGoodsPlanChange: ['items'],
    PushGoodsSupplyChange: ['items.*.supplyOverTime'],
    ActivityPushShopChange: ['purchaseHistory'],

    GetTournamentInfo: ['list'],
    PushTournamentInfo: ['list'],
    TournamentReports: ['list'],
    TournamentStrongerList: ['list'],

    CollectWordGetItemGivingHistory: [''],

    ExpeditionListTeams: ['list'],
    ExpeditionExitTeam: ['', 'leaderUid', 'memberMax', 'memberInfos'],
    ExpeditionPushExploreReport: ['rounds.*.rewards', 'rounds.*.starChanged'],
  },
  collections: { ActorLogin: ['activities'] },
  errands: {
    'relic teams are listed': () => ModelMgr.ActivityRelicExplorationModel.onReqMsgExpeditionListTeams(),
    'the sixteen are asked for': () => ModelMgr.ActivityPersonalCompetitionModel.reqGetTournamentStrongerList(),
    'the fights of one are asked for': () => {
      // The list is itself one of the rows above, so it can be undefined or null here. An absent
      // list or an empty one leaves `fighter` undefined.
      const [fighter] = ModelMgr.ActivityPersonalCompetitionModel.personalCompetitionData?.list ?? [];
      // Without a fighter the request goes out for uid 0.
      ModelMgr.ActivityPersonalCompetitionModel.reqGetTournamentReports(TournamentStageType.SECOND, fighter?.uid ?? 0);
    },
  },
} satisfies LeanArea;
