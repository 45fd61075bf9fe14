import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { MapItemType } from '@/runtime/config/CommonEnum';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { Caption, Column, Heading, Name, Pressable, Row, Sign, Well } from '@/ui/kit';
import { PlainList, type DataList } from '@/ui/list';
import { legionTerritoryItemPrefab } from './LegionTerritoryItem';
import { WorkText } from './WorkText';

const KINDS = {
  [MapItemType.MAP_FORTRESS]: {
    icon: 'WorldMap/WorldMap_icon_renlei',
    name: WorkText.Fortresses,
    none: WorkText.NoFortresses,
    limit: 'FortressMaxNumForLegion',
  },
  [MapItemType.MAP_LODE]: {
    icon: 'WorldMap/WorldMap_icon_hejing',
    name: WorkText.Lodes,
    none: WorkText.NoLodes,
    limit: 'LodeMaxNumForLegion',
  },
};

export interface Holdings {
  Type: keyof typeof KINDS;
  /** Their ids on the map. */
  List: number[];
}

/** The holdings of one kind, beneath a handle that folds them away. */
class LegionTerritoryBar extends Component {
  ImgType!: Sprite;
  LabType!: Label;
  LabCount!: Label;
  arrow!: Node;
  ItemBar!: Node;
  ItemBox!: DataList<number>;
  emptyTip!: Label;

  setData({ Type, List }: Holdings): void {
    const { icon, name, none, limit } = KINDS[Type];
    this.ImgType.frame = icon;
    this.LabType.text = caption(name);
    this.LabCount.text = `(${List.length}/${ResTableMgr.GetConstValueByKey(limit)})`;
    this.ItemBox.fill(List);
    this.emptyTip.text = caption(none);
    this.emptyTip.node.active = List.length === 0;
  }

  setOpenList(isOpen: boolean): void {
    this.ItemBar.active = isOpen;
    this.arrow.angle = isOpen ? -90 : 0;
  }
}

export const legionTerritoryBarPrefab = prefab(LegionTerritoryBar, (bar) => (
  <Column align="stretch" gap={2}>
    <Pressable name="BtnHandle" height={80} onClick={() => bar.setOpenList(!bar.ItemBar.active)}>
      <Well fill />
      <Row left={20} gap={12}>
        <Sprite ref={(icon) => (bar.ImgType = icon)} width={44} height={44} fit="contain" />
        <Heading ref={(label) => (bar.LabType = label)} />
        <Name ref={(label) => (bar.LabCount = label)} tone="light" />
      </Row>
      <Sign ref={(sign) => (bar.arrow = sign.node)} sign="next" size={40} right={12} />
    </Pressable>
    <Column ref={(part) => (bar.ItemBar = part)} align="stretch" gap={0} active={false}>
      <PlainList ref={(list) => (bar.ItemBox = list)} row={legionTerritoryItemPrefab} gap={2} align="stretch" />
      <Caption ref={(label) => (bar.emptyTip = label)} height={72} />
    </Column>
  </Column>
));
