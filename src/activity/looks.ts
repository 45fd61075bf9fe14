import { ResTableMgr } from '@/runtime/ResTableMgr';

/** The frame of an activity's or a type's sign, by its picture id. */
export const activityIcon = (pictureId: number): string => `Activity/${ResTableMgr.GetResourceNameByID(pictureId)}`;
