/*
 * Takes a bid on one lot. show() notes the lot's id and works out the least bid, which the step
 * keys, the confirm key and the colour of the amount then go by, so it has to run before they mean
 * anything. Confirming passes the amount in the box to the auction model and closes the dialog, or
 * offers the exchange panel when the player's blue gems don't cover the least bid.
 */
import { element, prefab, type EditBox, type Label } from '@/engine';
import type { AuctionGoodsRow } from '@/goods/auction/AuctionModel';
import { AuctionText } from '@/goods/auction/AuctionText';
import { BlueGems, LotBox, shownGoods } from '@/goods/auction/lotViews';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { typedNumber } from '@/runtime/rules/numbers';
import { caption } from '@/runtime/text';
import { CountKeys, NumberInput } from '@/ui/controls';
import { askToConfirm } from '@/ui/dialog/confirm';
import type { GoodsHeadline } from '@/ui/goods';
import { Body, grid, palette, PrimaryButton, Row } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { UIManager } from '@/ui/UIManager';

const TOO_DEAR_COLOR = '#eb1d3f';

/**
 * Read afresh at each use, so a balance that changes while the box is open counts from the next
 * touch on.
 */
const blueGems = () => ModelMgr.PlayerModel.getActorResource(ResourceId.BLUE_GEM).cur;
const leastRise = () => Number(ResTableMgr.GetConstValueByKey('AuctionMinRisePrice'));

/** Asks for a bid. Its keys keep to what is allowed; a typed amount is the server's to judge. */
export class AuctionParchaseBox extends Piece {
  headline!: GoodsHeadline;
  price!: Label;
  costBox!: EditBox;
  protected override readonly refreshOn = [CustomEvents.UpdateProperty];
  private auctionId = 0;
  private leastBid = 0;

  show(row: AuctionGoodsRow): void {
    this.auctionId = row.auctionId;
    // A lot at 100 with a least rise of 10 opens the box at 110.
    this.leastBid = row.priceReward.num + leastRise();
    this.headline.show(shownGoods(row), null);
    this.price.text = String(row.priceReward.num);
    this.costBox.text = String(this.leastBid);
    this.redraw();
  }

  /**
   * Going up is limited by the balance alone and going down by the least bid alone, so a typed
   * amount outside the range can still be stepped back into it. With 125 gems, a least bid of 110
   * and a rise of 10, the first step up gives 120 and the next, to 130, leaves the box as it is.
   */
  onStep(direction: number): void {
    const bid = typedNumber(this.costBox.text) + direction * leastRise();
    if (direction > 0 ? bid <= blueGems() : bid >= this.leastBid) this.costBox.text = String(bid);
  }

  onClickBid(): void {
    // Measured against the least bid, not the typed amount: this only catches a player who could
    // not make any valid bid.
    if (blueGems() < this.leastBid) {
      const onConfirm = () => UIManager.showHoverPanel(UIPanelType.ExchangePanel);
      return askToConfirm({ text: AuctionText.TooFewGems, onConfirm });
    }
    const biddingPrice = typedNumber(this.costBox.text);
    ModelMgr.AuctionModel.onReqAuctionBidding({ auctionId: this.auctionId, biddingPrice });
    UIManager.closeHoverPanelByType(UIPanelType.AuctionDialogBox);
  }

  /**
   * The colour warns that the least bid is out of reach; typing a larger amount does not change
   * it.
   */
  protected override refresh(): void {
    this.costBox.configure({ color: blueGems() < this.leastBid ? TOO_DEAR_COLOR : palette.text });
  }
}

export const BidBoxView = element(
  prefab(AuctionParchaseBox, (box) => (
    <LotBox
      headlineRef={(headline) => (box.headline = headline)}
      terms={AuctionText.BidTerms}
      mainKey={
        <PrimaryButton name="BtnConfirm" text={caption(AuctionText.ConfirmBid)} onClick={() => box.onClickBid()} />
      }
    >
      <Row left={grid.padding} top={212} height={40} gap={grid.gap}>
        <Body text={caption(AuctionText.CurrentPrice)} tone="soft" />
        <BlueGems amountRef={(label) => (box.price = label)} />
      </Row>
      <Row left={grid.padding} top={264} gap={grid.gap}>
        <Body text={caption(AuctionText.YourBid)} tone="soft" />
        <CountKeys onStep={(direction) => box.onStep(direction)}>
          <NumberInput ref={(input) => (box.costBox = input)} name="Cost" width={176} />
        </CountKeys>
      </Row>
    </LotBox>
  )),
);
