import { Component, prefab, type Label, type RichText } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { TaskKeysView, type TaskKeys } from '@/ui/controls';
import { goodsIconAndNumPrefab, goodsOfDrop } from '@/ui/goods';
import { Column, grid, ListRow, Name, RichBody } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import type { PlanInfo } from './messages';
import { progressLine } from './planLines';
import type { SecondaryPlanRow } from './tables';

export interface SecondaryEntry {
  plan: PlanInfo;
  row: SecondaryPlanRow;
}

/** The next step of a chain, with what it pays. */
class SecondaryTaskItem extends Component {
  ground!: ListRow;
  labName!: Label;
  progress!: RichText;
  rewards!: TemplateList<CommonGoodsInfo>;
  keys!: TaskKeys;
  private entry: SecondaryEntry | null = null;

  setData(entry: SecondaryEntry, index: number): void {
    const { plan, row } = entry;
    this.entry = entry;
    this.node.dataId = plan.planId;
    this.ground.draw(index);
    this.labName.text = caption(row.name);
    this.progress.node.active = row.isShowProcess === 1;
    this.progress.text = progressLine(plan);
    this.rewards.fill(goodsOfDrop(row.dropId));
    this.keys.show(plan.planStatus, index);
  }

  onBtnEventGoto(): void {
    if (this.entry) ModelMgr.TaskModel.onGotoPanel(this.entry.row.skipId);
  }

  onBtnEventGet(): void {
    if (this.entry) ModelMgr.TaskModel.reqSecondaryReward(this.entry.plan.planId);
  }
}

export const secondaryTaskItemPrefab = prefab(SecondaryTaskItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={96}>
    <Column left={grid.margin} gap={6} align="start">
      <Name ref={(label) => (item.labName = label)} />
      <RichBody ref={(text) => (item.progress = text)} size={20} />
    </Column>
    <PlainList
      ref={(rewards) => (item.rewards = rewards)}
      name="Rewards"
      row={goodsIconAndNumPrefab}
      direction="row"
      gap={12}
      right={200}
    />
    <TaskKeysView
      ref={(keys) => (item.keys = keys)}
      onGo={() => item.onBtnEventGoto()}
      onTake={() => item.onBtnEventGet()}
    />
  </ListRow>
));
