/*
 * Shows what can be done next with a piece in the equipment room, identifying it or strengthening
 * it at a price, and plays the result. `show` receives the piece from the panel and `refresh`
 * redraws everything from it. A try is sent to the model, and its result returns as an event that
 * starts the strike, the effects and the words. When the words have gone, the equipment event is
 * emitted, which makes the panel hand over the piece again with its new level.
 */
import type { Label, RichText } from '@/engine';
import { isUnidentified, pieceRow } from '@/goods/backpack/entries';
import type { IdentifyCost } from '@/goods/backpack/IdentifyCost';
import { StrengthenShowType, type EquipStrengthenResult } from '@/goods/backpack/strengthenResult';
import type { EquipInfo } from '@/goods/messages';
import { nextStepOf } from '@/goods/rules/equipment';
import { MainUIFacility } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, richCaption, showTip } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { askToConfirm } from '@/ui/dialog/confirm';
import { goodsLook, ownedCount } from '@/ui/goods';
import { palette, type Choice, type Key } from '@/ui/kit';
import { Refreshable } from '@/ui/Refreshable';
import { UIEffect } from '@/ui/UIEffect';
import type { Anvil } from './Anvil';
import type { EquipStrengthItem } from './EquipStrengthItem';
import type { EquipStrengthTips } from './EquipStrengthTips';
import { EquipText } from './EquipText';
import type { PieceFacts } from './PieceFacts';

const EFFECTS = {
  [StrengthenShowType.Rose]: UIEffect.StrengthenRose,
  [StrengthenShowType.Stayed]: UIEffect.StrengthenStayed,
  [StrengthenShowType.Fell]: UIEffect.StrengthenFell,
};

const isOwned = (goods: CommonGoodsInfo) => ownedCount(goods) >= goods.num;

const roomLevel = () => ModelMgr.ConsoleModel.getFacilityLevelByID(MainUIFacility.EquipmentRoom);
/**
 * A piece of level 5 in a room of level 5 is at the limit; at level 4 it may still rise.
 */
const isAtRoomLimit = ({ strengthenLevel }: EquipInfo) => strengthenLevel >= roomLevel();

/** The chosen piece with the price of its next level, and the outcome of a try. */
export class EquipmentStoreRightPart extends Refreshable {
  anvil!: Anvil;
  facts!: PieceFacts;
  readonly costCells: EquipStrengthItem[] = [];
  identifyCost!: IdentifyCost;
  protection!: Choice;
  protectionText!: RichText;
  limitNote!: Label;
  btnStrengthen!: Key;
  btnUnlock!: Key;
  tips!: EquipStrengthTips;
  /**
   * A change of property is ignored while the words are showing, so that the new state does not
   * appear before the outcome has been told.
   */
  protected override readonly wiring = [
    onEvent(CustomEvents.EquipStrengBack, (result) => this.showStrengTips(result)),
    onEvent(CustomEvents.UpdateProperty, () => this.tips.isShowing || this.refresh()),
  ];
  private piece: EquipInfo | null = null;
  /**
   * Kept from the last drawing, so the key decides by the same cost that the player sees.
   */
  private protectCost: CommonGoodsInfo | null = null;

  show(piece: EquipInfo | null): void {
    this.piece = piece;
    this.node.active = piece !== null;
    this.refresh();
  }

  protected override refresh(): void {
    const { piece } = this;
    if (!piece) return;
    const isIdentified = !isUnidentified(piece);
    // An unidentified piece has no step, and so shows no price, no protection and no key to
    // strengthen.
    const step = isIdentified ? nextStepOf(ResTableMgr.tables, piece) : undefined;
    const costs = paresGameGoods(step?.cost);
    this.anvil.show(piece, roomLevel());
    this.facts.show(piece);
    this.identifyCost.show(piece);
    // Cells past the end of the price get undefined and hide: with two costs, a third cell goes.
    this.costCells.forEach((cell, index) => cell.refresh(costs[index]));
    // Only the first protecting material counts; without one the choice is hidden.
    this.drawProtection(paresGameGoods(step?.protectCost)[0] ?? null);
    this.btnUnlock.node.dataId = this.btnStrengthen.node.dataId = piece.equipUuid;
    this.btnUnlock.node.active = !isIdentified;
    this.btnStrengthen.node.active = step !== undefined;
    // An empty price counts as paid. This comes before the grey is added, since `||=` below can
    // only add grey and never lift it.
    this.btnStrengthen.closed = !costs.every(isOwned);
    // It still says why when it is touched.
    this.btnStrengthen.node.gray ||= isAtRoomLimit(piece);
    // An identified piece without a next step is either finished or, when its limit is 0 or its
    // row is missing, could never be strengthened.
    this.limitNote.node.active = isIdentified && !step;
    this.limitNote.text = caption(pieceRow(piece)?.strengthenLimit ? EquipText.AtLimit : EquipText.CannotStrengthen);
  }

  /**
   * The room's limit is tested first, so no question about protection is asked for a try that
   * cannot be made.
   */
  onclickBtnStrengthen(): void {
    const { piece, protectCost } = this;
    if (!piece) return;
    if (isAtRoomLimit(piece)) {
      showTip(EquipText.RoomTooLow);
      SoundManager.playEffectByID(EffectType.fail_tip);
      return;
    }
    const model = ModelMgr.BackpackModel;
    // Bound to the piece of this touch, so an answer given later still concerns that piece.
    const strengthen = () => model.reqEquipStrengthen(piece.equipUuid);
    // The question comes only if protection is switched on but its material falls short, as with 1
    // owned of 2 needed. Otherwise the request goes out directly.
    if (!model.getStrengthenProtectState() || !protectCost || isOwned(protectCost)) strengthen();
    else askToConfirm({ text: EquipText.UnprotectedQuestion, onConfirm: strengthen });
  }

  onclickBtnUnlock(): void {
    if (this.piece) ModelMgr.BackpackModel.reqEquipUnlock(this.btnUnlock.node, this.piece.equipUuid);
  }

  /**
   * The tick shows the state kept by the model, even if the material is short; the shortage shows
   * only in the colour.
   */
  private drawProtection(cost: CommonGoodsInfo | null): void {
    this.protectCost = cost;
    this.protection.node.active = cost !== null;
    if (!cost) return;
    const color = isOwned(cost) ? '#ffffff' : palette.alert;
    this.protection.isChecked = ModelMgr.BackpackModel.getStrengthenProtectState();
    this.protectionText.text = richCaption(
      EquipText.Protection,
      goodsLook(cost).frame,
      color,
      ownedCount(cost),
      cost.num,
    );
  }

  /** Every view of equipment learns the new level only when the words have gone. */
  private showStrengTips(result: EquipStrengthenResult): void {
    // Closed against a further try during the show; the next `refresh` decides anew whether it
    // opens.
    this.btnStrengthen.closed = true;
    this.anvil.strike(result.showType);
    // The anvil and the cells of the price all flash with the same effect.
    for (const { effect } of [this.anvil, ...this.costCells]) effect.play(EFFECTS[result.showType]);
    this.tips.show(result, () => EventMgr.emit(CustomEvents.EquipChnaged));
  }
}
