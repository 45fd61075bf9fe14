import type { Node } from '@/engine';
import type { ContentItemData } from './ContentItemData';

/** A row is used again and again: it draws everything from its data each time, and remembers nothing. */
export interface ListItem<T> {
  readonly node: Node;
  setData: (data: T, index: number) => void;
  /** A recycling list hands over the whole entry first. */
  setContentData?: (entry: ContentItemData<T>) => void;
}

/** Makes rows. The prefab of any component with `setData` is one. */
export interface RowKind<T> {
  instantiate(): ListItem<T>;
}

/** What a screen needs of a list, whether it recycles its rows or not. */
export interface DataList<T> {
  readonly node: Node;
  /** Shows these rows in place of those before, on the same nodes. */
  fill(data: readonly T[]): void;
}
