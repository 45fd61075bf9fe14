import { Component, element, prefab } from '@/engine';
import { ScrollList, type ShortScrollContent } from '@/ui/list';
import { eventItemPrefab } from './ExplorationReportEventItem';
import { titleItemPrefab } from './ExplorationReportTitleItem';
import type { ExpeditionReport, ExpeditionRound } from './messages';

export type ReportLine = 'start' | ExpeditionRound | 'end';

/** An exploration, round by round. */
export class RelicExplorationReport extends Component {
  list!: ShortScrollContent<ReportLine>;
  private rounds: readonly ExpeditionRound[] = [];

  /** One that is shown again stays where it is read. */
  load({ rounds }: ExpeditionReport): void {
    this.list.fill(['start', ...rounds, 'end'], { toTop: rounds !== this.rounds });
    this.rounds = rounds;
  }
}

export const RelicReportView = element(
  prefab(RelicExplorationReport, (report) => (
    <node>
      <ScrollList<ReportLine>
        ref={(list) => (report.list = list)}
        row={[titleItemPrefab, eventItemPrefab]}
        kindOf={(line) => (typeof line === 'string' ? 0 : 1)}
        space={2}
        fill
      />
    </node>
  )),
);
