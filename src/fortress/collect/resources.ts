/*
 * Looks up resource and effect rows and turns them into the names, frame paths and output text
 * that the collection views share. resourceName accepts a missing row, while the frame and output
 * functions need a real one, so callers check first.
 */
import type { FortressResourceRow } from '@/fortress/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, levelText } from '@/runtime/text';

export const resourceRow = (resId: number) => ResTableMgr.row(ResTableNames.fortressResourceCfg, resId);

export const effectRow = (buffType: number) => ResTableMgr.row(ResTableNames.resourceReserveCfg, buffType);

export const resourceName = (row?: FortressResourceRow): string =>
  row ? caption(row.name) + levelText(row.level) : '';

export const resourceFrame = ({ picture }: FortressResourceRow): string => `FortressItem/${picture}`;

export const effectFrame = ({ iconid }: { iconid: number }): string =>
  `DailyActivity/${ResTableMgr.GetResourceNameByID(iconid)}`;

/**
 * The fraction is cut after the factor and the 60 are applied: an amount of 2.51 with factor 1.5
 * makes 225.9 and shows as 225/h.
 */
export const hourlyOutput = ({ amount }: FortressResourceRow, factor = 1): string =>
  `${Math.trunc(factor * amount * 60)}/h`;
