/*
 * Joins the task states sent by the server with their rows in activityTargetCfg, and sorts the
 * result for display.
 */
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { PlanEntry } from './ActivityCentreListItem';

/** The tasks of an activity: first those whose reward waits, then the open ones, then the rest. */
export function planEntries(activityId: number): PlanEntry[] {
  const items = Object.values(ModelMgr.ActivityPlanModel.getActivityContentByID(activityId)?.items ?? {});
  const rows = ResTableMgr.rows(ResTableNames.activityTargetCfg).filter((row) => row.activityId === activityId);
  // The flag is read from the activity's first row and then holds for all its tasks. Without rows
  // it is false.
  const cantGoto = rows[0]?.isShowBtnGoto === 0;
  const entries = items.flatMap((ServerData) => {
    const Config = rows.find(({ planId }) => planId === ServerData.planId);
    // A task without a row in the table is left out.
    return Config ? { ServerData, Config, cantGoto } : [];
  });
  // The order rests on the numeric values of PlanStatusType. The sort is stable, so tasks of equal
  // status stay in ascending order of plan id.
  return entries.sort((one, other) => one.ServerData.planStatus - other.ServerData.planStatus);
}
