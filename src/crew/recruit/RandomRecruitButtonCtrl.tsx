/*
 * Works out what one random pull costs now and draws that on its key. load takes the offer and its
 * counters, settles on free, discounted or full price, and stores the amount in price, which the
 * owner of the key passes on when it is tapped. It then starts or clears the countdown to the next
 * free pull. The prefab at the end supplies the nodes, so load must not run before its refs are
 * set.
 */
import { Component, component, element, prefab, Solid, type Label } from '@/engine';
import type { ActorCountInfo } from '@/player/messages';
import { hasUsesLeft } from '@/runtime/rules/counters';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { keyPrice } from '@/ui/goods';
import { Body, FlagView, grid, KeyView, Lead, OUTLINE, palette, TimeLeft, type Flag, type Key } from '@/ui/kit';
import { CountdownComponent } from '@/ui/time';
import type { Offer } from './RecruitModel';
import { RecruitText } from './RecruitText';
import { discounted } from './rules/pulls';

interface RecruitButtonData {
  RecruitConfig: Offer;
  FreeCountInfo: ActorCountInfo;
  DiscountCountInfo: ActorCountInfo | undefined;
}

/** The key of a random pull: free, discounted or at its full price, under the time until it is free again. */
export class RandomRecruitButtonCtrl extends Component {
  key!: Key;
  freeNote!: Label;
  oldPrice!: Label;
  discountNote!: Flag;
  time!: Label;
  countdown!: CountdownComponent;
  /** In gems, and 0 while it is free. */
  price = 0;

  /** Whether this is the screen's amber key. */
  set isMain(isMain: boolean) {
    // The labels on the key change colour along with its rank, so that they suit the new
    // background.
    this.key.rank = isMain ? 'main' : 'second';
    this.freeNote.color = this.oldPrice.color = isMain ? palette.onWarm : palette.soft;
  }

  protected override onConfigured(): void {
    // The prefab creates both labels under the key itself; here they move into its line, the old
    // price ahead of the free note.
    this.key.line.addChild(this.oldPrice.node);
    this.key.line.addChild(this.freeNote.node);
  }

  load({ RecruitConfig: { cost, discount }, FreeCountInfo, DiscountCountInfo }: RecruitButtonData): void {
    const isFree = hasUsesLeft(FreeCountInfo);
    // A free use goes before a discounted one: with both left the key is free, and the discount
    // shows once the free uses are gone.
    const isDiscounted = !isFree && hasUsesLeft(DiscountCountInfo);
    const fullPrice = isFree ? undefined : cost[0];
    const price = fullPrice && isDiscounted ? discounted(fullPrice, discount) : fullPrice;
    // A free pull has no fullPrice, so this falls to 0, which RecruitModel.pull takes as free.
    this.price = price?.num ?? 0;
    this.freeNote.node.active = isFree;
    this.key.price = price ? keyPrice(price) : null;
    this.oldPrice.node.active = isDiscounted;
    this.oldPrice.text = String(fullPrice?.num ?? '');
    // The caption gets a tenth of the table value, so a discount of 80 is passed as 8.
    this.discountNote.text = isDiscounted ? caption(RecruitText.Discount, discount / 10) : '';
    // Passing 0 clears the label and starts no countdown, as there is nothing to wait for while a
    // use is left.
    this.countDownTo(isFree ? 0 : FreeCountInfo.recoveryTime);
  }

  private countDownTo(freeAt: number): void {
    const draw = (seconds: number) =>
      (this.time.text = caption(RecruitText.FreeIn, TimeMgr.getTimedurationStr(Math.ceil(seconds))));
    // The price stays until the server has given the pull back.
    const end = () => {
      this.time.text = '';
      this.freeNote.node.active = true;
    };
    this.time.text = '';
    this.countdown.reset();
    if (freeAt > 0) this.countdown.drawUntil(freeAt, draw, { FinishedHandle: end, ClosedHandle: end });
  }
}

export const PullKey = element(
  prefab(RandomRecruitButtonCtrl, (ctrl) => (
    <node
      width={328}
      height={grid.keyHeight}
      with={component(CountdownComponent, { ref: (countdown) => (ctrl.countdown = countdown) })}
    >
      <KeyView ref={(key) => (ctrl.key = key)} fill>
        <Body ref={(label) => (ctrl.oldPrice = label)} size={20} active={false}>
          <Solid color={palette.alert} left={-5} right={-5} height={2} />
        </Body>
        <Lead ref={(label) => (ctrl.freeNote = label)} text={caption(RecruitText.Free)} bold active={false} />
        <FlagView ref={(flag) => (ctrl.discountNote = flag)} kind="alert" left={0} top={-14} />
      </KeyView>
      <TimeLeft ref={(label) => (ctrl.time = label)} outline={OUTLINE} right={0} top={-36} />
    </node>
  )),
);
