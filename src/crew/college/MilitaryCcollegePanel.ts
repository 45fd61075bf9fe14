import type { ToggleGroup } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { CollegeTab } from '@/ui/home/CollegeTab';
import { showPage, type HelpButton } from '@/ui/kit';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { BreachPanel } from './BreachPanel';
import type { OptimizationPanel } from './OptimizationPanel';
import type { TrainingPanel } from './TrainingPanel';

/** The tabs' rows of `helpJumpCfg` follow this one. */
const HELP_BASE = 500;

/** The three ways to a stronger hero, a tab each. */
export class MilitaryCcollegePanel extends UIPanelBase<CollegeTab | undefined> {
  tabs!: ToggleGroup;
  help!: HelpButton;
  training!: TrainingPanel;
  optimization!: OptimizationPanel;
  breach!: BreachPanel;
  private tab: CollegeTab | null = null;

  protected override onShow(argument?: CollegeTab): void {
    const tab = typeof argument === 'number' ? argument : CollegeTab.Training;
    this.switchTab(tab);
    this.setGuideValue(tab);
  }

  switchTab(tab: CollegeTab): void {
    if (tab === this.tab) return;
    this.tab = tab;
    this.tabs.selectedIndex = tab - 1;
    this.help.jumpId = HELP_BASE + tab;
    showPage([this.training, this.optimization, this.breach], tab - 1);
  }

  onToggleEventSwitchTab(index: number): void {
    this.switchTab(index + 1);
  }

  onBtnEventClosed(): void {
    ModelMgr.MilitaryCcollegeModel.setVisitHeroId(0);
    this.close();
  }
}
