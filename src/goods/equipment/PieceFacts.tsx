/*
 * Shows a piece's headline, description and properties in one column. PieceFactsView builds its
 * prefab inside the call because the width and the look go into the children's layout, and show
 * later fills those children from the piece and its table row.
 */
import { Component, element, prefab, type Label, type Node, type Props } from '@/engine';
import { goodsOf, pieceRow } from '@/goods/backpack/entries';
import type { EquipInfo } from '@/goods/messages';
import { caption } from '@/runtime/text';
import { EquipPropertiesView, GoodsHeadlineView, type EquipProperties, type GoodsHeadline } from '@/ui/goods';
import { Column, Paragraph } from '@/ui/kit';

/** All that there is to read about a piece. */
export class PieceFacts extends Component {
  headline!: GoodsHeadline;
  desc!: Label;
  properties!: EquipProperties;

  show(piece: EquipInfo, wearerLevel?: number): void {
    const row = pieceRow(piece);
    // Without a row nothing is touched, so the parts keep the piece shown before.
    if (!row) return;
    this.headline.show(goodsOf(piece), 1, wearerLevel);
    this.desc.text = caption(row.describe);
    this.properties.show(row, piece.mainProp, piece);
  }
}

/**
 * The width that each look keeps free beside the name. In a column 400 wide, `tip` leaves the name
 * 288 and `details` 260.
 */
const BESIDE_NAME = { tip: 112, details: 140 };

export function PieceFactsView({
  look,
  ...props
}: Props<PieceFacts> & { look: keyof typeof BESIDE_NAME; width: number }): Node {
  const { width } = props;
  const layout = prefab(PieceFacts, (facts) => (
    <Column gap={12} align="start">
      <GoodsHeadlineView
        ref={(headline) => (facts.headline = headline)}
        look={look}
        nameWidth={width - BESIDE_NAME[look]}
      />
      <Paragraph ref={(label) => (facts.desc = label)} width={width} />
      <EquipPropertiesView ref={(block) => (facts.properties = block)} width={width} />
    </Column>
  ));
  return element(layout)(props);
}
