/*
 * Draws one line of the award list. The row's index alone decides how many stars it stands for, so
 * the list must be handed over in order of stars with none left out.
 */
import { Component, prefab } from '@/engine';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { Stars, type StarRow } from '@/ui/controls';
import { GoodsRowView, type GoodsRow } from '@/ui/goods';
import { grid, ListRow } from '@/ui/kit';

/** What so many stars pay. The first row is that of one star. */
class CampaignAwardItem extends Component {
  ground!: ListRow;
  stars!: StarRow;
  goods!: GoodsRow;

  setData(goods: readonly CommonGoodsInfo[], index: number): void {
    this.ground.draw(index);
    this.stars.show(index + 1);
    // Places after the index are hidden: index 2 keeps places 0, 1 and 2. The flag is written for
    // both cases, so a row filled again with a higher index gets its stars back.
    this.stars.stars.forEach(({ node }, place) => (node.visible = place <= index));
    this.goods.fill(goods);
  }
}

export const awardItemPrefab = prefab(CampaignAwardItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} width={896} height={104}>
    <Stars ref={(stars) => (item.stars = stars)} starSize={44} left={grid.padding} />
    <GoodsRowView ref={(row) => (item.goods = row)} left={376} />
  </ListRow>
));
