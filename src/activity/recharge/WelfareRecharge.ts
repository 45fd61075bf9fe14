/*
 * Shows the present recharge target and switches the page between three states: amount not
 * reached, reward ready, reward taken. refresh draws everything from the model's content, and the
 * row getter finds the table row of the target for its rewards and buttons. The button handlers
 * only pass requests to the models and draw nothing themselves. onLoad has to build the ladder of
 * amounts before refresh picks a ribbon by it.
 */
import type { Label, Node, RichText, Sprite } from '@/engine';
import { CommonActivityViewBase } from '@/activity/CommonActivityViewBase';
import { WelfareType } from '@/runtime/config/ClientEnum';
import { PlanStatusType, RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored, fillMarkup, richCaption } from '@/runtime/text';
import { goodsOfDrop, type GoodsRow } from '@/ui/goods';
import { palette } from '@/ui/kit';
import type { ArtNumShow } from './ArtNumShow';
import { RechargeText } from './RechargeText';
import type { RewardHero } from './RewardHero';

const { FirstTarget, NextTarget, LastTarget } = RechargeText;
const { QUEST_NOT_TAKE_REWARD, QUEST_NOT_ACHIEVE, QUEST_COMPLETE } = PlanStatusType;

/** By the target's place on the ladder. The last is for amounts beyond it, and for when all is taken. */
const RIBBONS = [
  'shouchong_wenzi',
  'chongzhihaoli_wenzi',
  'chongzhihaoli_wenzi02',
  'chongzhihaoli_wenzi03',
  'chongzhihaoli_wenzi04',
  'chongzhihaoli_wenzi05',
];

/** The present target for what was paid, its rewards, and a free box each day. */
export class WelfareRecharge extends CommonActivityViewBase {
  hero!: RewardHero;
  ribbon!: Sprite;
  title!: Label;
  firstCharge!: Node;
  moreRecharge!: Node;
  leftCount!: ArtNumShow;
  missing!: Node;
  rightCount!: ArtNumShow;
  goodsBox!: GoodsRow;
  paid!: RichText;
  getKey!: Node;
  gotoKey!: Node;
  takenMark!: Node;
  dailyBox!: Node;
  /** The amounts of all targets. */
  private ladder: number[] = [];

  protected override onLoad(): void {
    const targets = ResTableMgr.rows(ResTableNames.activityTargetCfg).filter(
      ({ activityId }) => activityId === WelfareType.Recharge,
    );
    // Ascending, because drawRibbon takes the first amount that is high enough. The comparison is
    // needed since sort goes by text on its own and would put 198 before 30. A target without a
    // first parameter adds no rung.
    this.ladder = targets.flatMap(({ parameters }) => parameters[0] ?? []).sort((one, other) => one - other);
  }

  protected override refresh(): void {
    const content = ModelMgr.ActivityRechargeModel.getActivityContentByID(this.activityId);
    // Without content the page keeps what was drawn last.
    if (!content) return;
    const { ifFirstCharge, ifDailyRewardGot, items } = content;
    const { planId, planStatus, value, configValue } = items;
    this.node.dataId = planId;
    this.dailyBox.active = !ifDailyRewardGot;
    this.firstCharge.active = ifFirstCharge;
    this.moreRecharge.active = !ifFirstCharge;
    this.leftCount.refresh(configValue, true);
    // Held at 0 once more was paid than the target asks: 6 to reach and 102 paid would give -96.
    this.rightCount.refresh(Math.max(0, configValue - value), true);
    this.missing.active = planStatus === QUEST_NOT_ACHIEVE;
    this.drawRibbon(ifFirstCharge, configValue, planStatus === QUEST_COMPLETE);
    this.paid.text = fillMarkup(richCaption(RechargeText.Paid), colored(value, palette.text));
    // At most one of these three shows, as each waits for a different status.
    this.getKey.active = planStatus === QUEST_NOT_TAKE_REWARD;
    this.gotoKey.active = planStatus === QUEST_NOT_ACHIEVE;
    this.takenMark.active = planStatus === QUEST_COMPLETE;
    this.drawRewards(this.row?.dropId ?? 0);
  }

  onBtnEventGet(): void {
    if (this.row) ModelMgr.ActivityPlanModel.reqTakeActivityPlanReward(WelfareType.Recharge, this.row.planId);
  }

  onBtnEventGoto(): void {
    if (this.row) ModelMgr.TaskModel.onGotoPanel(this.row.skipId);
  }

  onBtnEventGetDailyBox(): void {
    ModelMgr.ActivityRechargeModel._onReqTakeDailyReward({ value: WelfareType.Recharge });
  }

  /**
   * Reads the content anew instead of keeping what refresh saw, so a tap acts on the target that
   * the model holds at that moment.
   */
  private get row() {
    const content = ModelMgr.ActivityRechargeModel.getActivityContentByID(this.activityId);
    return ResTableMgr.row(ResTableNames.activityTargetCfg, content?.items.planId);
  }

  private drawRibbon(isFirst: boolean, amount: number, isAllTaken: boolean): void {
    // Two cases end in -1: everything is taken, or the amount lies above each rung. at(-1) then
    // picks the last ribbon. On a ladder of 6, 30 and 98, an amount of 30 gives rung 1 and thus
    // the second ribbon.
    const rung = isAllTaken ? -1 : this.ladder.findIndex((step) => step >= amount);
    this.ribbon.picture = `Atlas/BigTextures/BigTexture_Welfare_${RIBBONS.at(rung)}`;
    this.title.text = caption(isAllTaken ? LastTarget : isFirst ? FirstTarget : NextTarget);
  }

  private drawRewards(dropId: number): void {
    const goods = goodsOfDrop(dropId);
    // A hero goes to a display of its own, so the row below leaves heroes out. If a drop has
    // several, the last one is shown.
    const hero = goods.findLast(({ type }) => type === RewardType.HERO);
    this.goodsBox.fill(goods.filter(({ type }) => type !== RewardType.HERO));
    // Called without a hero too, since the page is redrawn in place and has to let go of the hero
    // of the target before.
    this.hero.show(hero?.id);
  }
}
