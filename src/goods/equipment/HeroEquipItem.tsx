/*
 * Draws one spare piece as a pressable cell of a hero's tab. The list hands setData a record with
 * the piece and two callbacks, so the cell decides nothing itself: a tap or a long press goes
 * straight back to whoever built the record.
 */
import { Component, prefab } from '@/engine';
import { goodsOf } from '@/goods/backpack/entries';
import type { EquipInfo } from '@/goods/messages';
import { GoodsHeadlineView, type GoodsHeadline } from '@/ui/goods';
import { ListRow } from '@/ui/kit';
import { PiecePress } from './PiecePress';

export interface HeroEquipItemData {
  piece: EquipInfo;
  heroLevel: number;
  isChecked: boolean;
  itemSelectCb(): void;
  itemLongSelectCb(): void;
}

/** A piece that nobody wears, as a cell of a hero's tab. */
class HeroEquipItem extends Component {
  ground!: ListRow;
  headline!: GoodsHeadline;
  data: HeroEquipItemData | null = null;

  setData(data: HeroEquipItemData): void {
    this.data = data;
    this.ground.draw(0, { chosen: data.isChecked });
    this.headline.show(goodsOf(data.piece), 1, data.heroLevel);
  }
}

export const heroEquipItemPrefab = prefab(HeroEquipItem, (cell) => (
  <PiecePress
    width={294}
    height={116}
    onClick={() => cell.data?.itemSelectCb()}
    onLongPress={() => cell.data?.itemLongSelectCb()}
  >
    <ListRow ref={(ground) => (cell.ground = ground)} fill />
    <GoodsHeadlineView ref={(headline) => (cell.headline = headline)} look="cell" nameWidth={166} left={10} top={10} />
  </PiecePress>
));
