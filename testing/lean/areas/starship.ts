/*
 * Covers queues, facilities, troops and exploration. Where a whole value and something inside it
 * are both listed, the inner row needs a message in which the outer one was spared. The errand
 * pushes the stored exploration tasks unchanged, which gives the '' and 'tasks' rows one more
 * message each round.
 */
import { RoutoType } from '@/runtime/net/RoutoType';
import type { LeanArea } from '@testing/lean/LeanArea';

export default {
  missing: {
    ActorLogin: [
      'queues',
      'technologyInfos',
      'technologyInfos.*.queueInfo',
      'facilityInfos.*.queueInfo',
      'troopsInfo.queueInfo',
      'troopsInfo.amount',
      'exploreTaskInfo.tasks',
      'exploreTaskInfo.helper',
      'exploreTaskInfo.friendHelpCount',
      'exploreTaskInfo.friendHelpMaxCount',
    ],
    Upgrade: ['queueInfo'],
    PushFacilityInfo: ['queueInfo'],
    PushTechonlogyChange: ['queueInfo'],
    PushTroopsInfo: ['queueInfo', 'amount'],
    PushExploreTaskInfo: ['', 'tasks'],
    PushExploreTaskChange: [''],
  },
  collections: {
    ActorLogin: ['technologyInfos', 'exploreTaskInfo.tasks'],
    PushExploreTaskInfo: ['tasks'],
  },
  errands: {
    'the hangar makes its first offers': ({ server }, uid) =>
      server.withPlayer(uid, (ctx) => ctx.push(RoutoType.PushExploreTaskInfo, { tasks: ctx.player.exploreTasks })),
  },
} satisfies LeanArea;
