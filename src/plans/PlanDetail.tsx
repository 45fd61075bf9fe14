import {
  Animation,
  Component,
  component,
  ease,
  element,
  prefab,
  Sprite,
  trackClip,
  type Label,
  type Node,
  type RichText,
} from '@/engine';
import { PlanQuality } from '@/runtime/config/ClientEnum';
import { PlanStatusType, PlanType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import { askToConfirm } from '@/ui/dialog/confirm';
import { GoodsRowView, keyPrice, type GoodsRow } from '@/ui/goods';
import {
  Caption,
  Column,
  Details,
  DialogTitle,
  Divider,
  grid,
  Name,
  palette,
  Paragraph,
  PrimaryButton,
  RichBody,
  Row,
  SecondaryButton,
  Sign,
  type Key,
} from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import type { PlanEntry } from './PlanItem';
import { brightProgressLine, progressLine } from './planLines';
import { PlanText } from './PlanText';

// prettier-ignore
const STAMP = trackClip('jihuajiemian_zhuangtai_yilingqu', [
  { property: 'scale', keys: [[0, 2.6], [0.2, 0.92], [0.32, 1]], easing: ease.cubicOut },
  { property: 'opacity', keys: [[0, 0], [0.12, 255]] },
  { target: 'Ring', property: 'scale', keys: [[0, 0], [0.16, 0.1], [0.6, 1]], easing: ease.cubicOut },
  { target: 'Ring', property: 'opacity', keys: [[0, 0], [0.16, 220], [0.6, 0]] },
]);

/** One plan in full: what to do, what it is good for, what it pays, and the key for the next step. */
export class PlanDetail extends Component {
  labName!: Label;
  target!: Label;
  progress!: RichText;
  about!: Label;
  rewards!: GoodsRow;
  BtnRefresh!: Key;
  BtnGoto!: Key;
  BtnGet!: Node;
  taken!: Animation;
  private entry: PlanEntry | null = null;

  /** He has chosen a plan himself. */
  endRest(): void {
    for (const key of [this.BtnGoto, this.BtnRefresh]) key.endRest();
  }

  show(entry: PlanEntry): void {
    const { plan, row, isTicked } = entry;
    const isMain = plan.planType === PlanType.MAIN_PLAN;
    this.entry = entry;
    this.node.dataId = plan.planId;
    this.labName.text = caption(row.name);
    this.target.text = caption(PlanText.Target) + caption(row.targetStr);
    this.progress.node.active = row.isShowProcess === 1;
    this.progress.text = (isMain ? brightProgressLine : progressLine)(plan);
    this.about.text = caption(row.describe);
    this.rewards.showDrop(row.dropId);

    this.BtnGet.active = plan.planStatus === PlanStatusType.QUEST_NOT_TAKE_REWARD;
    this.BtnGoto.node.active = plan.planStatus === PlanStatusType.QUEST_NOT_ACHIEVE;
    this.BtnRefresh.node.active = !isMain && (this.BtnGet.active || this.BtnGoto.node.active);
    const [price] = paresGameGoods(ResTableMgr.GetConstValueByKey('DailyPlanRefreshGemCost'));
    this.BtnRefresh.price = price ? keyPrice(price) : null;
    this.taken.node.active = isTicked;
  }

  playStamp(): void {
    this.taken.node.active = true;
    this.taken.play();
  }

  onBtnEventGoto(): void {
    if (this.entry) ModelMgr.TaskModel.onGotoPanel(this.entry.row.skipId);
  }

  onBtnEventGet(): void {
    if (!this.entry) return;
    const { planId, planType } = this.entry.plan;
    if (planType === PlanType.MAIN_PLAN) return ModelMgr.TaskModel.reqMainPlanReward(planId);
    ModelMgr.TaskModel.reqDailyPlanReward(planId);
    // Whoever taps on after a day's reward means neither key of the plan that takes its place.
    for (const key of [this.BtnGoto, this.BtnRefresh]) key.closeUntilRest();
  }

  onBtnEventRefresh(): void {
    if (!this.entry) return;
    const { plan, row } = this.entry;
    const onConfirm = () => ModelMgr.TaskModel.reqRefreshDailyPlan(plan.planId);
    if (plan.planStatus === PlanStatusType.QUEST_NOT_TAKE_REWARD)
      askToConfirm({ text: PlanText.AskToDropReward, onConfirm });
    else if ('quality' in row && row.quality === PlanQuality.Quality4)
      askToConfirm({ text: PlanText.AskToSwap, onConfirm });
    else onConfirm();
  }
}

const SIDES = { left: grid.margin, right: grid.margin };
const WIDTH = grid.details - 2 * grid.margin;

export const PlanDetailView = element(
  prefab(PlanDetail, (detail) => (
    <Details>
      <Column left={grid.margin} top={20} gap={10} align="start">
        <DialogTitle ref={(label) => (detail.labName = label)} />
        <Paragraph ref={(label) => (detail.target = label)} tone="text" width={WIDTH} />
        <RichBody ref={(text) => (detail.progress = text)} />
        <Paragraph ref={(label) => (detail.about = label)} width={WIDTH} />
      </Column>
      <Divider {...SIDES} bottom={238} />
      <Caption text={caption(UIText.Rewards)} left={grid.margin} bottom={200} />
      <GoodsRowView ref={(row) => (detail.rewards = row)} name="Rewards" size={68} gap={6} {...SIDES} bottom={118} />
      <Row right={grid.margin} bottom={grid.margin} gap={grid.gap}>
        <SecondaryButton
          ref={(key) => (detail.BtnRefresh = key)}
          name="BtnRefresh"
          text={caption(PlanText.Swap)}
          width={188}
          onClick={() => detail.onBtnEventRefresh()}
        />
        <PrimaryButton
          ref={(key) => (detail.BtnGoto = key)}
          name="BtnGoto"
          text={caption(UIText.GoThere)}
          width={162}
          onClick={() => detail.onBtnEventGoto()}
        />
        <PrimaryButton
          ref={(key) => (detail.BtnGet = key.node)}
          name="BtnGet"
          text={caption(UIText.Take)}
          width={162}
          onClick={() => detail.onBtnEventGet()}
        />
      </Row>
      <node {...SIDES} bottom={grid.margin} height={grid.keyHeight}>
        <Row gap={8} with={component(Animation, { clips: [STAMP], ref: (taken) => (detail.taken = taken) })}>
          <Sign sign="check" size={36} tone="good">
            <Sprite name="Ring" frame="Lights/ring" color={palette.good} width={176} height={176} opacity={0} />
          </Sign>
          <Name text={caption(UIText.Taken)} size={26} bold />
        </Row>
      </node>
    </Details>
  )),
);
