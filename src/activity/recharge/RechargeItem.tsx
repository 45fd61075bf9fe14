/*
 * Draws a gem pack as a card that can be pressed, with its picture, its gems, its price and the
 * extra for a first purchase. setData keeps the pack, and a press opens PayPanel with its id and
 * price. Nothing is bought here, and the card learns of a purchase only when it is filled again
 * with a new pack.
 */
import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import { Caption, Heading, Name, Plate, Pressable, Row } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { priceTag } from './priceTag';
import type { GemPack } from './RechargeModel';
import { RechargeText } from './RechargeText';

/** A gem pack, with what the first purchase adds. */
class RechargeItem extends Component {
  picture!: Sprite;
  amount!: Label;
  firstPart!: Node;
  bonus!: Label;
  price!: Label;
  private pack: GemPack | null = null;

  setData(pack: GemPack): void {
    this.pack = pack;
    // Only the first goods of each list are shown, so a pack's gems have to stand first in its
    // rewards.
    const [gems] = paresGameGoods(pack.rewards);
    const [bonus] = paresGameGoods(pack.extraGoodsItem);
    this.picture.frame = `Recharge/${pack.goodsIcon}`;
    // If the rewards parse to nothing, the label keeps its text; the same holds for the bonus.
    if (gems) this.amount.text = String(gems.num);
    if (bonus) this.bonus.text = String(bonus.num);
    // The line about the first purchase goes away as soon as the pack has been bought once.
    this.firstPart.active = !pack.isBought;
    this.price.text = priceTag(pack.price);
  }

  onBtnBuy(): void {
    // A press before the first setData has no pack to offer.
    if (!this.pack) return;
    const { goodsId, price } = this.pack;
    UIManager.showHoverPanel(UIPanelType.PayPanel, { goodsId, price });
  }
}

export const PACK_WIDTH = 400;

export const rechargeItemPrefab = prefab(RechargeItem, (pack) => (
  <Pressable width={PACK_WIDTH} height={296} onClick={() => pack.onBtnBuy()}>
    <Plate fill />
    <Sprite ref={(picture) => (pack.picture = picture)} top={8} />
    <Row top={164}>
      <Sprite frame="Common/Common_icon_ruby" width={40} height={40} fit="contain" />
      <Heading ref={(label) => (pack.amount = label)} size={32} />
    </Row>
    <Row ref={(part) => (pack.firstPart = part)} name="First" top={212}>
      <Caption text={caption(RechargeText.FirstTime)} tone="warm" />
      <Caption text={caption(RechargeText.Adds)} tone="soft" />
      <Sprite frame="Common/Common_icon_sapphire" width={28} height={28} fit="contain" />
      <Caption ref={(label) => (pack.bonus = label)} tone="text" />
    </Row>
    <Name ref={(label) => (pack.price = label)} bold bottom={14} />
  </Pressable>
));
