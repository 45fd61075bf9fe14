import type { Node, ToggleGroup } from '@/engine';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { showPage } from '@/ui/kit';
import { UIPanelBase } from '@/ui/UIPanelBase';

export enum AuctionTab {
  Buy = 1,
  Sell = 2,
  Record = 3,
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.AuctionPanel]: AuctionTab | undefined;
  }
}

/** The auction house. */
export class AuctionPanel extends UIPanelBase<AuctionTab | undefined> {
  tabs!: ToggleGroup;
  /** Holds the parts, in the order of the tabs. */
  parts!: Node;

  protected override onShow(tab = AuctionTab.Buy): void {
    this.switchTab(tab);
  }

  switchTab(tab: AuctionTab): void {
    const shown = tab - AuctionTab.Buy;
    this.tabs.selectedIndex = shown;
    showPage(this.parts.children, shown);
  }

  onClickClose(): void {
    this.close();
    ModelMgr.AuctionModel.resetAllAuctionDatas();
  }
}
