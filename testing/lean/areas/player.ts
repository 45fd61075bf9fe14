/*
 * Lists the player's optional values. Most appear twice, because the login nests what the pushes
 * carry at the top: 'resources.*.lock' there is '*.lock' in the push.
 */
import type { LeanArea } from '@testing/lean/LeanArea';

export default {
  missing: {
    ActorLogin: [
      'basicInfo.legionName',
      'basicInfo.legionCodeName',
      'battleIdInfo',
      'fortressInfo.collectRecords',
      'resources.*.lock',
      'resources.*.recoveryTime',
      'integrals',
      'actorCdInfos',
      'actorCdInfos.*.cdMax',
    ],
    PushActorBasicInfo: ['legionName', 'legionCodeName', 'passExp'],
    PushResourceChange: ['*.lock', '*.recoveryTime'],
    PushActorCdChange: ['*.cdMax'],
    PushBuffAdd: ['endTime'],
  },
} satisfies LeanArea;
