/*
 * Lists the goods paid for each number of stars, for the campaign whose id the panel was opened
 * with.
 */
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import type { TemplateList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** A campaign's id. */
    [UIPanelType.CampaignAwardPanel]: number;
  }
}

/** What a campaign pays for one to five stars. */
export class CampaignAwardPanel extends UIPanelBase<number> {
  rows!: TemplateList<readonly CommonGoodsInfo[]>;

  protected override refresh(): void {
    // The entry at index 0 is cut off, so row 0 gets the entry at index 1 and labels it with one
    // star.
    this.rows.fill(ModelMgr.CampaignModel.getAllStarAwards(this.cachedParms).slice(1));
  }
}
