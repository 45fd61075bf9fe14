import type { LegionListPage, LegionSimpleInfo } from '@/legion/messages';
import { ModelMgr } from '@/runtime/ModelMgr';

/** The pages so far of the plain list or of one search. Only one page is asked at a time. */
export class LegionPages {
  legions: LegionSimpleInfo[] = [];
  /** Empty for the plain list. */
  searched = '';
  private page = 0;
  /** Nothing of this list has been asked for: a page that is on its way belongs to another. */
  private isOutdated = true;

  begin(searched = ''): void {
    // Whoever asks for the same again waits for the same answer.
    const isBeginning = this.page === 0 && !this.isOutdated && ModelMgr.LegionModel.isPageAsked;
    if (isBeginning && searched === this.searched) return;
    Object.assign(this, { legions: [], searched, page: 0, isOutdated: true });
    this.askNext();
  }

  askNext(): void {
    const model = ModelMgr.LegionModel;
    if (model.isPageAsked) return;
    this.isOutdated = false;
    if (this.searched) model.onReqMsgLegionSearch(this.page + 1, this.searched);
    else model.onReqMsgLegionGetListLegion(this.page + 1);
  }

  /** Tells whether the page belongs to this list. If not, the one that does is asked for. */
  take({ legionList, page }: LegionListPage): boolean {
    // He has given this one up and asked anew.
    if (ModelMgr.LegionModel.isPageAsked) return false;
    if (this.isOutdated) {
      this.askNext();
      return false;
    }
    this.legions.push(...legionList);
    this.page = page;
    return true;
  }
}
