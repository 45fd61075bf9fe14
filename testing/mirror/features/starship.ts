import { FacilityType, QueueType, ResourceId } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { giveGoods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { facilitiesAboard, facilityInfo } from '@server/features/starship/facilities';
import type { Draw } from '@testing/Draw';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const FEW = [FacilityType.RESOURCE_STORE, FacilityType.HIGH_PRESSURE_SMELTING, FacilityType.FUSION_REACTOR];

const records = () => Object.values(ModelMgr.ConsoleModel.TotalFacilityData).map(({ ServerData }) => ServerData);

/** An id that nobody has while nothing is being built. */
const someBuild = () => ModelMgr.QueueModel.runningBuilds[0]?.ServerData.queueInfo.queueId ?? 0;

const upgrade = (facilityId: FacilityType, draw: Draw) =>
  ModelMgr.ConsoleModel.onReqMsgStartLevelupFacility({ facilityId, buyQueue: draw.pick([true, false]) });

export default {
  requests: {
    'upgrade any facility': (draw) => upgrade(draw.pick(records()).facilityId, draw),
    'upgrade a plant or the store': (draw) => upgrade(draw.pick(FEW), draw),
    'upgrade the store': (draw) => upgrade(FacilityType.RESOURCE_STORE, draw),
    'buy a slot': () => ModelMgr.QueueModel.onReqMsgBuyQueue(QueueType.FACILITY_QUEUE),
    'cancel a build': () => ModelMgr.QueueModel.onReqMsgCancel({ value: someBuild() }),
    'finish a build': (draw) =>
      ModelMgr.QueueModel.onReqMsgImmediateCompletion({ queueId: someBuild(), useParticle: draw.pick([true, false]) }),
  },

  happenings: {
    'the means to build come': (ctx) =>
      giveGoods(ctx, [
        resourceGoods(ResourceId.ALLOY, 50_000),
        resourceGoods(ResourceId.ENERGY, 50_000),
        resourceGoods(ResourceId.BLUE_GEM, 300),
      ]),
  },

  routes: [
    RoutoType.Upgrade,
    RoutoType.PushFacilityInfo,
    RoutoType.PushActorQueueInfo,
    RoutoType.Cancel,
    RoutoType.ImmediateCompletion,
  ],

  mirrored: () => ({ facilities: records(), slots: ModelMgr.QueueModel.TotalQueueData }),

  stored: (ctx) => ({
    facilities: facilitiesAboard(ctx)
      .map(({ key }) => facilityInfo(ctx, key))
      .sort((a, b) => a.facilityId - b.facilityId),
    slots: ctx.player.queues,
  }),
} satisfies MirrorFeature;
