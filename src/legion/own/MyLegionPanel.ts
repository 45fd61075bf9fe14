/*
 * Steers the tabs of a legion's panel and keeps the count on its red point. Opening asks for the
 * Info tab, and switchTab then moves the tab selection and the visible page together, by one
 * shared index.
 */
import type { ToggleGroup } from '@/engine';
import { MyLegionPanelTabType as TabType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { showPage, type RedPoint } from '@/ui/kit';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { LegionTab } from './LegionTab';

/** The player's own legion. The model closes it when he loses that. */
export class MyLegionPanel extends UIPanelBase {
  tabs!: ToggleGroup;
  managePoint!: RedPoint;
  /** In the order of the tabs. */
  readonly pages: LegionTab[] = [];

  protected override readonly refreshOn = [CustomEvents.RefreshLegionCheckData];
  private tab = TabType.None;

  protected override onShow(): void {
    this.switchTab(TabType.Info);
  }

  protected override refresh(): void {
    this.managePoint.count = ModelMgr.LegionModel.getLegionCheckDataRedPointNum();
  }

  switchTab(tab: TabType): void {
    // Asking for the open tab again ends here, so its page doesn't begin twice.
    if (tab === this.tab) return;
    this.tab = tab;
    // Info is index 0, so pages must follow the enum's order from there.
    const shown = tab - TabType.Info;
    this.tabs.selectedIndex = shown;
    this.pages[shown]?.begin?.();
    showPage(this.pages, shown);
  }
}
