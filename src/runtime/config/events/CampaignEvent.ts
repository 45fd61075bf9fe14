/**
 * Campaign event names, fixed at compile time as a readonly tuple.
 */
export const CampaignEvent = [
  'CreateCampaignInstance',
  'CampaignInstanceChanged',
  'CampaignInstanceClose',
  'RefreshCampaignRedPoint',
  'CampaignSuicide',
  'CampaignResultClosed',
] as const;
