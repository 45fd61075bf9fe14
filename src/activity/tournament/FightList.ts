/*
 * Shows the fights it is given on opening, or a hint when there are none. FightListFrame sets both
 * the list and the hint through refs, so the frame must be built before onShow runs.
 */
import type { Node } from '@/engine';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { TournamentReportInfo } from './messages';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.PersonalCompetitionHistoryPanel]: TournamentReportInfo[];
    [UIPanelType.PersonalCompetitionRecordPanel]: TournamentReportInfo[] | undefined;
  }
}

/** Fights of the tournament, each with its replay. */
export abstract class FightList extends UIPanelBase<TournamentReportInfo[] | undefined> {
  list!: ShortScrollContent<TournamentReportInfo>;
  nothing!: Node;

  /**
   * The record panel may be opened without reports; the default turns that into an empty list.
   */
  protected override onShow(reports: TournamentReportInfo[] = []): void {
    this.list.fill(reports);
    this.nothing.active = reports.length === 0;
  }

  onBtnEventClosed(): void {
    this.close();
  }
}
