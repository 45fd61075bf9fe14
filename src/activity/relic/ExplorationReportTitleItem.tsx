import { Component, prefab, type Label, type Node } from '@/engine';
import { caption } from '@/runtime/text';
import { Body, Divider } from '@/ui/kit';
import { RelicText } from './RelicText';

export type Milestone = 'start' | 'end';

/** The first and the last line of an exploration's report. */
export class ExplorationReportTitleItem extends Component {
  label!: Label;
  divider!: Node;

  setData(milestone: Milestone): void {
    this.label.text = caption(milestone === 'start' ? RelicText.Start : RelicText.End);
    this.divider.active = milestone === 'start';
  }
}

export const titleItemPrefab = prefab(ExplorationReportTitleItem, (item) => (
  <node left={0} right={0} height={44}>
    <Body ref={(label) => (item.label = label)} tone="light" bold />
    <Divider ref={(line) => (item.divider = line.node)} left={0} right={0} bottom={0} />
  </node>
));
