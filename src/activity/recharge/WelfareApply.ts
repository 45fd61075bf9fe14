/*
 * Fills a list with the packs that the activity's content holds, on each refresh. As long as there
 * is no content, the list gets no entries.
 */
import { CommonActivityViewBase } from '@/activity/CommonActivityViewBase';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { TemplateList } from '@/ui/list';
import type { SupplyPack } from './messages';

/** The supply packs side by side. */
export class WelfareApply extends CommonActivityViewBase {
  packs!: TemplateList<SupplyPack>;

  protected override refresh(): void {
    this.packs.fill(ModelMgr.ActivityGoodsModel.getActivityContentByID(this.activityId)?.items ?? []);
  }
}
