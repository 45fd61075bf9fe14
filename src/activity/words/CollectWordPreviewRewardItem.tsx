import { Component, prefab, type Label } from '@/engine';
import type { Frozen } from '@/runtime/rules/records';
import { caption } from '@/runtime/text';
import { GoodsRowView, type GoodsRow } from '@/ui/goods';
import { Heading, Well } from '@/ui/kit';
import type { WordCollectRewardRow } from './tables';

/** What one task of a day pays. */
class CollectWordPreviewRewardItem extends Component {
  title!: Label;
  goods!: GoodsRow;

  setData({ name, rewardDrop }: Frozen<WordCollectRewardRow>): void {
    this.title.text = caption(name);
    this.goods.showDrop(rewardDrop);
  }
}

export const previewRewardPrefab = prefab(CollectWordPreviewRewardItem, (item) => (
  <Well height={128}>
    <Heading ref={(label) => (item.title = label)} left={24} />
    <GoodsRowView ref={(row) => (item.goods = row)} size={104} left={176} />
  </Well>
));
