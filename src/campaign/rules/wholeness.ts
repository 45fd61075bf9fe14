/*
 * Completes what the server sent, so that readers can use lists and counts without checking for
 * them. Defaults stand before the spread, and a value that was sent replaces its default.
 */
import type {
  CampaignInfo,
  CampaignInstance,
  CampaignRecordInfo,
  CloseInfo,
  SentCampaign,
  SentInstance,
  SentResult,
} from '@/campaign/messages';

// Fills in what a server may leave out.

const NO_RECORD: CampaignRecordInfo = {
  useTime: 0,
  startTime: 0,
  endTime: 0,
  joinActors: 0,
  humanTotalDead: 0,
  monsterTotalDead: 0,
  kernelFailNum: 0,
  legionStatisticInfo: [],
  myStatisticInfo: { rank: -1, name: '', occupyNum: 0, contribution: 0 },
  actorStatisticInfo: [],
  npcUnlock: false,
  npcGroupId: 0,
};

/**
 * The record is merged after `...sent`, or a partial one would replace the whole. Its default
 * lists are shared between campaigns and must not be changed in place.
 */
export const wholeCampaign = (sent: SentCampaign): CampaignInfo => ({
  legionName: '',
  badgeId: 0,
  list: [],
  ...sent,
  campaignRecordInfo: { ...NO_RECORD, ...sent.campaignRecordInfo },
});

export const wholeResult = (sent: SentResult): CloseInfo => ({ rewards: [], ...sent });

/**
 * `closeInfo` is taken out first and put back only if it was sent, completed by `wholeResult`.
 */
export const wholeInstance = ({ closeInfo, ...sent }: SentInstance): CampaignInstance => ({
  tacticList: [],
  buffList: [],
  croplandList: [],
  supplyedTimes: 0,
  suicide: false,
  ...sent,
  ...(closeInfo && { closeInfo: wholeResult(closeInfo) }),
});
