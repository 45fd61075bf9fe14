import { Component, element, prefab, Signal, Sprite, type Label } from '@/engine';
import { ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { StarshipText } from '@/starship/StarshipText';
import { keyPrice } from '@/ui/goods';
import { Caption, Name, palette, PrimaryButton, Row, type Key } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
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
  alloy!: Label;
  energy!: Label;
  duration!: Label;
  key!: Key;
  readonly onStart = new Signal();

  set costTitle(title: string) {
    this.costHeading.text = title;
  }

  set durationTitle(title: string) {
    this.durationHeading.text = title;
  }

  setData({ energy, alloy, seconds, verb }: UpgradeOfferData): void {
    showCost(this.alloy, ResourceId.ALLOY, alloy);
    showCost(this.energy, ResourceId.ENERGY, energy);
    this.duration.text = seconds > 0 ? TimeMgr.getTimedurationStr(seconds) : caption(StarshipText.AtOnce);
    this.key.text = verb;
  }
}

function showCost(label: Label, id: ResourceId, num: number): void {
  const { amount, enough } = keyPrice({ type: RewardType.RESOURCE, id, num });
  label.text = amount;
  label.color = enough ? palette.text : palette.alert;
}

const Cost = ({ id, labelRef }: { id: ResourceId; labelRef: (label: Label) => void }) => (
  <Row gap={4}>
    <Sprite frame={frames.getSpriteFrameOfCostItem(id)} width={36} height={36} fit="contain" />
    <Name ref={labelRef} bold />
  </Row>
);

export const UpgradeOfferView = element(
  prefab(UpgradeOffer, (offer) => (
    <node {...DETAIL_FOOT} height={168}>
      <Row left={0} top={0} height={40} gap={16}>
        <Caption ref={(label) => (offer.costHeading = label)} text={caption(StarshipText.Cost)} />
        <Cost id={ResourceId.ALLOY} labelRef={(label) => (offer.alloy = label)} />
        <Cost id={ResourceId.ENERGY} labelRef={(label) => (offer.energy = label)} />
      </Row>
      <Row left={0} top={42} height={40} gap={16}>
        <Caption ref={(label) => (offer.durationHeading = label)} text={caption(StarshipText.Duration)} />
        <Name ref={(label) => (offer.duration = label)} bold />
      </Row>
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
