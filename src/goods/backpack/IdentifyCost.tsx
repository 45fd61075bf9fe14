import { element, prefab } from '@/engine';
import type { EquipInfo } from '@/goods/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import { priceLinePrefab } from '@/ui/goods';
import { Fact, grid } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { BackpackText } from './BackpackText';
import { isUnidentified, pieceRow } from './entries';

/** What identifying a piece costs, against what the player has. It is hidden where there is nothing to identify. */
export class IdentifyCost extends Piece {
  list!: TemplateList<CommonGoodsInfo>;
  protected override readonly refreshOn = [CustomEvents.UpdateProperty];
  private costs: CommonGoodsInfo[] = [];

  show(piece: EquipInfo | null): void {
    this.costs = piece && isUnidentified(piece) ? paresGameGoods(pieceRow(piece)?.evaluateCost) : [];
    this.redraw();
    this.node.active = this.costs.length > 0;
  }

  protected override refresh(): void {
    this.list.fill(this.costs);
  }
}

export const IdentifyCostView = element(
  prefab(IdentifyCost, (cost) => (
    <Fact text={caption(BackpackText.IdentifyCost)}>
      <PlainList ref={(list) => (cost.list = list)} row={priceLinePrefab} direction="row" gap={grid.gap} />
    </Fact>
  )),
);
