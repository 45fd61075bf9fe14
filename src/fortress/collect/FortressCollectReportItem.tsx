/*
 * Fills one row of the collection report from one CollectRecord. The prefab stores the row's nodes
 * in the component's fields, and setData overwrites what each of them shows, so a row can be used
 * again for another record without keeping old content. Name and kind come from the resource
 * table, while times, amount and rewards come from the record.
 */
import { Component, prefab, Sprite, type Label } from '@/engine';
import { FortressText } from '@/fortress/FortressText';
import type { CollectRecord } from '@/player/messages';
import { ActorStaticsType, ResourceId } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { goodsOfReward, GoodsRowView, type GoodsRow } from '@/ui/goods';
import { Caption, Column, Fact, ListRow, Name, Row, Value } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { resourceName, resourceRow } from './resources';

class FortressCollectReportItem extends Component {
  ground!: ListRow;
  icon!: Sprite;
  nameLabel!: Label;
  endTime!: Label;
  duration!: Label;
  amount!: Label;
  rewards!: GoodsRow;

  setData({ resId, collectTime, collectEndTime, resNum, rewards = [] }: CollectRecord, index: number): void {
    const resource = resourceRow(resId);
    // A resId that the table doesn't know leaves resource undefined. The row then falls to the
    // energy icon and an empty name instead of failing.
    const isAlloy = resource?.lodeType === ActorStaticsType.ALLOY_COLLECT;
    this.ground.draw(index);
    this.icon.frame = frames.getSpriteFrameOfCostItem(isAlloy ? ResourceId.ALLOY : ResourceId.ENERGY);
    this.nameLabel.text = resourceName(resource);
    this.endTime.text = TimeMgr.getYearTimeSnapStr(collectEndTime);
    this.duration.text = TimeMgr.getTimedurationStr(collectTime / 1000);
    this.amount.text = String(resNum);
    this.rewards.fill(rewards.map(goodsOfReward));
  }
}

export const reportItemPrefab = prefab(FortressCollectReportItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={96}>
    <Column left={20} gap={4} align="start">
      <Name ref={(label) => (item.nameLabel = label)} />
      <Caption ref={(label) => (item.endTime = label)} />
    </Column>
    <Fact text={caption(FortressText.LastedFor)} valueRef={(label) => (item.duration = label)} left={300} />
    <Row left={500}>
      <Sprite ref={(sprite) => (item.icon = sprite)} width={48} height={48} fit="contain" />
      <Value ref={(label) => (item.amount = label)} tone="light" />
    </Row>
    <GoodsRowView ref={(row) => (item.rewards = row)} size={80} right={12} />
  </ListRow>
));
