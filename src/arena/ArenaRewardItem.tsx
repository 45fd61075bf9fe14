/*
 * Draws one row of a reward list, either for a bracket of places or for a title. RewardRow serves
 * both kinds, and the presence of titleRow tells them apart, so the caller chooses the kind by
 * filling it in or leaving it out.
 */
import { Component, prefab, type Label, type Node } from '@/engine';
import { caption } from '@/runtime/text';
import { GoodsRowView, type GoodsRow } from '@/ui/goods';
import { Caption, Column, ListRow, Name, Row } from '@/ui/kit';
import { ArenaText } from './ArenaText';
import type { ArenaRow } from './tables';
import { TitleIconView, type TitleIcon } from './TitleIcon';

export interface RewardRow {
  title: string;
  dropId: number;
  /** It is where the player stands. */
  isOwn: boolean;
  /** Of a title's row: the title, and whether the player has reached it. */
  titleRow?: ArenaRow;
  /**
   * Left out, it counts as false, and the mark for a reached title stays hidden.
   */
  isGet?: boolean;
}

/** What a bracket of places or a title pays. */
class ArenaRewardItem extends Component {
  bg!: ListRow;
  icon!: TitleIcon;
  label!: Label;
  isGet!: Node;
  itemList!: GoodsRow;

  setData({ title, dropId, isOwn, titleRow, isGet = false }: RewardRow, index: number): void {
    this.bg.draw(index, { own: isOwn });
    // Set on each call in both directions, so a row that is filled with a bracket after a title
    // loses the icon.
    this.icon.node.active = titleRow !== undefined;
    if (titleRow) this.icon.show(titleRow);
    this.label.text = title;
    this.isGet.active = isGet;
    this.itemList.showDrop(dropId);
  }
}

export const arenaRewardItemPrefab = prefab(ArenaRewardItem, (item) => (
  <ListRow ref={(ground) => (item.bg = ground)} left={0} right={0} height={100}>
    <Row left={20} gap={16}>
      <TitleIconView ref={(icon) => (item.icon = icon)} />
      <Column align="start" gap={2}>
        <Name ref={(label) => (item.label = label)} bold />
        <Caption ref={({ node }) => (item.isGet = node)} text={caption(ArenaText.Reached)} tone="good" />
      </Column>
    </Row>
    <GoodsRowView ref={(row) => (item.itemList = row)} size={80} gap={8} right={12} />
  </ListRow>
));
