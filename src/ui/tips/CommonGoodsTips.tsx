import { component, element, Layout, prefab, type Label, type Point } from '@/engine';
import type { EquipRow } from '@/goods/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { isItemType, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import {
  EquipPropertiesView,
  GoodsHeadlineView,
  ownedCount,
  type EquipProperties,
  type GoodsHeadline,
} from '@/ui/goods';
import { CloseButton, Paragraph, Popup } from '@/ui/kit';
import { PointPopup } from '@/ui/PointPopup';

export interface GoodsTipsData {
  data: CommonGoodsInfo;
  /** The middle of the touched icon, and its height. */
  worldPos: Point;
  size: number;
}

/** The card of an item or a piece of equipment, beside its icon. */
export class CommonGoodsTips extends PointPopup {
  headline!: GoodsHeadline;
  desc!: Label;
  equipPart!: EquipProperties;

  show({ data, worldPos, size }: GoodsTipsData): void {
    const isItem = isItemType(data.type);
    const item = isItem ? ResTableMgr.row(ResTableNames.itemCfg, data.id) : undefined;
    const piece = isItem ? undefined : ResTableMgr.row(ResTableNames.equipCfg, data.id);
    if (item) this.desc.text = caption(item.desc);
    else if (piece) this.drawProperties(data, piece);
    else return;

    this.headline.show(data, isItem ? ownedCount(data) : 0);
    this.desc.node.active = isItem;
    this.equipPart.node.active = !isItem;
    this.openBeside({ x: worldPos.x, y: worldPos.y - size / 2, width: 0, height: size });
  }

  private drawProperties(goods: CommonGoodsInfo, piece: EquipRow): void {
    const { propType = 0, value = 0 } = ResTableMgr.row(ResTableNames.equipPropCfg, piece.mainPropId) ?? {};
    this.equipPart.show(piece, { propType, propValue: value }, goods);
  }
}

const WIDTH = 360;
const PADDING = 20;

export const CommonGoodsTipsView = element(
  prefab(CommonGoodsTips, (tip) => (
    <node fill>
      <Popup
        name="Body"
        with={component(Layout, { direction: 'column', gap: 14, paddingX: PADDING, paddingY: PADDING })}
      >
        <GoodsHeadlineView ref={(headline) => (tip.headline = headline)} look="tip" width={WIDTH} nameWidth={212} />
        <Paragraph ref={(label) => (tip.desc = label)} width={WIDTH} />
        <EquipPropertiesView ref={(block) => (tip.equipPart = block)} width={WIDTH} />
        <CloseButton right={0} top={4} onClick={() => tip.close()} />
      </Popup>
    </node>
  )),
);
