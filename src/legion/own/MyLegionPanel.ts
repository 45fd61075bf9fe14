import type { Node, ToggleGroup } from '@/engine';
import { MyLegionPanelTabType as TabType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent } from '@/runtime/wiring';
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

  protected override readonly refreshOn = [CustomEvents.GetLegionInfo];
  protected override readonly wiring = [onEvent(CustomEvents.RefreshLegionCheckData, () => this.drawRedPoint())];
  private tab = TabType.None;

  protected override onShow(): void {
    this.switchTab(TabType.Info);
  }

  protected override refresh(): void {
    this.drawRedPoint();
    this.page?.refresh();
  }

  switchTab(tab: TabType): void {
    if (tab === this.tab) return;
    this.tab = tab;
    this.tabs.selectedIndex = tab - TabType.Info;
    for (const page of this.pages) page.node.active = page === this.page;
    this.page?.show();
    fadeContent(this.pageBox);
  }

  private get page(): LegionTab | undefined {
    return this.pages[this.tab - TabType.Info];
  }

  private drawRedPoint(): void {
    this.managePoint.count = ModelMgr.LegionModel.getLegionCheckDataRedPointNum();
  }
}
