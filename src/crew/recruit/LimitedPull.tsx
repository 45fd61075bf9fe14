import { Component, element, prefab, trustMarkup, type RichText } from '@/engine';
import { RecruitType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, colored } from '@/runtime/text';
import { Column, Fact, PrimaryButton, RichBody, type Key } from '@/ui/kit';
import type { PromptRecruitInfo } from './messages';
import { showPrice } from './offerKey';
import type { Offer } from './RecruitModel';
import { RecruitText } from './RecruitText';
import { nextPrice } from './rules/pulls';

const COLORS = { left: '#51eafb', noneLeft: '#ee3a3b', limit: '#d0eef3' };

/** The key of a limited offer, with the price of its next pull, under the pulls that are left. */
export class LimitedPull extends Component {
  counter!: RichText;
  key!: Key;
  private number = 0;
  private price = 0;

  /** While a card is opening, a pull with a price waits: a double tap on the last free one must not pay for it. */
  load({ number, limit, cost }: Offer, { count }: PromptRecruitInfo, { isCardOpening = false } = {}): void {
    const left = limit - count;
    const free = cost.slice(count).filter(({ num }) => num === 0).length;
    const price = nextPrice(cost, count);
    this.number = number;
    this.price = price?.num ?? 0;
    this.counter.text = trustMarkup(
      colored(left, left > 0 ? COLORS.left : COLORS.noneLeft) +
        colored(`/${limit}`, COLORS.limit) +
        (free > 0 ? colored(caption(RecruitText.FreePulls, free), COLORS.left) : ''),
    );
    this.key.closed = left <= 0 || (isCardOpening && this.price > 0);
    this.key.rank = this.price > 0 ? 'second' : 'main';
    showPrice(this.key, price);
  }

  onBtnEventRecruit(): void {
    ModelMgr.RecruitModel.pull(RecruitType.PROMPT, this.number, this.price);
  }
}

export const LimitedPullView = element(
  prefab(LimitedPull, (pull) => (
    <Column gap={10}>
      <Fact text={caption(RecruitText.PullsLeft)}>
        <RichBody ref={(text) => (pull.counter = text)} name="PullsLeft" size={26} bold />
      </Fact>
      <PrimaryButton
        ref={(key) => (pull.key = key)}
        name="BtnPull"
        width={264}
        onClick={() => pull.onBtnEventRecruit()}
      />
    </Column>
  )),
);
