import type { Node } from '@/engine';
import type { ListItem, RowKind } from './rows';

/** The rows of one kind that show nothing at present. They wait, inactive, where they will be needed. */
export class RowStock<T> {
  private readonly spare: ListItem<T>[] = [];

  constructor(
    private readonly kind: RowKind<T>,
    private readonly parent: Node,
  ) {}

  /** The oldest spare row, which stays spare: for measuring. */
  get sample(): ListItem<T> {
    const row = this.spare[0] ?? this.kind.instantiate();
    if (this.spare.length === 0) this.put(row);
    return row;
  }

  take(): ListItem<T> {
    const row = this.sample;
    this.spare.shift();
    row.node.active = true;
    return row;
  }

  put(row: ListItem<T>): void {
    row.node.active = false;
    this.parent.addChild(row.node);
    this.spare.push(row);
  }
}
