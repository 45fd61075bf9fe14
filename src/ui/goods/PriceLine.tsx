import { Component, element, prefab, Sprite, type Label } from '@/engine';
import { Util } from '@/runtime/Util';
import { Name, palette, Row } from '@/ui/kit';
import { keyPrice, ownedCount, type Price } from './prices';

/** What the player has over what something costs. */
export class PriceLine extends Component {
  icon!: Sprite;
  have!: Label;
  need!: Label;

  /** Tells whether the player has enough. */
  setData(price: Price): boolean {
    const { frame, amount, enough } = keyPrice(price);
    this.icon.frame = frame;
    this.have.text = Util.getPropertyFormatString(ownedCount(price));
    this.have.color = enough ? palette.light : palette.alert;
    this.need.text = `/${amount}`;
    return enough;
  }
}

export const priceLinePrefab = prefab(PriceLine, (line) => (
  <Row>
    <Sprite ref={(icon) => (line.icon = icon)} width={36} height={36} fit="contain" />
    <Row gap={0}>
      <Name ref={(label) => (line.have = label)} bold />
      <Name ref={(label) => (line.need = label)} bold />
    </Row>
  </Row>
));

export const PriceLineView = element(priceLinePrefab);
