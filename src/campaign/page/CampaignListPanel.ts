/*
 * Hands the model's campaigns to a scrolling list. They are read anew at each `refresh`, and
 * `refreshOn` names the red point event, so the unread marks follow the model.
 */
import type { CampaignData } from '@/campaign/CampaignModel';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';

/** All campaigns, over the page of one. */
export class CampaignListPanel extends UIPanelBase {
  list!: ShortScrollContent<CampaignData>;

  override isPanelTranparent = true;
  protected override readonly refreshOn = [CustomEvents.RefreshCampaignRedPoint];

  protected override refresh(): void {
    this.list.fill(ModelMgr.CampaignModel.getCampaignInfos());
  }
}
