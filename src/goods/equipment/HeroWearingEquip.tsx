/*
 * Draws one slot of a hero, filled or empty, and opens the piece in it. setData keeps the slot and
 * sets what differs between the two states both ways, so a refilled cell shows nothing of its
 * former slot. open relies on the slot kept there, and a tap and a long press both lead to it.
 */
import { Component, NineSlice, prefab, Sprite, type Label, type Node } from '@/engine';
import { goodsOf } from '@/goods/backpack/entries';
import type { EquipInfo } from '@/goods/messages';
import type { EquipType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { equipTypeFrame, GoodsIcon, goodsLook, type CommonGoods } from '@/ui/goods';
import { Caption, palette, Plate } from '@/ui/kit';
import { PiecePress } from './PiecePress';

export interface WornSlot {
  type: EquipType;
  piece: EquipInfo | null;
  open(piece: EquipInfo): void;
}

/** One of a hero's slots: the piece in it, or the kind that it takes. */
class HeroWearingEquip extends Component {
  press!: PiecePress;
  icon!: CommonGoods;
  emptyPart!: Node;
  kindIcon!: Sprite;
  label!: Label;
  private slot: WornSlot | null = null;

  setData(slot: WornSlot): void {
    const { type, piece } = (this.slot = slot);
    // Null for an empty slot. The label then falls back to the name of the kind, in the muted
    // color.
    const look = piece && goodsLook(goodsOf(piece));
    // One assignment for both, so that a slot can be pressed exactly when its icon is visible.
    this.press.interactable = this.icon.node.active = piece !== null;
    this.emptyPart.active = piece === null;
    // In an empty slot the icon keeps its former goods, which nobody sees because its node was
    // switched off above.
    if (piece) this.icon.refreshGoods(goodsOf(piece));
    this.kindIcon.frame = equipTypeFrame(type);
    this.label.text = look?.name ?? caption(ResTableMgr.row(ResTableNames.equipTypeCfg, type)?.name);
    this.label.color = look?.nameColor ?? palette.muted;
  }

  open(): void {
    if (this.slot?.piece) this.slot.open(this.slot.piece);
  }
}

const ICON = { width: 88, height: 88, top: 12 };

export const heroWearingEquipPrefab = prefab(HeroWearingEquip, (slot) => (
  <PiecePress
    ref={(press) => (slot.press = press)}
    width={192}
    height={140}
    onClick={() => slot.open()}
    onLongPress={() => slot.open()}
  >
    <Plate fill />
    <NineSlice ref={(ground) => (slot.emptyPart = ground.node)} frame="Kit/cell-empty" {...ICON}>
      <Sprite ref={(icon) => (slot.kindIcon = icon)} width={44} height={44} fit="contain" opacity={110} />
    </NineSlice>
    <GoodsIcon ref={(icon) => (slot.icon = icon)} {...ICON} showTips={false} />
    <Caption ref={(label) => (slot.label = label)} bottom={8} maxWidth={176} overflow="shrink" />
  </PiecePress>
));
