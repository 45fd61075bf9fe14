import { Component, prefab, type Label, type Node } from '@/engine';
import { caption } from '@/runtime/text';
import { Body, Divider } from '@/ui/kit';
import type { ReportLine } from './RelicExplorationReport';
import { RelicText } from './RelicText';

/** The first and the last line of an exploration's report. */
class ExplorationReportTitleItem extends Component {
  label!: Label;
  divider!: Node;

  setData(line: ReportLine): void {
    this.label.text = caption(line === 'start' ? RelicText.Start : RelicText.End);
    this.divider.active = line === 'start';
  }
}

export const titleItemPrefab = prefab(ExplorationReportTitleItem, (item) => (
  <node left={0} right={0} height={44}>
    <Body ref={(label) => (item.label = label)} tone="light" bold />
    <Divider ref={(divider) => (item.divider = divider.node)} left={0} right={0} bottom={0} />
  </node>
));
