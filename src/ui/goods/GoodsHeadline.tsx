import { Component, element, prefab, type Label, type Node, type Props } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { isItemType, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import { Util } from '@/runtime/Util';
import { Column, Fact, grid, Heading, Name, palette, Row, Value } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import { GoodsIcon, type CommonGoods } from './CommonGoods';
import { goodsLook } from './goodsLook';

const LEVEL_COLORS = { reached: '#b6ffff', tooHigh: '#eb1d3f' };

/** A caption and its value. Without a value it is hidden. */
class FactLine extends Component {
  captionLabel!: Label;
  valueLabel!: Label;

  show(text: number, value: string | number | null, color: string = palette.text): void {
    this.node.active = value !== null;
    this.captionLabel.text = caption(text);
    this.valueLabel.text = String(value ?? '');
    this.valueLabel.color = color;
  }
}

const FactLineView = element(
  prefab(FactLine, (line) => (
    <Fact textRef={(label) => (line.captionLabel = label)} valueRef={(label) => (line.valueLabel = label)} />
  )),
);

/** The icon of an item or a piece of equipment, with its name and two facts beside it. */
export class GoodsHeadline extends Component {
  icon!: CommonGoods;
  nameLabel!: Label;
  firstFact!: FactLine;
  levelFact!: FactLine;
  /** The caption of the count. */
  countText: number = UIText.Owned;

  set showTips(on: boolean) {
    this.icon.showTips = on;
  }

  /** An item tells its count and its use level, a piece its kind and the level of its wearer. */
  show(goods: CommonGoodsInfo, count: number | null, wearerLevel = Infinity): void {
    this.showCount(goods, count);
    if (isItemType(goods.type)) this.drawUseLevel(goods.id);
    else this.drawPieceFacts(goods.id, wearerLevel);
  }

  /** With no fact but the count, and not even that for `null`. */
  showCount(goods: CommonGoodsInfo, count: number | null): void {
    const { name, nameColor } = goodsLook(goods);
    this.icon.refreshGoods(goods);
    this.nameLabel.text = name + Util.getEquipStrengthenLvStr(goods.strengthenLevel);
    this.nameLabel.color = nameColor;
    this.firstFact.show(this.countText, count);
    this.levelFact.node.active = false;
  }

  private drawUseLevel(itemId: number): void {
    const useLevel = ResTableMgr.row(ResTableNames.itemCfg, itemId)?.useLevel;
    if (!useLevel) return;
    const player = ModelMgr.PlayerModel;
    const isReached = player.getPlayerData() !== null && player.getPlayerLevel() >= useLevel;
    this.levelFact.show(UIText.UseLevel, useLevel, isReached ? LEVEL_COLORS.reached : LEVEL_COLORS.tooHigh);
  }

  private drawPieceFacts(equipId: number, wearerLevel: number): void {
    const piece = ResTableMgr.row(ResTableNames.equipCfg, equipId);
    const kind = ResTableMgr.row(ResTableNames.equipTypeCfg, piece?.equipType);
    this.firstFact.show(UIText.EquipKind, kind ? caption(kind.name) : null);
    const limit = piece?.levelLimit ?? 0;
    this.levelFact.show(
      UIText.LevelLimit,
      limit || null,
      wearerLevel >= limit ? LEVEL_COLORS.reached : LEVEL_COLORS.tooHigh,
    );
  }
}

const LOOKS = {
  row: { Title: Name, size: 78, gap: 14, lineGap: 4 },
  cell: { Title: Name, size: 96, gap: 14, lineGap: 2 },
  tip: { Title: Heading, size: 96, gap: grid.gap, lineGap: 4 },
  details: { Title: Value, size: 120, gap: 20, lineGap: 6 },
};

type HeadlineProps = Props<GoodsHeadline> & { look: keyof typeof LOOKS; nameWidth: number };

export function GoodsHeadlineView({ look, nameWidth, ...props }: HeadlineProps): Node {
  const { Title, size, gap, lineGap } = LOOKS[look];
  const isLow = look === 'row';
  const Facts = isLow ? Row : Column;
  const layout = prefab(GoodsHeadline, (headline) => (
    <Row gap={gap} align={isLow ? 'center' : 'start'}>
      <GoodsIcon ref={(icon) => (headline.icon = icon)} size={size} showTips={false} />
      <Column gap={lineGap} align="start">
        <Title ref={(label) => (headline.nameLabel = label)} maxWidth={nameWidth} overflow="shrink" />
        <Facts gap={isLow ? grid.gap : lineGap} align="start">
          <FactLineView ref={(line) => (headline.firstFact = line)} />
          <FactLineView ref={(line) => (headline.levelFact = line)} />
        </Facts>
      </Column>
    </Row>
  ));
  return element(layout)(props);
}
