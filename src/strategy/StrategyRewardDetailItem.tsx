/*
 * Draws one row of a box's rewards: a title icon, the goods of a drop, and marks for taken and
 * locked. The prefab hands its nodes to the component through refs, and setData then writes each
 * of them. Since both marks are set on every call, a row filled anew keeps nothing of its former
 * data.
 */
import { Component, prefab, Sprite, type Node } from '@/engine';
import type { EventContributionType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { GoodsRowView, type GoodsRow } from '@/ui/goods';
import { Divider, Sign } from '@/ui/kit';

export interface StrategyBoxRewardData {
  Type: EventContributionType;
  /**
   * Counts from 1. A legion's box has a single row, which carries 1 as well.
   */
  PassCheckLevel: number;
  dropId: number;
  IsGet: boolean;
  /** The player's pass level does not reach it. */
  IsLock: boolean;
}

/** What one pass level brings, or the legion. */
class StrategyRewardDetailItem extends Component {
  ImgTitle!: Sprite;
  goods!: GoodsRow;
  ImgGet!: Node;
  ImgLock!: Node;

  setData({ Type, PassCheckLevel, dropId, IsGet, IsLock }: StrategyBoxRewardData): void {
    this.ImgTitle.frame = `Common/${ModelMgr.StrategyModel.getIconByContributionType(Type, PassCheckLevel)}`;
    // Only the goods turn grey; the title icon keeps its colours.
    this.goods.node.gray = IsLock;
    this.goods.showDrop(dropId);
    this.ImgGet.active = IsGet;
    this.ImgLock.active = IsLock;
  }
}

export const rewardDetailPrefab = prefab(StrategyRewardDetailItem, (item) => (
  <node width={576} height={112}>
    <Sprite ref={(icon) => (item.ImgTitle = icon)} width={72} height={72} left={0} />
    <GoodsRowView ref={(row) => (item.goods = row)} left={104} />
    <Sign ref={({ node }) => (item.ImgGet = node)} sign="check" size={40} tone="good" right={16} />
    <Sign ref={({ node }) => (item.ImgLock = node)} sign="lock" size={32} tone="muted" right={20} />
    <Divider left={0} right={0} bottom={0} />
  </node>
));
