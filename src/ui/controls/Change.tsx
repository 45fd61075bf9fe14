import { Component, element, prefab, type Label, type Node } from '@/engine';
import { Body, Row, Sign } from '@/ui/kit';

/** A value, and what it becomes. One that stays as it is stands alone. */
export class Change extends Component {
  now!: Label;
  arrow!: Node;
  next!: Label;

  show(now: string, next = now): void {
    this.now.text = now;
    this.next.text = next;
    this.arrow.active = this.next.node.active = next !== now;
  }
}

export const ChangeView = element(
  prefab(Change, (change) => (
    <Row gap={2}>
      <Body ref={(label) => (change.now = label)} />
      <Sign ref={(arrow) => (change.arrow = arrow.node)} sign="next" size={24} tone="muted" />
      <Body ref={(label) => (change.next = label)} tone="light" bold />
    </Row>
  )),
);
