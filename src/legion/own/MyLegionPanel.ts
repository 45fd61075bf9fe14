import type { Node, ToggleGroup } from '@/engine';
import { MyLegionPanelTabType as TabType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { fadeContent, type RedPoint } from '@/ui/kit';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { LegionTab } from './LegionTab';

/** The player's own legion. The model closes it when he loses that. */
export class MyLegionPanel extends UIPanelBase {
  tabs!: ToggleGroup;
  managePoint!: RedPoint;
  pageBox!: Node;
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
    if (tab === this.tab) return;
    this.tab = tab;
    this.tabs.selectedIndex = tab - TabType.Info;
    const chosen = this.pages[tab - TabType.Info];
    chosen?.begin?.();
    for (const page of this.pages) page.node.active = page === chosen;
    fadeContent(this.pageBox);
  }
}
