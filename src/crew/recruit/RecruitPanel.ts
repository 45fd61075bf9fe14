/*
 * Holds the random, fixed and limited tabs and keeps their lists, the text for an empty tab and
 * the red points in step with `RecruitModel`. `choose` turns the page and `refresh` fills what is
 * on it; `switchTab` does both in that order, since `refresh` goes by the current tab. The events
 * in `refreshOn` are those after which the offers or counts may have changed.
 */
import type { Label, Node, ToggleGroup } from '@/engine';
import { RecruitType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { showPage, type RedPoint } from '@/ui/kit';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { PromptRecruitInfo } from './messages';
import type { FixedRecruitment } from './offers/FixedRecruitment';
import { LIMITED_EVENTS } from './RecruitModel';
import { RecruitText } from './RecruitText';

const { RANDOM, FIX, PROMPT } = RecruitType;

/** In the order of their `RecruitType`s. */
export const RECRUIT_TABS = [
  { name: RecruitText.RandomTab, count: () => ModelMgr.RecruitModel.getRandomRecruitRedPoint() },
  { name: RecruitText.FixedTab, count: () => ModelMgr.RecruitModel.getFixedRecruitRedPoint() },
  { name: RecruitText.LimitedTab, count: () => ModelMgr.RecruitModel.getLimitedRecruitRedPoint() },
];

/** The three ways to new heroes. */
export class RecruitPanel extends UIPanelBase<RecruitType | undefined> {
  tabs!: ToggleGroup;
  readonly points: RedPoint[] = [];
  randomView!: Node;
  fixedView!: FixedRecruitment;
  limitedList!: DataList<PromptRecruitInfo>;
  emptyPart!: Node;
  LabTips!: Label;

  protected override readonly refreshOn = [...LIMITED_EVENTS, CustomEvents.RecruitCrew, CustomEvents.UpdateProperty];
  /**
   * Starts on none of the tabs, so that the first `choose` is not taken for a repeat and does set
   * up a page.
   */
  private tab = RecruitType.NONE;

  protected override onShow(tab?: RecruitType): void {
    this.choose(typeof tab === 'number' ? tab : RANDOM);
  }

  protected override refresh(): void {
    const model = ModelMgr.RecruitModel;
    const [fixed, limited] = [model.getFixedRecruitList(), model.RecruitInfo.promptRecruitInfos];
    if (this.tab === FIX) this.fixedView.refresh(fixed);
    if (this.tab === PROMPT) this.limitedList.fill(limited);
    // The random tab has no list and so no empty state. The text below is set on each refresh, but
    // it matters just while this part is active.
    this.emptyPart.active = (this.tab === FIX && fixed.length === 0) || (this.tab === PROMPT && limited.length === 0);
    this.LabTips.text = caption(this.tab === FIX ? RecruitText.NoFixedOffers : RecruitText.NoLimitedOffers);
    this.points.forEach((point, index) => (point.count = RECRUIT_TABS[index]?.count() ?? 0));
  }

  switchTab(tab: RecruitType): void {
    this.choose(tab);
    this.refresh();
  }

  /**
   * The types count from 1 and the pages from 0, hence `tab - 1`. Looking at the limited tab marks
   * its offers as read, and this comes before the refresh in `switchTab`, so the red point is
   * already gone in the new counts.
   */
  private choose(tab: RecruitType): void {
    if (tab === this.tab) return;
    this.tab = tab;
    this.tabs.selectedIndex = tab - 1;
    showPage([this.randomView, this.fixedView, this.limitedList.node], tab - 1);
    if (tab === PROMPT) ModelMgr.RecruitModel.IsReadLimitedRecruit = true;
  }
}
