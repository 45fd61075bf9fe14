/*
 * Draws one tier of a growth fund and handles a touch on it. setData takes the tier's status, the
 * purchase flag and its place in the list, and derives every picture, the line and the marks from
 * them. The tier is kept for the touch, which either shows a tip or asks for the reward through
 * ActivityPlanModel. The request leaves the drawing alone; the tier looks different only after the
 * list has been filled again.
 */
import { Component, NineSlice, prefab, Sprite, type Label, type Node, type ProgressBar } from '@/engine';
import type { ActivityPlanItem } from '@/activity/plan/messages';
import type { ActivityTargetRow } from '@/activity/tables';
import { PlanStatusType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { Frozen } from '@/runtime/rules/records';
import { caption, captionTitle, showTip } from '@/runtime/text';
import { goodsLook, goodsOfDrop } from '@/ui/goods';
import { Amount, Bar, Caption, Name, Pressable, RedPointView, Row, Sign, type RedPoint } from '@/ui/kit';
import { EffectView, type EffectHolder } from '@/ui/EffectHolder';
import { UIEffect } from '@/ui/UIEffect';
import { RechargeText } from './RechargeText';

const { QUEST_NOT_TAKE_REWARD, QUEST_NOT_ACHIEVE, QUEST_COMPLETE } = PlanStatusType;

/**
 * What WelfareAchieve puts together for each tier. isBuy and goodsName belong to the fund and are
 * the same for all its tiers.
 */
export interface FundTier {
  item: ActivityPlanItem;
  row: Frozen<ActivityTargetRow>;
  isBuy: boolean;
  goodsName: string;
}

/** How far the first tier's line reaches once its task is begun. */
const BEGUN = 0.25;

/** A tier of a growth fund. A touch takes its gems, or says what is missing. */
class WelfareAchieveItem extends Component {
  ground!: NineSlice;
  mark!: Sprite;
  line!: ProgressBar;
  tierName!: Label;
  task!: Label;
  gems!: Sprite;
  amount!: Label;
  box!: Sprite;
  takenMark!: Node;
  effect!: EffectHolder;
  redPoint!: RedPoint;
  private tier: FundTier | null = null;

  setData(tier: FundTier, index: number): void {
    this.tier = tier;
    const { item, row, isBuy } = tier;
    // Every status but QUEST_NOT_ACHIEVE counts as reached, and so does a tier whose reward has
    // been taken.
    const isReached = item.planStatus !== QUEST_NOT_ACHIEVE;
    const [reward] = goodsOfDrop(row.dropId);
    // Frame 1 is for a tier not reached, 2 for one reached without the fund and 3 for one reached
    // with it.
    const frame = !isReached ? 1 : isBuy ? 3 : 2;
    this.ground.frame = `Welfare/Welfare_ui_lingqu_kuang0${frame}`;
    this.mark.frame = `Welfare/Welfare_icon_xiaobiaoshi0${isReached ? 1 : 2}`;
    // Only the first tier shows a beginning: with a value of 3 and its target not reached, its
    // line stands at 0.25. A later tier in the same state stays at 0, and a reached one is full.
    this.line.progress = isReached ? 1 : index === 0 && item.value > 0 ? BEGUN : 0;
    this.tierName.text = captionTitle(row.describe);
    this.task.text = caption(row.describe);
    this.gems.frame = reward ? goodsLook(reward).frame : '';
    this.amount.text = String(reward?.num ?? 0);
    this.box.frame = `Welfare/Welfare_icon_baoxiang0${item.planStatus === QUEST_COMPLETE ? 2 : 1}`;
    this.takenMark.active = item.planStatus === QUEST_COMPLETE;
    const waits = item.planStatus === QUEST_NOT_TAKE_REWARD;
    // The red point needs the purchase as well, in line with the count in ActivityGoodsPlanModel.
    this.redPoint.count = Number(isBuy && waits);
    // The effect plays on a waiting tier even if the fund is not bought. Null is passed in all
    // other states, so that a row used again does not keep the effect of its former tier.
    this.effect.keepPlaying(waits ? UIEffect.WelfareWaits : null);
  }

  onBtnEventGet(): void {
    if (!this.tier) return;
    const { item, row, isBuy, goodsName } = this.tier;
    // The purchase is checked first, so a player without the fund is told to buy it even when the
    // tier is not reached either.
    if (!isBuy) return showTip(RechargeText.BuyFundFirst, goodsName);
    if (item.planStatus === QUEST_NOT_ACHIEVE) showTip(RechargeText.TierNotReached);
    // Stops a tier not reached, after its tip, and one already taken, without a word. Only a
    // waiting reward is asked for.
    if (item.planStatus !== QUEST_NOT_TAKE_REWARD) return;
    // The plan model's request serves funds too; their new state comes back through
    // PushGoodsPlanChange.
    ModelMgr.ActivityPlanModel.reqTakeActivityPlanReward(row.activityId, item.planId);
  }
}

const WIDTH = 144;
/**
 * The line reaches this far past the right edge of its tier, so that the lines of neighbouring
 * tiers join across the gap.
 */
export const TIER_GAP = 8;

export const welfareAchieveItemPrefab = prefab(WelfareAchieveItem, (tier) => (
  <Pressable width={WIDTH} height={244} onClick={() => tier.onBtnEventGet()}>
    <Bar ref={(bar) => (tier.line = bar)} kind="warm" height={6} left={0} right={-TIER_GAP} top={11} />
    <Sprite ref={(mark) => (tier.mark = mark)} width={28} height={28} top={0} />
    <NineSlice ref={(ground) => (tier.ground = ground)} left={0} right={0} top={40} bottom={0}>
      <Name ref={(label) => (tier.tierName = label)} bold top={10} />
      <EffectView ref={(effect) => (tier.effect = effect)} y={8} scale={1.7} />
      <Sprite ref={(box) => (tier.box = box)} width={88} height={88} y={8} />
      <Sign ref={(mark) => (tier.takenMark = mark.node)} sign="check" size={52} tone="good" y={8} />
      <Row bottom={34} gap={6}>
        <Sprite ref={(gems) => (tier.gems = gems)} width={28} height={28} fit="contain" />
        <Amount ref={(label) => (tier.amount = label)} size={24} />
      </Row>
      <Caption ref={(label) => (tier.task = label)} bottom={8} maxWidth={WIDTH - 12} overflow="shrink" />
      <RedPointView ref={(point) => (tier.redPoint = point)} plain />
    </NineSlice>
  </Pressable>
));
