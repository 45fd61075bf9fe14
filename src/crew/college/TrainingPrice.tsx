/*
 * Fills an icon and an amount from a price, and tells by the colour of the amount whether it can
 * be paid.
 */
import { Component, prefab, Sprite, type Label } from '@/engine';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { keyPrice, type Price } from '@/ui/goods';
import { Name, Row } from '@/ui/kit';
import { COLLEGE_COLORS } from './looks';

/** One resource of a training's price. */
class TrainingPrice extends Component {
  icon!: Sprite;
  amount!: Label;

  setData(price: Price): void {
    const { frame, amount, enough } = keyPrice(price);
    // Blue gems have their own colour just while there are enough of them; a shortage looks alike
    // for every resource.
    const payable = price.id === ResourceId.BLUE_GEM ? COLLEGE_COLORS.gemsEnough : COLLEGE_COLORS.enough;
    this.icon.frame = frame;
    this.amount.text = amount;
    this.amount.color = enough ? payable : COLLEGE_COLORS.notEnough;
  }
}

export const trainingPricePrefab = prefab(TrainingPrice, (line) => (
  <Row>
    <Sprite ref={(icon) => (line.icon = icon)} width={36} height={36} fit="contain" />
    <Name ref={(label) => (line.amount = label)} bold />
  </Row>
));
