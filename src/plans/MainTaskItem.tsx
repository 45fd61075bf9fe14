import { prefab } from '@/engine';
import { grid, ListRow } from '@/ui/kit';
import { PlanItem, PlanItemFace, type PlanEntry } from './PlanItem';

export class MainTaskItem extends PlanItem {
  ground!: ListRow;

  protected override drawGround({ isChosen }: PlanEntry, index: number): void {
    this.ground.draw(index, { chosen: isChosen });
  }
}

export const mainTaskItemPrefab = prefab(MainTaskItem, (item) => (
  <PlanItemFace item={item} height={grid.rowHeight}>
    <ListRow ref={(ground) => (item.ground = ground)} fill />
  </PlanItemFace>
));
