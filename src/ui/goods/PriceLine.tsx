import { Component, element, prefab, Sprite, trustMarkup, type RichText } from '@/engine';
import { colored } from '@/runtime/text';
import { Util } from '@/runtime/Util';
import { palette, RichBody, Row } from '@/ui/kit';
import { keyPrice, ownedCount, type Price } from './prices';

/** What something costs and what the player has of it, the first of them in red while he has too little. */
export class PriceLine extends Component {
  icon!: Sprite;
  amounts!: RichText;
  form: 'have/need' | 'need/have' | 'need' = 'have/need';

  /** Tells whether the player has enough. */
  setData(price: Price): boolean {
    const { frame, amount: need, enough } = keyPrice(price);
    const have = Util.getPropertyFormatString(ownedCount(price));
    const [first, second] = this.form === 'have/need' ? [have, need] : [need, have];
    const payable = this.form === 'have/need' ? palette.light : palette.text;
    this.icon.frame = frame;
    this.amounts.text = trustMarkup(
      colored(first, enough ? payable : palette.alert) + (this.form === 'need' ? '' : `/${second}`),
    );
    return enough;
  }
}

export const priceLinePrefab = prefab(PriceLine, (line) => (
  <Row>
    <Sprite ref={(icon) => (line.icon = icon)} width={36} height={36} fit="contain" />
    <RichBody ref={(text) => (line.amounts = text)} size={24} bold />
  </Row>
));

export const PriceLineView = element(priceLinePrefab);
