/*
 * Turns the raw numbers of a record into short texts for its figures.
 */
import { CampaignText } from '@/campaign/CampaignText';
import { DAY, HOUR } from '@/runtime/rules/time';
import { caption } from '@/runtime/text';

export function useTimeText(ms: number): string {
  const seconds = Math.trunc(ms / 1000);
  // Whole days, then the whole hours that remain, with minutes dropped: 93,600 seconds are 1 day
  // and 2 hours.
  const [days, hours] = [Math.trunc(seconds / DAY), Math.trunc((seconds % DAY) / HOUR)];
  return days > 0 ? caption(CampaignText.DaysAndHours, days, hours) : caption(CampaignText.Hours, hours);
}

export const soldiersText = (soldiers: number): string =>
  (soldiers / 10_000).toFixed(2) + caption(CampaignText.TenThousand);

/**
 * Without losses of ours there is nothing to divide by, so a dash stands in for the ratio.
 */
export const ratioText = (theirs: number, ours: number): string => (ours > 0 ? (theirs / ours).toFixed(2) : '-');
