import { Component, prefab } from '@/engine';
import type { ActivityTypeRow } from '@/activity/tables';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { Frozen } from '@/runtime/rules/records';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { onAnyEvent, whileAlive } from '@/runtime/wiring';
import { PlainList, type TemplateList } from '@/ui/list';
import { activityBarItemPrefab } from './ActivityBarItem';

export enum BarType {
  Normal = 0,
  Specail = 1,
}

const { PushActivityOpen, PushActivityClose, PushActivityTimeInfo, RoleDataTaken } = CustomEvents;

/** A strip of the home screen with a button for each type of which something is open. */
class ActivityBar extends Component {
  BarType = BarType.Normal;
  items!: TemplateList<Frozen<ActivityTypeRow>>;

  protected override onLoad(): void {
    const changes = [PushActivityOpen, PushActivityClose, PushActivityTimeInfo, RoleDataTaken];
    whileAlive(
      this,
      onAnyEvent(changes, () => this.refresh()),
    );
    this.refresh();
  }

  private refresh(): void {
    const open = new Set(Object.values(ModelMgr.ActivityModel.ActivityDatas).map(({ Config }) => Config.activityType));
    const types = ResTableMgr.rows(ResTableNames.activityType).filter(
      ({ type, isRightAnchor }) => open.has(type) && (isRightAnchor === 0) === (this.BarType === BarType.Specail),
    );
    this.items.fill(types.sort((one, other) => one.displayOrder - other.displayOrder));
  }
}

export const activityBarPrefab = prefab(ActivityBar, (bar) => (
  <PlainList ref={(items) => (bar.items = items)} row={activityBarItemPrefab} direction="row" gap={0} />
));
