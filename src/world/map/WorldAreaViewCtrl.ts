/*
 * Keeps a camp overlay and a lock overlay for each row of the area table and shows one of the two.
 * `onLoad` registers the ids and starts the loads; a finished load stores its node and draws that
 * area, while the map events draw all areas again from the world model.
 */
import type { Node } from '@/engine';
import { prefabLibrary } from '@/runtime/assets/prefabLibrary';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { Piece } from '@/ui/Piece';
import { WorldAreaItem } from './WorldAreaItem';

const FOLDER = 'Prefabs/UI/MainScene/World/WorldAreaItems';

/** Tints each open area in the colour of its camp, and veils the locked ones. */
export class WorldAreaViewCtrl extends Piece {
  campLayer!: Node;
  lockLayer!: Node;
  protected override readonly refreshOn = [
    CustomEvents.WorldGetMapInfo,
    CustomEvents.WorldPushUnlockArea,
    CustomEvents.WorldUpdateMapItemServerData,
  ];
  private readonly overlays = new Map<number, { camp?: Node; lock?: Node }>();

  protected override onLoad(): void {
    for (const { id, prefab, lockPrefab } of ResTableMgr.rows(ResTableNames.mapAreaCfg)) {
      this.overlays.set(id, {});
      this.fetch(id, 'camp', `CampView/${prefab}`, this.campLayer);
      this.fetch(id, 'lock', `LockView/${lockPrefab}`, this.lockLayer);
    }
  }

  protected override refresh(): void {
    for (const areaId of this.overlays.keys()) this.draw(areaId);
  }

  private fetch(areaId: number, kind: 'camp' | 'lock', name: string, layer: Node): void {
    prefabLibrary.load(`${FOLDER}/${name}`, (_error, prefab) => {
      // A load can fail, or end after this component is gone.
      if (!prefab || !this.isValid) return;
      const { node } = prefab.instantiate();
      node.active = false;
      // Keeps the other kind as it is, since the two loads may end in either order.
      this.overlays.set(areaId, { ...this.overlays.get(areaId), [kind]: layer.addChild(node) });
      this.draw(areaId);
    });
  }

  private draw(areaId: number): void {
    const { camp, lock } = this.overlays.get(areaId) ?? {};
    // An area stays blank until both overlays are there; the load that ends second draws it.
    if (!camp || !lock) return;
    camp.requireComponent(WorldAreaItem).show(ModelMgr.WorldModel.getAreaMapCampType(areaId));
    camp.active = ModelMgr.WorldModel.checkUnlockArea(areaId);
    lock.active = !camp.active;
  }
}
