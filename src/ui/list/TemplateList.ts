import { Component } from '@/engine';
import type { DataList, ListItem, RowKind } from './rows';

/** A short list whose rows all have nodes, lined up by the layout on its node. Surplus rows are hidden. */
export class TemplateList<T> extends Component implements DataList<T> {
  kind!: RowKind<T>;
  private readonly made: ListItem<T>[] = [];

  fill(data: readonly T[]): void {
    for (const row of this.made.slice(data.length)) row.node.active = false;
    data.forEach((item, index) => {
      const row = (this.made[index] ??= this.kind.instantiate());
      this.node.addChild(row.node).active = true;
      row.setData(item, index);
    });
  }
}
