import { Component, element, prefab } from '@/engine';
import { ScrollList, type RowKind, type ShortScrollContent } from '@/ui/list';
import { eventItemPrefab } from './ExplorationReportEventItem';
import { titleItemPrefab, type Milestone } from './ExplorationReportTitleItem';
import type { ExpeditionReport, ExpeditionRound } from './messages';

type Line = Milestone | ExpeditionRound;

/** An exploration, round by round. */
export class RelicExplorationReport extends Component {
  list!: ShortScrollContent<Line>;

  load({ rounds }: ExpeditionReport): void {
    this.list.fill(['start', ...rounds, 'end'], { toTop: true });
  }
}

export const RelicReportView = element(
  prefab(RelicExplorationReport, (report) => (
    <node>
      <ScrollList<Line>
        ref={(list) => (report.list = list)}
        row={[titleItemPrefab, eventItemPrefab]}
        kindOf={(line) => (typeof line === 'string' ? 0 : 1)}
        space={2}
        fill
      />
    </node>
  )),
);
