/*
 * Lets the player choose how much of one stack or piece to put up for auction, and sends the
 * request. The caller passes a backpack entry to refresh, which sets the unit and the range; the
 * step keys, the key for the most and the slider then all end in choose, the one place that sets
 * the count and redraws it. The sell key sends the count that choose left behind.
 */
import { clamp, Component, element, prefab, type Label, type Slider } from '@/engine';
import { AuctionText } from '@/goods/auction/AuctionText';
import { LotBox } from '@/goods/auction/lotViews';
import type { AuctionListing } from '@/goods/auction/messages';
import { countOf, goodsOf, isPiece, type BackpackEntry } from '@/goods/backpack/entries';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, showTip } from '@/runtime/text';
import { CountField, CountKeys } from '@/ui/controls';
import type { GoodsHeadline } from '@/ui/goods';
import { Body, Caption, Column, grid, Heading, palette, PrimaryButton, Row, SliderBar, type Key } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';

const COUNT_COLOR = '#6ff7ff';

/** Asks how many to put up: whole sale units, up to the most that one listing takes. */
export class AuctionSellBox extends Component {
  headline!: GoodsHeadline;
  countLabel!: Label;
  totalLabel!: Label;
  unitLabel!: Label;
  slider!: Slider;
  sellKey!: Key;
  /**
   * Null until refresh has run. The num is left out because it is added at the moment of selling.
   */
  private goods: Omit<AuctionListing, 'num'> | null = null;
  private unit = 1;
  /** What the whole slider stands for. */
  private range = 1;
  /** 0 while the stack is smaller than a sale unit. */
  private count = 0;

  refresh(entry: BackpackEntry): void {
    const goods = goodsOf(entry);
    const held = countOf(entry);
    this.goods = { type: goods.type, uuid: isPiece(entry) ? entry.equipUuid : entry.uuid };
    this.unit = isPiece(entry) ? 1 : entry.cfg.quantityUnit;
    // With 120 held and a limit of 99 the slider ends at 99, while the label beside the count
    // still says /120.
    this.range = isPiece(entry) ? 1 : Math.min(held, entry.cfg.AuctionNumMax);
    this.headline.show(goods, null);
    this.totalLabel.text = `/${held}`;
    this.unitLabel.text = caption(AuctionText.SaleUnit, this.unit);
    this.unitLabel.node.active = this.unit > 1;
    this.sellKey.node.gray = held < this.unit;
    // Must come last, since choose reads the unit and range set above. The box opens with one sale
    // unit chosen.
    this.choose(this.unit);
  }

  /**
   * The clamp in choose holds the ends: a step down from one unit stays at one unit.
   */
  onStep(direction: number): void {
    this.choose(this.count + direction * this.unit);
  }

  onSlide(progress: number): void {
    this.choose(progress * this.range);
  }

  /**
   * Without goods or with a count of 0 the player gets a tip and no request is sent. The key has
   * no sound of its own, so the refusal plays one here.
   */
  onClickSell(): void {
    if (!this.goods || this.count === 0) {
      SoundManager.playEffectByID(EffectType.fail_tip);
      return showTip(AuctionText.BelowSaleUnit);
    }
    ModelMgr.AuctionModel.onReqAuction({ ...this.goods, num: this.count });
    // Closes at once, without waiting for a reply.
    UIManager.closeHoverPanelByType(UIPanelType.AuctionDialogBox);
  }

  private choose(wanted: number): void {
    const { unit, range } = this;
    const isEnough = range >= unit;
    // Clamped first, then rounded down to whole units: with a unit of 10 and a range of 35, a
    // wanted 27 gives 20, 35 gives 30 and 3 gives 10.
    this.count = isEnough ? Math.floor(clamp(wanted, unit, range) / unit) * unit : 0;
    // If no unit can be filled, the label shows what is required: 3 held with a unit of 10 reads
    // 10/3 in the alert colour.
    this.countLabel.text = String(isEnough ? this.count : unit);
    this.countLabel.color = isEnough ? COUNT_COLOR : palette.alert;
    // Taken from the rounded count, so the slider snaps to whole units. The most in a range of 35
    // with a unit of 10 is 30, which rests at about 0.86 and not at the end.
    this.slider.progress = isEnough ? this.count / range : 1;
  }
}

export const SellBoxView = element(
  prefab(AuctionSellBox, (box) => (
    <LotBox
      headlineRef={(headline) => (box.headline = headline)}
      terms={AuctionText.SaleTerms}
      mainKey={
        <PrimaryButton
          ref={(key) => (box.sellKey = key)}
          name="BtnConfirm"
          irrevocable
          text={caption(AuctionText.ConfirmSale)}
          sound={EffectType.None}
          onClick={() => box.onClickSell()}
        />
      }
    >
      <Column left={grid.padding} top={212} height={64} align="start" justify="center" gap={2}>
        <Body text={caption(AuctionText.Count)} tone="soft" />
        <Caption ref={(label) => (box.unitLabel = label)} />
      </Column>
      <Column right={grid.padding} top={212}>
        <CountKeys onStep={(direction) => box.onStep(direction)} onMost={() => box.onSlide(1)}>
          <CountField>
            <Row name="Count" gap={0}>
              <Heading ref={(label) => (box.countLabel = label)} />
              <Body ref={(label) => (box.totalLabel = label)} tone="soft" />
            </Row>
          </CountField>
        </CountKeys>
        <SliderBar
          ref={(slider) => (box.slider = slider)}
          name="Slider"
          width={344}
          onSlide={(progress) => box.onSlide(progress)}
        />
      </Column>
    </LotBox>
  )),
);
