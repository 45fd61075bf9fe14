/*
 * Shows one piece on a popup card with the keys that suit its state and the hero it is shown for.
 * `show` stores the piece and the hero, and each redraw works out from them which facts, cost and
 * keys are visible. The keys pass requests to the backpack model or open another panel. The card
 * does not remove itself: it emits `onClose`, and whoever holds it must act on that.
 */
import { element, prefab, Signal, type Label, type Node } from '@/engine';
import { BackpackText } from '@/goods/backpack/BackpackText';
import { isUnidentified, pieceRow, sharePiece } from '@/goods/backpack/entries';
import { IdentifyCostView, type IdentifyCost } from '@/goods/backpack/IdentifyCost';
import type { EquipInfo } from '@/goods/messages';
import { EquipWearType, FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { Caption, CloseButton, KeyLine, Popup, PrimaryButton, SecondaryButton, SignButton, type Key } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { EquipText } from './EquipText';
import { PieceFactsView, type PieceFacts } from './PieceFacts';

interface EquipDetailArg {
  equipInfo: EquipInfo;
  /** The hero whose tab shows the piece. With 0 it can only be read. */
  heroId: number;
}

/** One piece, and what can be done with it for a hero. */
export class EquipCard extends Piece {
  standing!: Label;
  facts!: PieceFacts;
  cost!: IdentifyCost;
  btnShare!: Node;
  btnStrength!: Key;
  btnTakeOff!: Key;
  btnWearOn!: Key;
  btnUnlock!: Key;
  /** Its owner takes it away. */
  readonly onClose = new Signal();
  /**
   * Wearing, taking off and identifying are only requested here; the card catches up with their
   * results through this event.
   */
  protected override readonly refreshOn = [CustomEvents.EquipChnaged];
  /**
   * Null until the first `show`, and until then a refresh or a key does nothing. Closing does not
   * clear it.
   */
  private shown: EquipDetailArg | null = null;

  show(shown: EquipDetailArg): void {
    this.shown = shown;
    this.redraw();
    this.node.active = true;
  }

  /**
   * An unidentified piece offers only the key to identify it. An identified one offers
   * strengthening, and either taking off or putting on. With hero 0 all of these are hidden, as
   * are sharing and the cost. The key to identify steps back to second rank when, say, a hero of
   * level 20 looks at a piece that needs 30.
   */
  protected override refresh(): void {
    if (!this.shown) return;
    const { equipInfo, heroId } = this.shown;
    const isWorking = heroId !== 0;
    // A piece that is gone, or somebody else's, stays as it was shown.
    const piece = (isWorking && ModelMgr.BackpackModel.getEquipInfoByUuid(equipInfo.equipUuid)) || equipInfo;
    // Worn by any hero, not just by the one the card is shown for.
    const isWorn = piece.heroId !== 0;
    const isUsable = isWorking && !isUnidentified(piece);
    this.standing.text = isWorking ? caption(isWorn ? EquipText.Worn : EquipText.Unworn) : caption(UIText.Equipment);
    const heroLevel = ModelMgr.PlayerModel.getHeroLv(heroId);
    this.facts.show(piece, isWorking ? heroLevel : undefined);
    this.facts.headline.icon.showTips = true;
    this.cost.show(isWorking ? piece : null);
    this.btnShare.active = isWorking;
    this.btnStrength.node.active = isUsable;
    this.btnTakeOff.node.active = isUsable && isWorn;
    this.btnWearOn.node.active = isUsable && !isWorn;
    // `isUsable` already includes `isWorking`, so what remains here is exactly the unidentified
    // piece of a working card.
    this.btnUnlock.node.active = isWorking && !isUsable;
    // What he cannot wear yet is not the next step.
    this.btnUnlock.rank = heroLevel < (pieceRow(piece)?.levelLimit ?? 0) ? 'second' : 'main';
  }

  /**
   * Serves both putting on and taking off. The card closes at once, without waiting for the
   * answer.
   */
  onclickBtnWear(wearType: EquipWearType): void {
    if (this.shown) ModelMgr.BackpackModel.reqEquipWear(this.shown.equipInfo.equipUuid, this.shown.heroId, wearType);
    this.onClose.emit();
  }

  /**
   * The card stays open, unlike after wearing, so that the identified piece can be seen and used
   * on it.
   */
  onclickBtnUnlock(): void {
    if (this.shown) ModelMgr.BackpackModel.reqEquipUnlock(this.btnUnlock.node, this.shown.equipInfo.equipUuid);
  }

  /**
   * The lock is tested before anything closes, so a player without the function keeps his card.
   */
  onclickBtnStrength(): void {
    if (!this.shown || UIManager.isPanelLocking(FunctionUnlockType.EQUIP_STRENGTHEN)) return;
    this.onClose.emit();
    // A hero's detail that hovers would lie over the room.
    UIManager.closeHoverPanelByType(UIPanelType.HeroDetailPanel);
    // `shown` still holds the piece after `onClose`, so the room can open at it.
    UIManager.showPanel(UIPanelType.EquipmentRoomPanel, this.shown.equipInfo.equipUuid);
  }

  onclickBtnShare(): void {
    if (this.shown) sharePiece(this.shown.equipInfo);
  }
}

export const CARD = { width: 330, height: 600 };
/**
 * Taken off on both sides, it leaves 290 of the card's 330 for the facts and the keys.
 */
const INSET = 20;

/**
 * All four keys share one line, of which at most two are active at a time.
 */
export const EquipCardView = element(
  prefab(EquipCard, (card) => (
    <Popup {...CARD}>
      <Caption ref={(label) => (card.standing = label)} tone="light" left={INSET} top={20} />
      <PieceFactsView ref={(facts) => (card.facts = facts)} look="tip" width={CARD.width - 2 * INSET} top={64} />
      <SignButton
        ref={(key) => (card.btnShare = key.node)}
        name="BtnShare"
        sign="share"
        tone="soft"
        right={64}
        top={0}
        onClick={() => card.onclickBtnShare()}
      />
      <CloseButton right={0} top={0} onClick={() => card.onClose.emit()} />
      <IdentifyCostView ref={(cost) => (card.cost = cost)} left={INSET} bottom={104} />
      <KeyLine left={INSET} right={INSET} bottom={INSET} widest={CARD.width - 2 * INSET}>
        <SecondaryButton
          ref={(key) => (card.btnStrength = key)}
          text={caption(EquipText.ToStrengthen)}
          onClick={() => card.onclickBtnStrength()}
        />
        <SecondaryButton
          ref={(key) => (card.btnTakeOff = key)}
          text={caption(EquipText.TakeOff)}
          onClick={() => card.onclickBtnWear(EquipWearType.TAKE_OFF)}
        />
        <PrimaryButton
          ref={(key) => (card.btnWearOn = key)}
          name="BtnWear"
          text={caption(UIText.Equipment)}
          onClick={() => card.onclickBtnWear(EquipWearType.WEAR_ON)}
        />
        <PrimaryButton
          ref={(key) => (card.btnUnlock = key)}
          text={caption(BackpackText.Identify)}
          sound={EffectType.build_expedite}
          onClick={() => card.onclickBtnUnlock()}
        />
      </KeyLine>
    </Popup>
  )),
);
