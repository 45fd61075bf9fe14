/*
 * Fills a bar of the home screen with one button for each activity type that has something open.
 * Each of the listed events rebuilds the row from the open activities and the type table, so the
 * bar keeps no state besides its kind.
 */
import { prefab } from '@/engine';
import type { ActivityTypeRow } from '@/activity/tables';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { Frozen } from '@/runtime/rules/records';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { PlainList, type TemplateList } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { activityBarItemPrefab } from './ActivityBarItem';

export enum BarType {
  Normal = 0,
  Specail = 1,
}

/** A strip of the home screen with a button for each type of which something is open. */
class ActivityBar extends Piece {
  /**
   * Decides which half of the types the bar shows.
   */
  BarType = BarType.Normal;
  items!: TemplateList<Frozen<ActivityTypeRow>>;
  protected override readonly refreshOn = [
    CustomEvents.PushActivityOpen,
    CustomEvents.PushActivityClose,
    CustomEvents.PushActivityTimeInfo,
    CustomEvents.RoleDataTaken,
  ];

  protected override refresh(): void {
    // A set, since several open activities can share one type and still get a single button.
    const open = new Set(Object.values(ModelMgr.ActivityModel.ActivityDatas).map(({ Config }) => Config.activityType));
    // Types with isRightAnchor 0 go to the Specail bar, the others to the Normal one, so no type
    // appears in both.
    const types = ResTableMgr.rows(ResTableNames.activityType).filter(
      ({ type, isRightAnchor }) => open.has(type) && (isRightAnchor === 0) === (this.BarType === BarType.Specail),
    );
    // The filter has made a new array, so sorting in place leaves the table's order alone.
    this.items.fill(types.sort((one, other) => one.displayOrder - other.displayOrder));
  }
}

export const activityBarPrefab = prefab(ActivityBar, (bar) => (
  <PlainList ref={(items) => (bar.items = items)} row={activityBarItemPrefab} direction="row" gap={0} />
));
