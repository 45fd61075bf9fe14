import type { ToggleGroup } from '@/engine';
import { TaskViewType } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent } from '@/runtime/wiring';
import { showPage, type Tab } from '@/ui/kit';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { DailyTaskView } from './DailyTaskView';
import type { MainTaskView } from './MainTaskView';
import type { SecondaryTaskView } from './SecondaryTaskView';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.TaskPanel]: TaskViewType | undefined;
  }
}

/** The player's task plans, a tab for each kind. */
export class TaskPanel extends UIPanelBase<TaskViewType | undefined> {
  tabs!: ToggleGroup;
  mainTab!: Tab;
  secondaryTab!: Tab;
  dailyTab!: Tab;
  main!: MainTaskView;
  secondary!: SecondaryTaskView;
  daily!: DailyTaskView;

  protected override readonly refreshOn = [CustomEvents.TaskDataChanged];
  protected override readonly wiring = [
    onEvent(CustomEvents.CommonGotReward, () => [this.main, this.daily].forEach((board) => board.tick())),
  ];
  private viewType = TaskViewType.MainPlan;

  protected override onShow(viewType = TaskViewType.MainPlan): void {
    this.choose(viewType);
    this.setGuideValue(viewType);
    this.dailyTab.node.active = ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.DAILY_PLAN);
  }

  protected override refresh(): void {
    const { TaskModel } = ModelMgr;
    this.tabs.selectedIndex = this.viewType - 1;
    if (this.viewType === TaskViewType.DailyPlan) TaskModel.disableDailyPlanToDoRedpoint();
    this.mainTab.redPoint.count = TaskModel.mainPlansRedpointCount;
    this.secondaryTab.redPoint.count = TaskModel.secondaryPlansRedpointCount;
    this.dailyTab.redPoint.count = TaskModel.dailyPlansRedpointCount + TaskModel.dailyPlanToDoRedpointCount;
  }

  onToggleEventSwitchTab(index: number): void {
    this.choose(index + 1);
    this.refresh();
  }

  private choose(viewType: TaskViewType): void {
    this.viewType = viewType;
    showPage([this.main, this.secondary, this.daily], viewType - 1);
  }
}
