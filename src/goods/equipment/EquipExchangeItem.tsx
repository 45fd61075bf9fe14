/*
 * A pressable head in the list of heroes to swap with. The cell keeps its latest data, which
 * `setData` replaces and draws, and a press calls the callback found there, so a refilled cell
 * acts for its new hero.
 */
import { Component, prefab } from '@/engine';
import type { HeroInfo } from '@/player/messages';
import { HEAD_SIZE, HeroHead, type ArmyHeadItem } from '@/ui/hero';
import { Pressable } from '@/ui/kit';

export interface EquipExchangeItemData {
  hero: HeroInfo;
  isChecked: boolean;
  checkedItemCb(): void;
}

/** A hero to swap with. */
class EquipExchangeItem extends Component {
  head!: ArmyHeadItem;
  data: EquipExchangeItemData | null = null;

  setData(data: EquipExchangeItemData): void {
    const { heroId, level, geneLevel } = (this.data = data).hero;
    this.head.refresh(heroId, level, geneLevel, data.isChecked);
  }
}

export const equipExchangeItemPrefab = prefab(EquipExchangeItem, (cell) => (
  <Pressable {...HEAD_SIZE} onClick={() => cell.data?.checkedItemCb()}>
    <HeroHead ref={(head) => (cell.head = head)} />
  </Pressable>
));
