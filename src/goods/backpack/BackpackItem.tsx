import { Component, prefab } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { GoodsHeadlineView, type GoodsHeadline } from '@/ui/goods';
import { ListRow, Pressable } from '@/ui/kit';
import { countOf, goodsOf, type BackpackEntry } from './entries';

export interface BackpackItemData<Entry extends BackpackEntry = BackpackEntry> {
  itemOrEquipDatas: Entry;
  isChecked: boolean;
  itemSelectCb(entry: Entry): void;
}

/** A stack or a piece of equipment as a cell of a grid. Its owner keeps the choice. */
class BackpackItem extends Component {
  ground!: ListRow;
  headline!: GoodsHeadline;
  /** Whether the chosen cell answers a touch too. */
  picksAgain = false;
  private data: BackpackItemData | null = null;

  setData(data: BackpackItemData): void {
    this.data = data;
    this.ground.draw(0, { chosen: data.isChecked });
    this.headline.show(goodsOf(data.itemOrEquipDatas), countOf(data.itemOrEquipDatas));
  }

  onClick(): void {
    if (!this.data || (this.data.isChecked && !this.picksAgain)) return;
    SoundManager.playEffectByID(EffectType.click);
    this.data.itemSelectCb(this.data.itemOrEquipDatas);
  }
}

/** The least: a grid stretches its cells. */
export const CELL_WIDTH = 300;

export const backpackItemPrefab = prefab(BackpackItem, (cell) => (
  <Pressable width={CELL_WIDTH} height={116} sound={EffectType.None} onClick={() => cell.onClick()}>
    <ListRow ref={(ground) => (cell.ground = ground)} fill />
    <GoodsHeadlineView ref={(headline) => (cell.headline = headline)} look="cell" nameWidth={172} left={12} top={10} />
  </Pressable>
));
