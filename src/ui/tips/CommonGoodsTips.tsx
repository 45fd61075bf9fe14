import {
  component,
  element,
  Layout,
  prefab,
  trustMarkup,
  type Label,
  type Node,
  type Point,
  type RichText,
} from '@/engine';
import type { EquipRow, ItemRow } from '@/goods/tables';
import { EquipStatus } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { isItemType, type CommonGoodsInfo, type EquipProp } from '@/runtime/rules/goods';
import { caption, colored } from '@/runtime/text';
import { Util } from '@/runtime/Util';
import { equipSecondaryPropPrefab, GoodsIcon, goodsLook, ownedCount, propertyText, type CommonGoods } from '@/ui/goods';
import { Body, Caption, CloseButton, Column, Divider, Heading, Paragraph, Popup, RichBody, Row } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { PointPopup } from '@/ui/PointPopup';
import { UIText } from '@/ui/UIText';

export interface GoodsTipsData {
  data: CommonGoodsInfo;
  /** The middle of the touched icon, and its height. */
  worldPos: Point;
  size: number;
}

const COLORS = { level: '#b6ffff', levelTooHigh: '#eb1d3f', base: '#6ff7ff', bonus: '#42f430' };

/** The card of an item or a piece of equipment, beside its icon. */
export class CommonGoodsTips extends PointPopup {
  goods!: CommonGoods;
  nameLabel!: Label;
  countTips!: Label;
  countValue!: Label;
  useLevelLine!: Node;
  useLevelTips!: Label;
  useLevelValue!: Label;
  desc!: Label;
  equipPart!: Node;
  mainPropName!: Label;
  mainPropValue!: RichText;
  secondaryProps!: TemplateList<EquipProp>;
  noSecondaryPropTips!: Label;

  show({ data, worldPos, size }: GoodsTipsData): void {
    const isItem = isItemType(data.type);
    const item = isItem ? ResTableMgr.row(ResTableNames.itemCfg, data.id) : undefined;
    const piece = isItem ? undefined : ResTableMgr.row(ResTableNames.equipCfg, data.id);
    if (item) this.drawItem(data, item);
    else if (piece) this.drawEquipment(data, piece);
    else return;

    const { name, nameColor } = goodsLook(data);
    this.goods.refreshGoods(data);
    this.nameLabel.text = name + Util.getEquipStrengthenLvStr(data.strengthenLevel);
    this.nameLabel.color = nameColor;
    this.desc.node.active = isItem;
    this.equipPart.active = !isItem;
    this.openBeside({ x: worldPos.x, y: worldPos.y - size / 2, width: 0, height: size });
  }

  private drawItem(goods: CommonGoodsInfo, item: ItemRow): void {
    const player = ModelMgr.PlayerModel;
    const playerLevel = player?.getPlayerData() ? player.getPlayerLevel() : 0;
    this.desc.text = caption(item.desc);
    this.countTips.text = caption(UIText.Owned);
    this.countValue.text = String(ownedCount(goods));
    this.drawLevel(UIText.UseLevel, item.useLevel, playerLevel >= item.useLevel ? COLORS.level : COLORS.levelTooHigh);
  }

  private drawEquipment(goods: CommonGoodsInfo, piece: EquipRow): void {
    const kind = ResTableMgr.row(ResTableNames.equipTypeCfg, piece.equipType);
    this.countTips.text = caption(UIText.EquipKind);
    this.countValue.text = kind ? caption(kind.name) : '';
    this.drawLevel(UIText.LevelLimit, piece.levelLimit, COLORS.level);
    this.drawMainProp(goods, piece);

    const secondary = Object.values(goods.secondaryProps ?? {});
    this.secondaryProps.fill(secondary);
    this.secondaryProps.node.active = secondary.length > 0;
    this.noSecondaryPropTips.node.active = secondary.length === 0 && goods.status !== EquipStatus.UNLOCK;
    this.noSecondaryPropTips.text = Util.getEquipSecondaryPropCountStr(piece);
  }

  private drawLevel(text: UIText, level: number, color: string): void {
    this.useLevelLine.active = level > 0;
    this.useLevelTips.text = caption(text);
    this.useLevelValue.text = String(level);
    this.useLevelValue.color = color;
  }

  private drawMainProp({ strengthenLevel = 0, mainProp }: CommonGoodsInfo, piece: EquipRow): void {
    const { propType = 0, value = 0 } = ResTableMgr.row(ResTableNames.equipPropCfg, piece.mainPropId) ?? {};
    const base = propertyText({ propType, propValue: value });
    const ratio = Util.getStrengthenRatio(piece.equipTypeID, strengthenLevel);
    const bonus = propertyText({ propType, propValue: Math.trunc((ratio * (mainProp?.propValue ?? value)) / 10_000) });
    const bonusMark = strengthenLevel > 0 ? colored(`（+${bonus.value}）`, COLORS.bonus) : '';
    this.mainPropName.text = base.name;
    this.mainPropValue.text = trustMarkup(colored(base.value, COLORS.base) + bonusMark);
  }
}

const WIDTH = 360;
const PADDING = 20;

export const CommonGoodsTipsView = element(
  prefab(CommonGoodsTips, (tip) => (
    <node fill>
      <Popup
        name="Body"
        with={component(Layout, { direction: 'column', gap: 14, paddingX: PADDING, paddingY: PADDING })}
      >
        <Row width={WIDTH} gap={16} align="start">
          <GoodsIcon ref={(icon) => (tip.goods = icon)} size={96} showTips={false} />
          <Column gap={4} align="start">
            <Heading ref={(label) => (tip.nameLabel = label)} maxWidth={212} overflow="shrink" />
            <Row>
              <Caption ref={(label) => (tip.countTips = label)} />
              <Body ref={(label) => (tip.countValue = label)} />
            </Row>
            <Row ref={(line) => (tip.useLevelLine = line)}>
              <Caption ref={(label) => (tip.useLevelTips = label)} />
              <Body ref={(label) => (tip.useLevelValue = label)} />
            </Row>
          </Column>
        </Row>
        <Paragraph ref={(label) => (tip.desc = label)} width={WIDTH} />
        <Column ref={(part) => (tip.equipPart = part)} gap={6}>
          <Divider width={WIDTH} />
          <node width={WIDTH} height={36}>
            <Body ref={(label) => (tip.mainPropName = label)} left={0} />
            <RichBody ref={(text) => (tip.mainPropValue = text)} bold right={0} />
          </node>
          <PlainList
            ref={(list) => (tip.secondaryProps = list)}
            row={equipSecondaryPropPrefab.with({ width: WIDTH })}
            gap={2}
          />
          <Caption ref={(label) => (tip.noSecondaryPropTips = label)} width={WIDTH} align="left" />
        </Column>
        <CloseButton right={0} top={4} onClick={() => tip.close()} />
      </Popup>
    </node>
  )),
);
