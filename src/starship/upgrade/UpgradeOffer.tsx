/*
 * Shows what a next level costs and how long it takes, above a button that asks for it. The prefab
 * at the foot builds the nodes and hands them to the component through refs, so the setters and
 * setData rely on an instance made there. Data goes in through setData, and a click comes out
 * through onStart; nothing here checks whether the price can be paid.
 */
import { Component, element, prefab, Signal, type Label } from '@/engine';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { StarshipText } from '@/starship/StarshipText';
import { priceIn, PriceLineView, type PriceLine } from '@/ui/goods';
import { Fact, PrimaryButton, type Key } from '@/ui/kit';
import { DETAIL_FOOT } from './measures';

interface UpgradeOfferData {
  energy: number;
  alloy: number;
  /** With the player's speed bonus. */
  seconds: number;
  /** The key's caption. */
  verb: string;
}

/** What the next level costs and how long it takes, over the key that starts it. */
export class UpgradeOffer extends Component {
  costHeading!: Label;
  durationHeading!: Label;
  alloy!: PriceLine;
  energy!: PriceLine;
  duration!: Label;
  key!: Key;
  /**
   * Carries no arguments, so a listener must know by itself which upgrade the offer stands for.
   */
  readonly onStart = new Signal();

  /**
   * Replaces the default heading, StarshipText.Cost, which the prefab sets.
   */
  set costTitle(title: string) {
    this.costHeading.text = title;
  }

  set durationTitle(title: string) {
    this.durationHeading.text = title;
  }

  setData({ energy, alloy, seconds, verb }: UpgradeOfferData): void {
    this.alloy.setData(priceIn(ResourceId.ALLOY, alloy));
    this.energy.setData(priceIn(ResourceId.ENERGY, energy));
    // Zero or a negative number gives the caption AtOnce instead of a time; 90 would go through
    // the time formatter.
    this.duration.text = seconds > 0 ? TimeMgr.getTimedurationStr(seconds) : caption(StarshipText.AtOnce);
    this.key.text = verb;
  }
}

export const UpgradeOfferView = element(
  prefab(UpgradeOffer, (offer) => (
    <node {...DETAIL_FOOT} height={168}>
      <Fact
        textRef={(label) => (offer.costHeading = label)}
        text={caption(StarshipText.Cost)}
        left={0}
        top={0}
        height={40}
      >
        <PriceLineView ref={(line) => (offer.alloy = line)} form="need" />
        <PriceLineView ref={(line) => (offer.energy = line)} form="need" />
      </Fact>
      <Fact
        textRef={(label) => (offer.durationHeading = label)}
        text={caption(StarshipText.Duration)}
        valueRef={(label) => (offer.duration = label)}
        left={0}
        top={42}
        height={40}
      />
      <PrimaryButton
        ref={(key) => (offer.key = key)}
        name="BtnLevelup"
        left={0}
        right={0}
        bottom={0}
        onClick={() => offer.onStart.emit()}
      />
    </node>
  )),
);
