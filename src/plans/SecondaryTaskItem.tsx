import { Component, prefab, type Label, type Node, type RichText } from '@/engine';
import { PlanStatusType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { goodsIconAndNumPrefab, goodsOfDrop } from '@/ui/goods';
import {
  Column,
  grid,
  ListRow,
  Name,
  PrimaryButton,
  RedPointView,
  RichBody,
  SecondaryButton,
  type Key,
} from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { UIText } from '@/ui/UIText';
import type { PlanInfo } from './messages';
import { progressLine } from './planLines';
import { PlanText } from './PlanText';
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
  BtnGoto!: Node;
  BtnGet!: Key;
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
    this.BtnGet.node.active = plan.planStatus === PlanStatusType.QUEST_NOT_TAKE_REWARD;
    // One amber key is enough to say what comes next.
    this.BtnGet.rank = index === 0 ? 'main' : 'second';
    this.BtnGoto.active = plan.planStatus === PlanStatusType.QUEST_NOT_ACHIEVE;
  }

  onBtnEventGoto(): void {
    if (this.entry) ModelMgr.TaskModel.onGotoPanel(this.entry.row.skipId);
  }

  onBtnEventGet(): void {
    if (this.entry) ModelMgr.TaskModel.reqSecondaryReward(this.entry.plan.planId);
  }
}

const KEY = { width: 148, height: 64, right: 20 };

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
    <SecondaryButton
      ref={(key) => (item.BtnGoto = key.node)}
      name="BtnGoto"
      text={caption(UIText.Go)}
      {...KEY}
      onClick={() => item.onBtnEventGoto()}
    />
    <PrimaryButton
      ref={(key) => (item.BtnGet = key)}
      name="BtnGet"
      text={caption(PlanText.Claim)}
      {...KEY}
      onClick={() => item.onBtnEventGet()}
    >
      <RedPointView plain active />
    </PrimaryButton>
  </ListRow>
));
