/*
 * Holds the parts shared by the lists of auction lots and the auction's dialog. A table describes
 * its columns once, as a record of LotColumn; ColumnTitles draws the titles from it, and rows pass
 * the same entries to Cell, so a changed offset moves both together. LotBox is the frame of the
 * dialog: it hands its headline out through a callback and leaves the middle and the main key to
 * its caller.
 */
import { Sprite, type Children, type Label, type Node, type Ref } from '@/engine';
import { getCommonGoodsInfo, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import { GoodsHeadlineView, type GoodsHeadline } from '@/ui/goods';
import { Caption, grid, KeyLine, Name, Paragraph, Row, type BoxProps } from '@/ui/kit';
import { AuctionText } from './AuctionText';
import type { LotGoods } from './rules/house';

/** A column of a list, measured from the right edge: the goods at the left take what is over. */
interface LotColumn {
  title: AuctionText;
  right: number;
  width: number;
}

export const HEADER_HEIGHT = 36;

export const BID_MARKS = { leading: 'Auction/Auction_icon_jingjia02', outbid: 'Auction/Auction_icon_jingjia01' };

/**
 * Equipment passes 0 as its count, although goodsOfLot gives a piece the num 1; a stack of 20
 * passes 20.
 */
export const shownGoods = ({ type, id, num, equipInfo }: LotGoods): CommonGoodsInfo =>
  getCommonGoodsInfo(type, id, equipInfo ? 0 : num, equipInfo);

export const Cell = ({ column: { right, width }, ...props }: BoxProps & { column: LotColumn }): Node => (
  <Row right={right} width={width} {...props} />
);

/**
 * The order of the record does not place the columns, since right and width do. The goods title
 * has no column and stays at the left.
 */
export const ColumnTitles = ({ columns, ...props }: BoxProps & { columns: Record<string, LotColumn> }) => (
  <node left={0} right={0} height={HEADER_HEIGHT} {...props}>
    <Caption text={caption(AuctionText.Goods)} left={16} />
    {Object.values(columns).map((column) => (
      <Cell column={column}>
        <Caption text={caption(column.title)} />
      </Cell>
    ))}
  </node>
);

export const BlueGems = ({ amountRef }: { amountRef: Ref<Label>['ref'] }) => (
  <Row gap={6}>
    <Sprite frame="Common/Common_icon_sapphire" width={32} height={32} fit="contain" />
    <Name ref={amountRef} bold />
  </Row>
);

interface LotBoxProps {
  headlineRef: (headline: GoodsHeadline) => void;
  terms: AuctionText;
  mainKey: Node;
  /** Stand between the goods and the terms. */
  children: Children;
}

/** What the auction's dialog asks about one kind of goods. */
export const LotBox = ({ headlineRef, terms, mainKey, children }: LotBoxProps) => (
  <node fill active={false}>
    <GoodsHeadlineView ref={headlineRef} look="tip" nameWidth={440} showTips left={grid.padding} top={grid.popupHead} />
    {children}
    <Paragraph text={caption(terms)} size={20} tone="muted" left={grid.padding} right={grid.padding} top={348} />
    <KeyLine>{mainKey}</KeyLine>
  </node>
);
