/*
 * Draws one technology as a tile of the research tree and reports a tap on it. `refresh` reads the
 * model afresh and hands the tile's base class the level, what the next level allows, and the
 * research span. A tap goes out as an event with the technology's id.
 */
import { prefab } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { TileFace, UpgradeTile } from '@/starship/upgrade/UpgradeTile';
import { researchSpanOf, technologyFrame } from './TechnologyData';

/** A technology's tile. It hides while the player has no record of the technology. */
export class Technology extends UpgradeTile {
  /**
   * Has to be set before `refresh`, which looks the record up by it.
   */
  technologyId = 0;

  refresh(): void {
    const { TechnologyModel } = ModelMgr;
    const technology = TechnologyModel.getTechnologyDataByID(this.technologyId);
    this.node.active = technology !== undefined;
    if (!technology) return;
    const { name, icon, selIcon, maxLv } = technology.Config;
    const { level } = technology.ServerData;
    this.draw({
      name: caption(name),
      frame: technologyFrame(this.isSelected() ? selIcon : icon),
      level,
      maxLv,
      isAllowed: TechnologyModel.checkMeetPreconditions(this.technologyId, level + 1),
      isAffordable: TechnologyModel.checkAdequateResources(this.technologyId, level + 1),
      build: researchSpanOf(technology),
    });
  }

  protected override click(): void {
    // The base class handles the tap first, so listeners to the event run after that.
    super.click();
    EventMgr.emit(CustomEvents.SelectedTechnology, this.technologyId);
  }
}

export const technologyPrefab = prefab(Technology, (tile) => <TileFace tile={tile} />);
