/*
 * Draws a growth fund: the sum it pays, its tiers, the player's progress and either the buy key or
 * a plate in its place. Each refresh joins three sources, which are the activity, the fund's
 * content from ActivityGoodsPlanModel and the goods row with price and rewards. Tiers are passed
 * on to their list with the purchase flag and the fund's name, so that a tier can answer a touch
 * by itself. Buying only opens PayPanel. The timed fund is told from the others by its activity id
 * and gets its own rule text and a countdown.
 */
import type { Label, Node } from '@/engine';
import type { ActivityData } from '@/activity/ActivityModel';
import { CommonActivityViewBase } from '@/activity/CommonActivityViewBase';
import type { Banner } from '@/activity/panel/Banner';
import type { ActivityPlanItem } from '@/activity/plan/messages';
import { WelfareType } from '@/runtime/config/ClientEnum';
import { ActivityState } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { sumOf } from '@/runtime/rules/lists';
import { caption } from '@/runtime/text';
import { goodsOfDrop } from '@/ui/goods';
import type { Key } from '@/ui/kit';
import type { TemplateList } from '@/ui/list';
import type { CountdownLabel } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import type { ArtNumShow } from './ArtNumShow';
import { priceTag } from './priceTag';
import { RechargeText } from './RechargeText';
import type { FundTier } from './WelfareAchieveItem';

/** What the countdown of a timed fund runs to, by the activity's state. */
const TIMES = {
  [ActivityState.NOT_START]: { title: RechargeText.StartsIn, end: 'startTime' },
  [ActivityState.GOING]: { title: RechargeText.SoldFor, end: 'suspendTime' },
  [ActivityState.OVER]: { title: RechargeText.ClosesIn, end: 'closeTime' },
} as const;

/** All tiers before the one that the player is at are full. */
function progressOf(items: readonly ActivityPlanItem[]): number {
  // Values rise from tier to tier until the one the player is at, after which they no longer grow.
  // With 10, 20, 23, 23 the loop stops at the second 23 and gives 23; with 10, 20, 0 it gives 20.
  // No tiers, or a first value of 0, give 0.
  let reached = 0;
  for (const { value } of items) {
    if (value <= reached) break;
    reached = value;
  }
  return reached;
}

/** A growth fund: what it pays in all, and its tiers. */
export class WelfareAchieve extends CommonActivityViewBase {
  banner!: Banner;
  total!: ArtNumShow;
  task!: Label;
  progress!: Label;
  rule!: Label;
  timePart!: Node;
  timeTitle!: Label;
  timeLeft!: CountdownLabel;
  tiers!: TemplateList<FundTier>;
  buyKey!: Key;
  boughtPlate!: Node;
  boughtText!: Label;

  protected override refresh(): void {
    const activity = ModelMgr.ActivityModel.getActivityDataByID(this.activityId);
    const content = ModelMgr.ActivityGoodsPlanModel.getActivityContentByID(this.activityId);
    const goods = ResTableMgr.row(ResTableNames.goodsCfg, activity?.Config.goodsId);
    // All three are needed. If one is missing, the view keeps what it last drew.
    if (!activity || !content || !goods) return;
    const { ifBuy } = content;
    // By id, and so in the order of the tiers.
    const items = Object.values(content.items);
    const tiers = items.flatMap((item) => {
      const row = ResTableMgr.row(ResTableNames.activityTargetCfg, item.planId);
      // A tier without a row in activityTargetCfg is left out of the list and of the sum.
      return row ? { item, row, isBuy: ifBuy, goodsName: caption(goods.goodsName) } : [];
    });
    this.tiers.fill(tiers);
    // Only the first goods of each tier's drop are counted, the same that the tier itself shows.
    const gems = sumOf(tiers, ({ row }) => goodsOfDrop(row.dropId)[0]?.num ?? 0);
    // What the purchase gives at once is added to the tiers: 300 at once and tiers of 100 and 200
    // make 600.
    this.total.refresh((paresGameGoods(goods.rewards)[0]?.num ?? 0) + gems);
    this.banner.image = activity.Config.image;
    this.task.text = caption(activity.Config.taskName);
    this.progress.text = this.wordsOf(progressOf(items));
    this.drawSale(ifBuy, activity.ServerData.state, priceTag(goods.price));
    this.drawTime(activity);
  }

  onBuyGoodsById(): void {
    const goodsId = ModelMgr.ActivityModel.getActivityDataByID(this.activityId)?.Config.goodsId;
    // Without an activity or a goodsId there is nothing to sell, and the touch does nothing.
    if (goodsId) UIManager.showHoverPanel(UIPanelType.PayPanel, { goodsId });
  }

  onBtnTips(): void {
    UIManager.showHelpHoverPanel(this.isTimed ? RechargeText.AboutTimedFund : RechargeText.AboutFund);
  }

  private get isTimed(): boolean {
    return this.activityId === WelfareType.AchieveInTime;
  }

  /** A dungeon as the war room numbers it, or a level. */
  private wordsOf(progress: number): string {
    const isRoad = this.activityId === WelfareType.Achievement;
    // For WelfareType.Achievement the progress is a dungeon's id and is shown as its serialNumber.
    // If the row is missing or the serialNumber is empty, the plain number is shown, as it is for
    // the other funds.
    return (isRoad && ResTableMgr.row(ResTableNames.dungeonCfg, progress)?.serialNumber) || String(progress);
  }

  private drawSale(isBought: boolean, state: ActivityState, price: string): void {
    const isOver = state === ActivityState.OVER;
    this.buyKey.text = price;
    // The key is there only while the fund is on sale and not bought. Before the start, an
    // unbought fund shows neither key nor plate.
    this.buyKey.node.active = !isBought && state === ActivityState.GOING;
    this.boughtPlate.active = isBought || isOver;
    // Once the activity is over the plate shows the price, even for a player who has bought the
    // fund; before that it says that the fund is bought.
    this.boughtText.text = isOver ? price : caption(RechargeText.Bought);
  }

  private drawTime({ ServerData: info }: ActivityData): void {
    // The state picks both the title and the name of the time field: while the activity is GOING,
    // the countdown runs to suspendTime.
    const { title, end } = TIMES[info.state];
    this.rule.text = caption(this.isTimed ? RechargeText.TimedFundRule : RechargeText.FundRule);
    this.timePart.active = this.isTimed;
    this.timeTitle.text = caption(title);
    // Other funds have their time part hidden, so no countdown is set for them.
    if (this.isTimed) this.timeLeft.countTo(info[end]);
  }
}
