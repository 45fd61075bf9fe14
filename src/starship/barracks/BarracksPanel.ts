/*
 * Lets the player choose how many troops to conscript, then follows the conscription until it ends
 * or is cancelled. The chosen number is the panel's one piece of own state; stock, prices and the
 * running queue are read from the models on every refresh. The chooser's keys and slider go
 * through setConscriptionNumber, which bounds the number by mostTroops and repaints cost and time.
 * Starting, cancelling and finishing just send requests, and the panel changes when the resulting
 * events call for a refresh.
 */
import { clamp, trustMarkup, type Label, type Node, type ProgressBar, type RichText, type Slider } from '@/engine';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { colored, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent } from '@/runtime/wiring';
import { costOfTroops } from '@/starship/rules/conscription';
import { isRunning } from '@/starship/rules/waits';
import { askToConfirm } from '@/ui/dialog/confirm';
import { keyPrice, priceIn, type Price } from '@/ui/goods';
import type { Key } from '@/ui/kit';
import type { TemplateList } from '@/ui/list';
import type { CountdownLabel } from '@/ui/time';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { WidgetText } from '@/ui/WidgetText';
import { BarracksText } from './BarracksText';
import type { FreeTroopPart } from './FreeTroopPart';

const STEP = 100;
const TOTAL_COLORS = { cur: '#6ff7ff', max: '#d0eef3' };

const resource = (id: ResourceId) => ModelMgr.PlayerModel.getActorResource(id);

/** Turns energy and alloy into troops, and hands out the free ones. */
export class BarracksPanel extends UIPanelBase {
  total!: RichText;
  totalBar!: ProgressBar;
  freeTroops!: FreeTroopPart;

  idlePart!: Node;
  numberLabel!: Label;
  slider!: Slider;
  costs!: TemplateList<Price>;
  duration!: Label;
  btnConscript!: Key;

  busyPart!: Node;
  amount!: Label;
  countdown!: CountdownLabel;
  btnFinish!: Key;

  banPart!: Node;

  override isPanelTranparent = true;

  /**
   * UpdateProperty is here because stores and troops bound the number as well as the total.
   * RoleDataTaken covers changes that arrive with a new login.
   */
  protected override readonly refreshOn = [
    CustomEvents.StartConscription,
    CustomEvents.CompleteConscription,
    CustomEvents.CancelPayConscription,
    CustomEvents.UpdateFreeTroopInfo,
    CustomEvents.UpdateProperty,
    CustomEvents.RoleDataTaken,
  ];
  /**
   * A conscription finished for gems is announced like one that ran out; a cancelled one refreshes
   * the panel but gets no tip.
   */
  protected override readonly wiring = [
    onEvent(CustomEvents.StartConscription, () => showTip(BarracksText.Started)),
    onEvent(CustomEvents.CompleteConscription, announceRecruits),
  ];

  /**
   * Zero until the first refresh of the idle panel, which lifts it to 1 if at least one troop is
   * possible.
   */
  private number = 0;

  protected override refresh(): void {
    const { cur, max } = resource(ResourceId.TROOPS);
    this.total.text = trustMarkup(colored(cur, TOTAL_COLORS.cur) + colored(`/${max}`, TOTAL_COLORS.max));
    this.totalBar.progress = cur / max;
    this.freeTroops.refresh();

    const { queueInfo, amount } = ModelMgr.BarracksModel.TroopsInfo;
    const isBusy = isRunning(queueInfo);
    // At most one of the three parts is on. A running conscription comes first, so the notice of
    // full barracks waits until it is over.
    this.busyPart.active = isBusy;
    this.banPart.active = !isBusy && cur >= max;
    this.idlePart.active = !isBusy && cur < max;
    // The running part has its own keys in that place.
    this.btnConscript.node.active = !isBusy;
    // The old number is passed through the bounds again, as stores or room may have changed since
    // it was chosen.
    if (!isBusy) return this.setConscriptionNumber(this.number);
    this.amount.text = String(amount);
    this.countdown.countTo(queueInfo.endTime, ModelMgr.BarracksModel.secondsToConscript(amount));
  }

  /**
   * Reprices the finish key from the countdown, so the price falls while the panel is open, for
   * instance from 3 gems at five minutes to 1 in the last.
   */
  onTick(secondsLeft: number): void {
    this.btnFinish.price = keyPrice(gemsFor(secondsLeft));
  }

  /**
   * The lower bound is 1, or 0 when nothing can be conscripted. With room for 11, a wish of 111
   * becomes 11 and one of -89 becomes 1. Number, slider, cost and time are all set here, so other
   * methods should change the number through this one.
   */
  setConscriptionNumber(wanted: number): void {
    const { BarracksModel } = ModelMgr;
    const most = mostTroops();
    this.number = clamp(wanted, Math.min(1, most), most);
    this.numberLabel.text = String(this.number);
    this.slider.progress = this.number / most;
    this.slider.enabled = most > 0;
    this.costs.fill(costOfTroops(BarracksModel.Prices, this.number));
    this.duration.text = TimeMgr.getTimedurationStr(BarracksModel.secondsToConscript(this.number));
    this.btnConscript.closed = most === 0;
  }

  onStep(direction: number): void {
    this.setConscriptionNumber(this.number + direction * STEP);
  }

  onBtnEvenMax(): void {
    this.setConscriptionNumber(mostTroops());
  }

  /**
   * A fraction of a troop is dropped: half of 201 gives 100. The slider is then set to 100/201,
   * the place of the whole number.
   */
  onSliderEventConscription(progress: number): void {
    this.setConscriptionNumber(Math.floor(mostTroops() * progress));
  }

  onBtnEvenConscription(): void {
    ModelMgr.BarracksModel.onReqMsgStartConscription({ value: this.number });
  }

  onBtnEventCancel(): void {
    // Taken before the question, so the answer concerns the queue that was running when the key
    // was tapped, whatever runs by then.
    const { queueId } = ModelMgr.BarracksModel.TroopsInfo.queueInfo;
    askToConfirm({
      text: BarracksText.AskToCancel,
      onConfirm: () => ModelMgr.QueueModel.onReqMsgCancel({ value: queueId }),
    });
  }

  onBtnEventFinished(): void {
    const { queueId } = ModelMgr.BarracksModel.TroopsInfo.queueInfo;
    // A function, not a value, so a later call prices the time then left. endTime is in
    // milliseconds and now() in seconds, hence the division.
    const price = () => gemsFor(ModelMgr.BarracksModel.TroopsInfo.queueInfo.endTime / 1000 - TimeMgr.now());
    if (!ModelMgr.PlayerModel.isGoodsEnough(price())) return showTip(WidgetText.TooFewGems);
    askToConfirm({
      text: BarracksText.AskToFinish,
      // Once the time has run out the price is 0, and no number is handed over for the text.
      values: () => (price().num > 0 ? [price().num] : undefined),
      onConfirm() {
        SoundManager.playEffectByID(EffectType.build_expedite);
        ModelMgr.QueueModel.onReqMsgImmediateCompletion({ queueId, useParticle: false });
      },
    });
  }
}

function announceRecruits(): void {
  SoundManager.playEffectByID(EffectType.complete_tip);
  showTip(BarracksText.Finished);
}

/** As many as the stores pay for and the barracks hold. */
function mostTroops(): number {
  const { Energy, Alloy } = ModelMgr.BarracksModel.Prices;
  const { cur, max } = resource(ResourceId.TROOPS);
  // The scarcer store decides, and the quotient may be a fraction: 2019 alloy at 10 apiece gives
  // 201.9, floored to 201 below. Room below zero, with more troops than the barracks hold, counts
  // as 0.
  const affordable = Math.min(resource(ResourceId.ENERGY).cur / Energy, resource(ResourceId.ALLOY).cur / Alloy);
  return clamp(max - cur, 0, Math.floor(affordable));
}

/**
 * Both the price on the finish key and the one in its question come from here, so they follow the
 * same brackets.
 */
const gemsFor = (secondsLeft: number): Price =>
  priceIn(ResourceId.BLUE_GEM, ModelMgr.BarracksModel.calculationBlueGemPay(secondsLeft));
