/*
 * Shows a record in two parts, of which one is visible at a time. `onShow` fills both at once, so
 * changing the tab needs no data and only switches the visible part.
 */
import type { CampaignRecordInfo } from '@/campaign/messages';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { showPage } from '@/ui/kit';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { CampaignRecordCampPart } from './CampaignRecordCampPart';
import type { CampaignRecordPersonalPart } from './CampaignRecordPersonalPart';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.CampaignRecordPanel]: CampaignRecordInfo;
  }
}

/**
 * The values serve as positions in the array given to `showPage`, 0 for the camp part and 1 for
 * the personal one. Both orders must be changed together.
 */
enum RecordTab {
  Camp,
  Personal,
}

/** A campaign's record, by legion and by person. */
export class CampaignRecordPanel extends UIPanelBase<CampaignRecordInfo> {
  campPart!: CampaignRecordCampPart;
  personalPart!: CampaignRecordPersonalPart;

  protected override onShow(record: CampaignRecordInfo): void {
    this.campPart.refreshPart(record);
    this.personalPart.refreshPart(record);
    // Each opening starts with the legions, whichever tab was left open before.
    this.onToggleChanged(RecordTab.Camp);
  }

  onToggleChanged(tab: RecordTab): void {
    showPage([this.campPart, this.personalPart], tab);
  }
}
