import type { Label, Node, Point, Sprite } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { grid } from '@/ui/kit';
import { placeAt } from '@/ui/PointPopup';
import { bonusText } from '@/ui/tools/bonusText';
import { UIPanelBase } from '@/ui/UIPanelBase';

interface BuffDetail {
  propertyId: number;
  /** Where the touched icon is. */
  worldPos: Point;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.BuffDetailPanel]: BuffDetail;
  }
}

const GAP = 20;

/** The bubble beneath a buff's icon that says what it does. */
export class BuffDetailPanel extends UIPanelBase<BuffDetail> {
  box!: Node;
  icon!: Sprite;
  nameLabel!: Label;
  description!: Label;

  protected override refresh(): void {
    const { propertyId, worldPos } = this.cachedParms;
    const row = ResTableMgr.row(ResTableNames.propertyCfg, propertyId);
    this.box.active = row !== undefined;
    if (!row) return;
    this.icon.frame = `Property/${row.icon}`;
    this.nameLabel.text = caption(row.name);
    this.description.text = bonusText(row);
    placeAt(this.node, this.box, { x: worldPos.x, y: worldPos.y - GAP - this.box.height / 2 }, grid.margin);
  }
}
