import { element, moveTo, NineSlice, prefab, Sprite, stopTweens, tween, type Label, type Node } from '@/engine';
import { grid, palette } from './palette';
import { Pressable } from './Pressable';
import { Sign, signFrame, type SignName } from './Sign';
import { Row } from './surfaces';
import { Lead, OUTLINE } from './texts';

const RANKS = {
  main: { frame: 'Kit/key-main', color: palette.onWarm, bold: true },
  second: { frame: 'Kit/key', color: palette.text, bold: false },
  quiet: { frame: 'Kit/key-quiet', color: palette.soft, bold: false },
};

type Rank = keyof typeof RANKS;

const LEAST_WIDTH = 176;
const SIDE_ROOM = 56;
const PRESS = { depth: 2, backIn: 0.08 };

export interface KeyPrice {
  /** The goods' picture, such as "Common/Common_icon_sapphire". */
  frame: string;
  amount: string;
  enough: boolean;
}

/** A key with a caption, a sign, a price, or several of them. Without a width it grows with what it shows. */
export class Key extends Pressable {
  face!: NineSlice;
  line!: Node;
  label!: Label;
  icon!: Sprite;
  priceBox!: Node;
  priceIcon!: Sprite;
  priceLabel!: Label;
  private ownRank: Rank = 'second';
  private shownPrice: KeyPrice | null = null;

  set rank(rank: Rank) {
    this.ownRank = rank;
    this.drawRank();
  }

  /** In grey, amber would be the brightest plate of the screen. */
  private get look(): (typeof RANKS)[Rank] {
    return RANKS[this.node.gray && this.ownRank === 'main' ? 'second' : this.ownRank];
  }

  get text(): string {
    return this.label.text;
  }

  set text(text: string) {
    this.label.text = text;
    this.label.node.active = text !== '';
  }

  set textSize(size: number) {
    this.label.size = size;
  }

  set sign(sign: SignName | null) {
    this.icon.node.active = sign !== null;
    if (sign) this.icon.frame = signFrame(sign);
  }

  set price(price: KeyPrice | null) {
    this.shownPrice = price;
    this.drawPrice();
  }

  protected override onAttach(): void {
    super.onAttach();
    this.node.on('graychange', () => this.drawRank());
    const fit = () => this.node.fitContent(Math.max(LEAST_WIDTH, this.line.width + SIDE_ROOM), grid.keyHeight);
    this.line.on('resize', fit);
    fit();
  }

  protected override drawPressed(pressed: boolean): void {
    this.face.frame = pressed ? `${this.look.frame}-down` : this.look.frame;
    stopTweens(this.line);
    if (pressed) this.line.y = -PRESS.depth;
    else tween(this.line, moveTo(PRESS.backIn, { x: 0, y: 0 }));
  }

  private drawRank(): void {
    this.face.frame = this.look.frame;
    this.icon.color = this.label.color = this.look.color;
    this.label.bold = this.look.bold;
    this.drawPrice();
  }

  private drawPrice(): void {
    const price = this.shownPrice;
    this.priceBox.active = price !== null;
    if (!price) return;
    this.priceIcon.frame = price.frame;
    this.priceLabel.text = price.amount;
    this.priceLabel.color = price.enough ? this.look.color : palette.alert;
    this.priceLabel.outline = price.enough ? null : OUTLINE;
  }
}

export const KeyView = element(
  prefab(Key, (key) => (
    <node>
      <NineSlice ref={(face) => (key.face = face)} fill>
        <Row ref={(line) => (key.line = line)} gap={10}>
          <Sign ref={(icon) => (key.icon = icon)} sign="check" active={false} />
          <Lead ref={(label) => (key.label = label)} active={false} />
          <Row ref={(box) => (key.priceBox = box)} active={false}>
            <node width={6} />
            <Sprite ref={(icon) => (key.priceIcon = icon)} width={36} height={36} fit="contain" />
            <Lead ref={(label) => (key.priceLabel = label)} bold />
          </Row>
        </Row>
      </NineSlice>
    </node>
  )),
);
