import type { Node, Point, Size } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { RepairKit } from './FortressShipFixItem';

/** The ship's cell. */
type Berth = Size & { worldPos: Point };

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.FortressShipFixPanel]: Berth;
  }
}

/** The repair kits. It opens beside the ship, towards the middle, so that the player sees it mend. */
export class FortressShipFixPanel extends UIPanelBase<Berth> {
  box!: Node;
  kits!: DataList<RepairKit>;

  protected override readonly refreshOn = [CustomEvents.BackpackChnaged];

  protected override onShow({ worldPos, width }: Berth): void {
    const { x } = this.node.toLocal(worldPos);
    this.box.x = x + ((x < 0 ? 1 : -1) * (width + this.box.width)) / 2;
  }

  protected override refresh(): void {
    this.kits.fill(ModelMgr.FortressModel.getFixItemCfgs());
  }
}
