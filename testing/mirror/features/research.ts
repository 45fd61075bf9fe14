import { FacilityType, ResourceId } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { QueueInfo } from '@/starship/messages';
import type { PlayerStep } from '@server/core';
import { handOver, takePrice } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { troopsInfo } from '@server/features/starship/conscription';
import { exploreTaskInfo } from '@server/features/starship/exploration';
import { facilityLevel, setFacilityLevel } from '@server/features/starship/facilities';
import { freeTroopInfo } from '@server/features/starship/freeTroops';
import { technologyInfo } from '@server/features/starship/research';
import type { Draw } from '@testing/Draw';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const ROOMS = [
  FacilityType.SCIENTIFIC_RESEARCH_CENTER,
  FacilityType.PHYSICS_LABORATORY,
  FacilityType.BARRACKS,
  FacilityType.EXPLORE_HANGAR,
];

const technologies = () =>
  Object.values(ModelMgr.TechnologyModel.TotalTechnologyData).map(({ ServerData }) => ServerData);

function cancelOrFinish(draw: Draw, { queueId }: QueueInfo): void {
  if (draw.pick([true, false])) ModelMgr.QueueModel.onReqMsgCancel({ value: queueId });
  else ModelMgr.QueueModel.onReqMsgImmediateCompletion({ queueId, useParticle: false });
}

/** With the means and the room to use them. */
function furnishRooms(ctx: PlayerStep): void {
  for (const id of ROOMS) {
    const level = facilityLevel(ctx, id) + 1;
    if (ctx.tables.facilityCfg[id]?.facilityUpCfg[level]) setFacilityLevel(ctx, id, level);
  }
  takePrice(ctx, [resourceGoods(ResourceId.TROOPS, ctx.player.resources[ResourceId.TROOPS].cur)]);
  handOver(ctx, [resourceGoods(ResourceId.ENERGY, 20_000), resourceGoods(ResourceId.ALLOY, 20_000)]);
}

export default {
  requests: {
    'start a research'(draw) {
      const { TechnologyModel } = ModelMgr;
      const open = technologies().filter(({ technologyId, level }) =>
        TechnologyModel.checkMeetPreconditions(technologyId, level + 1),
      );
      TechnologyModel.onReqMsgResearchTechonlogy(draw.pick([...open.map(({ technologyId }) => technologyId), 1012]));
    },
    'end a research early'(draw) {
      for (const { ServerData } of ModelMgr.QueueModel.getBuildingTechnologyData())
        cancelOrFinish(draw, ServerData.queueInfo);
    },
    'conscript troops': (draw) => ModelMgr.BarracksModel.onReqMsgStartConscription({ value: draw.int(1, 100) }),
    'end a conscription early': (draw) => cancelOrFinish(draw, ModelMgr.BarracksModel.TroopsInfo.queueInfo),
    'take free troops': () => ModelMgr.BarracksModel.onReqMsgRecruitFreeTroop(),
    'send drones'(draw) {
      const { DiscoveryModel } = ModelMgr;
      DiscoveryModel.reqDiscoveryIdCanDoing(
        draw.int(0, 2),
        draw.pick([...DiscoveryModel.TaskDatas.map(({ id }) => id), 1001]),
      );
    },
  },

  happenings: { 'research room, barracks and hangar rise': furnishRooms },

  routes: [
    RoutoType.ResearchTechonlogy,
    RoutoType.PushTechonlogyChange,
    RoutoType.StartConscription,
    RoutoType.PushTroopsInfo,
    RoutoType.RecruitFreeTroop,
    RoutoType.PushFreeTroopInfo,
    RoutoType.ExploreTask,
    RoutoType.PushExploreTaskChange,
    RoutoType.PushExploreTaskDelete,
  ],

  mirrored() {
    const { TroopsInfo, FreeTroopInfo } = ModelMgr.BarracksModel;
    const { TaskDatas, HelpDatas, FriendCountInfo } = ModelMgr.DiscoveryModel;
    return {
      technologies: technologies(),
      barracks: [TroopsInfo, FreeTroopInfo],
      exploring: { tasks: TaskDatas, helper: HelpDatas, ...FriendCountInfo },
    };
  },

  stored: (ctx) => ({
    technologies: Object.values(ctx.tables.techCfg).map(({ technologyId }) => technologyInfo(ctx, technologyId)),
    barracks: [troopsInfo(ctx), freeTroopInfo(ctx)],
    exploring: exploreTaskInfo(ctx),
  }),
} satisfies MirrorFeature;
