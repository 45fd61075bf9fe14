/*
 * Lets the player pick an amount of red gems and shows how many blue ones it yields. The text of
 * the edit box is the only place where the amount is kept: the keys write it through choose,
 * typing writes it directly, and the `amount` getter reads it back within 0 and the gems held.
 * refresh derives the rest from that.
 */
import { clamp, type EditBox, type Label } from '@/engine';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { typedNumber } from '@/runtime/rules/numbers';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, showTip } from '@/runtime/text';
import type { Key } from '@/ui/kit';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { StoreText } from './StoreText';

const redGems = () => ModelMgr.PlayerModel.getActorResource(ResourceId.RED_GEM).cur;
const ratio = () => Number(ResTableMgr.GetConstValueByKey('GemsSubscriptionRatio'));

/** Asks how many red gems to turn into blue ones. It stays open after an exchange. */
export class ExchangeSapphire extends UIPanelBase {
  des!: Label;
  heldCount!: Label;
  getCount!: Label;
  amountBox!: EditBox;
  exchangeKey!: Key;

  protected override readonly refreshOn = [CustomEvents.UpdateProperty];

  private get amount(): number {
    return clamp(typedNumber(this.amountBox.text), 0, redGems());
  }

  protected override onShow(): void {
    this.amountBox.text = '0';
    this.des.text = caption(StoreText.Rate, ratio());
  }

  protected override refresh(): void {
    const { amount } = this;
    this.heldCount.text = String(redGems());
    this.exchangeKey.node.gray = redGems() === 0;
    // The text is left alone while the player types. Afterwards the clamped amount replaces it:
    // 500 typed with 120 gems held becomes 120.
    if (!this.amountBox.isEditing) this.amountBox.text = String(amount);
    this.getCount.text = String(amount * ratio());
  }

  OnEdictTextEnd(): void {
    this.refresh();
  }

  onStep(direction: number): void {
    // Need not check the upper end: with all 120 gems chosen this passes 121, and refresh brings
    // it back to 120.
    this.choose(this.amount + direction);
  }

  btnMAx(): void {
    this.choose(redGems());
  }

  btnExchange(): void {
    const value = this.amount;
    SoundManager.playEffectByID(value > 0 ? EffectType.cash_arrive : EffectType.fail_tip);
    if (value > 0) ModelMgr.ExchangeModel.reqExchangeGem({ value });
    else showTip(StoreText.ChooseAmount);
  }

  private choose(amount: number): void {
    this.amountBox.text = String(amount);
    this.refresh();
  }
}
