/*
 * Draws one kind of a dungeon's drops: a heading whose text and picture follow from the kind, and
 * beneath it the goods in a grid. `setData` first fills the goods and then walks their icons to
 * set the received mark, so the mark goes on the icons of the present group.
 */
import { Component, prefab, Sprite, type Label } from '@/engine';
import { DropAwardType } from '@/runtime/config/ClientEnum';
import type { DropRow } from '@/runtime/config/Tables';
import { caption } from '@/runtime/text';
import { goodsOfDropRow, GoodsRowView, type GoodsRow } from '@/ui/goods';
import { Body, Column } from '@/ui/kit';
import { WarRoomText } from '@/warroom/WarRoomText';

const HEADINGS = {
  [DropAwardType.First]: { text: WarRoomText.FirstDrops, ground: '03' },
  [DropAwardType.Normal]: { text: WarRoomText.NormalDrops, ground: '02' },
  [DropAwardType.Ramdom]: { text: WarRoomText.RandomDrops, ground: '01' },
};

/**
 * Taken from the keys of `HEADINGS`, so a drop type without a heading does not compile as a group.
 */
export type DropKind = keyof typeof HEADINGS;

export interface AwardGroup {
  Awards: readonly DropRow[];
  Type: DropKind;
  IsPass: boolean;
}

/** One kind of a dungeon's drops. */
export class AwardPreviewItem extends Component {
  ImgTitle!: Sprite;
  LabTitle!: Label;
  goods!: GoodsRow;

  /**
   * The received mark is written for both outcomes: passing the dungeon sets it on first drops,
   * while normal and random ones stay unmarked.
   */
  setData({ Awards, Type, IsPass }: AwardGroup): void {
    const { text, ground } = HEADINGS[Type];
    this.LabTitle.text = caption(text);
    this.ImgTitle.frame = `Common/Common_ui_biaoti_diaoluo_zhuangshi${ground}`;
    this.goods.fill(Awards.map(goodsOfDropRow));
    for (const icon of this.goods.icons) icon.setShowImgGet(IsPass && Type === DropAwardType.First);
  }
}

const WIDTH = 416;
const NAME_ROOM = 22;

export const awardPreviewItemPrefab = prefab(AwardPreviewItem, (item) => (
  <Column gap={12}>
    <Sprite ref={(ground) => (item.ImgTitle = ground)} width={WIDTH} height={40}>
      <Body ref={(label) => (item.LabTitle = label)} bold left={20} />
    </Sprite>
    <GoodsRowView ref={(row) => (item.goods = row)} direction="grid" width={WIDTH} paddingX={8} size={82} showName />
    <node height={NAME_ROOM} />
  </Column>
));
