import type { ActivityType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { formatDate } from '@/runtime/rules/time';
import type { ActivityInfo } from './messages';

/** The frame of an activity's or a type's sign, by its picture id. */
export const activityIcon = (pictureId: number): string => `Activity/${ResTableMgr.GetResourceNameByID(pictureId)}`;

const day = (time: number) => formatDate(new Date(time), 'yy/MM/dd');

/** The first and the last day on which it runs. */
export const datesOf = ({ startTime, suspendTime }: ActivityInfo): string => `${day(startTime)}~${day(suspendTime)}`;

/** What is open of a type, in the order of its tabs. */
export const tabsOf = (type: ActivityType) =>
  ModelMgr.ActivityModel.getAllActivityDataByType(type).sort(
    (one, other) => one.Config.displayOrder - other.Config.displayOrder,
  );
