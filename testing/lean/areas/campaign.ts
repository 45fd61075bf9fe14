/*
 * Lists the campaign fields that may be absent. The longer rows reach into records that shorter
 * rows remove, so they depend on a message in which the outer value was spared.
 */
import type { LeanArea } from '@testing/lean/LeanArea';

/**
 * Shared by the reply that creates an instance and the push that changes one.
 */
const INSTANCE = ['tacticList', 'buffList', 'supplyedTimes', 'suicide'] as const;

export default {
  missing: {
    GetCampaignList: [
      'list',
      'list.*.codeName',
      'list.*.legionName',
      'list.*.badgeId',
      'list.*.list',
      'list.*.campaignRecordInfo',
      'list.*.campaignRecordInfo.legionStatisticInfo',
      'list.*.campaignRecordInfo.myStatisticInfo',
      'list.*.campaignRecordInfo.actorStatisticInfo',
    ],
    CreateCampaignInstance: INSTANCE,
    PushCampaignInstanceChanged: INSTANCE,
    PushCampaignInstanceClose: ['rewards'],
  },
} satisfies LeanArea;
