import { trustMarkup, type Markup } from '@/engine';
import { PlanStatusType, PlanType, RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { listOf } from '@/runtime/rules/bodies';
import { format } from '@/runtime/rules/format';
import { storeRecord } from '@/runtime/rules/records';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { caption, richCaption } from '@/runtime/text';
import { onEvent, onRoute } from '@/runtime/wiring';
import { homeRedPoint } from '@/ui/home/HomePlaces';
import { UIManager } from '@/ui/UIManager';
import { followLink } from './followLink';
import type { DailyPlanRefreshInfo, PlanInfo, PlanInfos, SentPlans } from './messages';
import { PlanText } from './PlanText';
import type { MainPlanRow } from './tables';

declare module '@/runtime/Models' {
  interface Models {
    TaskModel: TaskModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    /** Another plan takes the place, or none. The model still holds the plans as they were before. */
    DailyPlanRefreshed: { removePlanId: number; next?: PlanInfo };
  }
}

const { QUEST_NOT_TAKE_REWARD: CLAIMABLE, QUEST_NOT_ACHIEVE: IN_PROGRESS } = PlanStatusType;

const byId = (plans: SentPlans): PlanInfos => Object.fromEntries(listOf(plans).map((plan) => [plan.planId, plan]));

const countClaimable = (plans: PlanInfos | null) =>
  Object.values(plans ?? {}).filter(({ planStatus }) => planStatus === CLAIMABLE).length;

const mainRow = (planId: number) => ResTableMgr.row(ResTableNames.mainPlanCfg, planId);

/** The player's task plans, and the way from a task to the screen where it is done. */
export class TaskModel implements IModel {
  readonly wiring = [
    onRoute(RoutoType.MainPlanReward, (plan) => this.replace(this.mainPlans, plan)),
    onRoute(RoutoType.SecondaryReward, (plan) => this.replace(this.secondaryPlans, plan)),
    onRoute(RoutoType.DailyPlanReward, (swap) => this.applySwap(swap)),
    onRoute(RoutoType.RefreshDailyPlan, (swap) => this.applySwap(swap)),
    onRoute(RoutoType.PushPlanDataChange, (plans) => this.store(listOf(plans))),
    onRoute(RoutoType.PushMainPlanList, (plans) => {
      this.mainPlans = byId(plans);
      this.countAgain();
    }),
    onRoute(RoutoType.PushDailyPlanList, (plans) => {
      this.dailyPlans = byId(plans);
      this.countAgain();
    }),
    onEvent(CustomEvents.ChangeRedDot, () =>
      this.setDailyPlanToDoRedpointCount(Number(ModelMgr.RedPointModel.isHasServerRedDotByType(RedDotType.DAILY_PLAN))),
    ),
    homeRedPoint('TaskRedPoint', () => this.getAllRedPointCount(), CustomEvents.TaskDataChanged),
  ];

  // None until the player data arrives.
  mainPlans: PlanInfos | null = null;
  secondaryPlans: PlanInfos | null = null;
  dailyPlans: PlanInfos | null = null;

  mainPlansRedpointCount = 0;
  secondaryPlansRedpointCount = 0;
  dailyPlansRedpointCount = 0;
  /** 1 while new daily plans wait to be seen. */
  dailyPlanToDoRedpointCount = 0;

  private suggestMainPlanCfg: MainPlanRow | null = null;
  /** The plans to tell of in the main scene. */
  private achievedMainPlans: number[] = [];

  initTaskData(main: SentPlans, secondary: SentPlans, daily: SentPlans): void {
    this.mainPlans = byId(main);
    this.secondaryPlans = byId(secondary);
    this.dailyPlans = byId(daily);
    this.countAgain();
  }

  getAllRedPointCount(): number {
    return (
      this.mainPlansRedpointCount +
      this.secondaryPlansRedpointCount +
      this.dailyPlansRedpointCount +
      this.dailyPlanToDoRedpointCount
    );
  }

  getSuggestMainPlanCfg(): MainPlanRow | null {
    return this.suggestMainPlanCfg;
  }

  isTargetMainPlanRewarding(planId: number): boolean {
    return this.mainPlans?.[planId]?.planStatus === CLAIMABLE;
  }

  /** What to do, with the progress in red until the target is reached. */
  getTargetMainPlanProgressDesc(planId: number): Markup {
    const plan = this.mainPlans?.[planId];
    const row = mainRow(planId);
    if (!plan || !row) return trustMarkup('');
    const target = caption(row.targetStr);
    const withProgress =
      plan.value >= plan.configValue
        ? `${target}({0}/{1})`
        : `<color=#ffffff>${target}(</color><color=#e93b3a>{0}</color><color=#ffffff>/{1}</color>)`;
    return trustMarkup(format(row.isShowProcess ? withProgress : target, plan.value, plan.configValue));
  }

  reqMainPlanReward(planId: number): void {
    askOnce(RoutoType.MainPlanReward, { Value: planId });
  }

  reqSecondaryReward(planId: number): void {
    askOnce(RoutoType.SecondaryReward, { Value: planId });
  }

  reqDailyPlanReward(planId: number): void {
    askOnce(RoutoType.DailyPlanReward, { Value: planId });
  }

  reqRefreshDailyPlan(planId: number): void {
    askOnce(RoutoType.RefreshDailyPlan, { Value: planId });
  }

  /** Leads to the screen that a `skipCfg` row names. */
  onGotoPanel(skipId: number | string): void {
    followLink(skipId);
  }

  showMainPlanCompleteTips(): void {
    for (const planId of this.achievedMainPlans.splice(0)) {
      UIManager.CommonTipsManager.showNews(richCaption(PlanText.Achieved, caption(mainRow(planId)?.name)), () =>
        this.isTargetMainPlanRewarding(planId),
      );
    }
  }

  disableDailyPlanToDoRedpoint(): void {
    if (this.dailyPlanToDoRedpointCount > 0) ModelMgr.RedPointModel.setReadRedPoint(RedDotType.DAILY_PLAN);
  }

  setDailyPlanToDoRedpointCount(count: number): void {
    this.dailyPlanToDoRedpointCount = count;
    EventMgr.emit(CustomEvents.TaskDataChanged);
  }

  private plansOf(type: PlanType): PlanInfos | null {
    if (type === PlanType.MAIN_PLAN) return this.mainPlans;
    if (type === PlanType.SECONDARY_PLAN) return this.secondaryPlans;
    return type === PlanType.DAILY_PLAN ? this.dailyPlans : null;
  }

  private store(plans: PlanInfo[]): void {
    for (const plan of plans) {
      const list = this.plansOf(plan.planType);
      if (!list) continue;
      if (plan.planType === PlanType.MAIN_PLAN) this.tellIfAchieved(plan);
      storeRecord(list, plan.planId, plan);
    }
    this.countAgain();
  }

  private replace(list: PlanInfos | null, plan: PlanInfo): void {
    if (list?.[plan.planId]) storeRecord(list, plan.planId, plan);
    this.countAgain();
  }

  private applySwap({ removePlanId, addPlanItem }: DailyPlanRefreshInfo): void {
    const next = addPlanItem?.planId ? addPlanItem : undefined;
    EventMgr.emit(CustomEvents.DailyPlanRefreshed, { removePlanId, next });
    if (this.dailyPlans) {
      delete this.dailyPlans[removePlanId];
      if (next) this.dailyPlans[next.planId] = next;
    }
    this.countAgain();
  }

  private tellIfAchieved({ planId, planStatus }: PlanInfo): void {
    if (planStatus !== CLAIMABLE || this.isTargetMainPlanRewarding(planId)) return;
    if (UIManager.isTopPanel(UIPanelType.TaskPanel)) return;
    this.achievedMainPlans.push(planId);
    if (SceneMgr.IsMainScene() && !SceneMgr.isSwtiching) this.showMainPlanCompleteTips();
  }

  private countAgain(): void {
    this.mainPlansRedpointCount = countClaimable(this.mainPlans);
    this.secondaryPlansRedpointCount = countClaimable(this.secondaryPlans);
    this.dailyPlansRedpointCount = countClaimable(this.dailyPlans);
    EventMgr.emit(CustomEvents.TaskDataChanged);
    this.suggestMainPlanCfg = this.firstOf(CLAIMABLE) ?? this.firstOf(IN_PROGRESS) ?? null;
    EventMgr.emit(CustomEvents.SuggestMainPlanRefreshed);
  }

  private firstOf(status: PlanStatusType): MainPlanRow | undefined {
    return Object.values(this.mainPlans ?? {})
      .filter(({ planStatus }) => planStatus === status)
      .flatMap(({ planId }) => mainRow(planId) ?? [])
      .sort((a, b) => a.suggestIndex - b.suggestIndex)[0];
  }
}
