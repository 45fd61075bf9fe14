import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Span } from '@/ui/time';
import type { FacilityInfo } from './messages';
import type { FacilityLevelRow, FacilityRow } from './tables';

export interface FacilityData {
  Config: FacilityRow;
  ServerData: FacilityInfo;
}

export const facilityFrame = (pictureId: number): string => `Facility/${ResTableMgr.GetResourceNameByID(pictureId)}`;

/** Nothing at the top level. */
export const nextLevelOf = ({ Config, ServerData }: FacilityData): FacilityLevelRow | undefined =>
  Config.facilityUpCfg[ServerData.level + 1];

/** A bar measures a build by the table's time, without the build speed. */
export const buildSpanOf = (facility: FacilityData): Span => ({
  endTime: facility.ServerData.queueInfo.endTime,
  seconds: nextLevelOf(facility)?.takeTime ?? 0,
});
