/*
 * Shows the two keys for random pulls and keeps them in step with the player's counters. A refresh
 * loads each key with its offer and its free and discount counters, then decides which of the two
 * is the main one. A tap goes to RecruitModel.pull with the price that the last load left on the
 * key.
 */
import { element, prefab } from '@/engine';
import { RecruitType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { hasUsesLeft } from '@/runtime/rules/counters';
import { caption } from '@/runtime/text';
import { grid, Row } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { PullKey, type RandomRecruitButtonCtrl } from './RandomRecruitButtonCtrl';
import { RecruitText } from './RecruitText';
import { Pull, PULL_COUNTERS } from './rules/pulls';

const countersOf = (pull: Pull) => ({
  FreeCountInfo: ModelMgr.PlayerModel.getActorCountInfo(PULL_COUNTERS[pull].free),
  DiscountCountInfo: ModelMgr.PlayerModel.getActorCountInfo(PULL_COUNTERS[pull].discount),
});

/** The keys for one card and for five. */
export class RandomPulls extends Piece {
  single!: RandomRecruitButtonCtrl;
  five!: RandomRecruitButtonCtrl;
  protected override readonly refreshOn = [CustomEvents.PushActorCountChange, CustomEvents.UpdateProperty];

  set closed(closed: boolean) {
    this.single.key.closed = this.five.key.closed = closed;
  }

  protected override refresh(): void {
    this.load(this.single, Pull.Single);
    this.load(this.five, Pull.Five);
    // The single key leads while it has a free or a discounted use left, otherwise the five key
    // does. One is set to the opposite of the other, so the two never lead together.
    const isSingleFavoured = Object.values(countersOf(Pull.Single)).some(hasUsesLeft);
    this.single.isMain = isSingleFavoured;
    this.five.isMain = !isSingleFavoured;
  }

  private load(button: RandomRecruitButtonCtrl, pull: Pull): void {
    const RecruitConfig = ModelMgr.RecruitModel.getOffer(RecruitType.RANDOM, pull);
    const { FreeCountInfo, DiscountCountInfo } = countersOf(pull);
    // A missing discount counter is accepted, but without an offer or a free counter the key keeps
    // what it showed before.
    if (RecruitConfig && FreeCountInfo) button.load({ RecruitConfig, FreeCountInfo, DiscountCountInfo });
  }
}

function fit(button: RandomRecruitButtonCtrl, pull: Pull, text: RecruitText): RandomRecruitButtonCtrl {
  button.key.text = caption(text);
  // The price is read at the tap, not when the handler is added, when it would still be 0.
  button.key.onClick.add(() => ModelMgr.RecruitModel.pull(RecruitType.RANDOM, pull, button.price));
  return button;
}

export const RandomPullsView = element(
  prefab(RandomPulls, (pulls) => (
    <Row gap={grid.gap}>
      <PullKey ref={(button) => (pulls.single = fit(button, Pull.Single, RecruitText.PullOne))} name="BtnOnce" />
      <PullKey ref={(button) => (pulls.five = fit(button, Pull.Five, RecruitText.PullFive))} name="BtnMore" />
    </Row>
  )),
);
