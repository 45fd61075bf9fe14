import { element, prefab } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { buildSpanOf, facilityFrame } from '@/starship/FacilityData';
import { TileFace, UpgradeTile } from '@/starship/upgrade/UpgradeTile';

/** A facility's tile. It hides while the player has no record of the facility. */
export class Facility extends UpgradeTile {
  /** The facility id. */
  Key = 0;

  refresh(): void {
    const { ConsoleModel } = ModelMgr;
    this.node.dataId = this.Key;
    const facility = ConsoleModel.getFacilityDataByID(this.Key);
    this.node.active = facility !== undefined;
    if (!facility) return;
    const { name, icon, selIcon, maxLv } = facility.Config;
    this.draw({
      name: caption(name),
      frame: facilityFrame(this.isSelected() ? selIcon : icon),
      level: facility.ServerData.level,
      maxLv,
      isAllowed: ConsoleModel.checkMeetPreconditions(this.Key),
      isAffordable: ConsoleModel.checkAdequateResources(this.Key),
      build: buildSpanOf(facility),
    });
  }

  protected override click(): void {
    super.click();
    EventMgr.emit(CustomEvents.SelectedFacility, this.Key);
  }
}

export const facilityPrefab = prefab(Facility, (tile) => <TileFace tile={tile} />);

export const FacilityView = element(facilityPrefab);
