/*
 * Fills a list with the fights handed over on opening and closes on request. FightListFrame
 * supplies the list through a ref, so it must be built before onShow; the hint for an empty list
 * is the frame's business.
 */
import type { TournamentReportInfo } from '@/activity/tournament/messages';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.PersonalCompetitionHistoryPanel]: TournamentReportInfo[];
    [UIPanelType.PersonalCompetitionRecordPanel]: TournamentReportInfo[] | undefined;
  }
}

/** Fights of the tournament, each with its replay. */
export abstract class FightList extends UIPanelBase<TournamentReportInfo[] | undefined> {
  list!: ShortScrollContent<TournamentReportInfo>;

  /**
   * The default covers the record panel, whose argument may be undefined.
   */
  protected override onShow(reports: TournamentReportInfo[] = []): void {
    this.list.fill(reports);
  }

  onBtnEventClosed(): void {
    this.close();
  }
}
