import { component, Layout, ScrollView, type NodeProps, type Props, type Ref } from '@/engine';
import { EmptyHint, ScrollThumb } from '@/ui/kit';
import type { RowKind } from './rows';
import { ShortScrollContent, type ListSettings } from './ShortScrollContent';
import { TemplateList } from './TemplateList';

export interface ScrollListProps<T>
  extends Omit<NodeProps, 'children'>, Ref<ShortScrollContent<T>>, Partial<ListSettings<T>> {
  /** The kind of row, or the kinds that `kindOf` picks from. A row with `left` and `right` takes the list's width. */
  row: RowKind<T> | RowKind<T>[];
  horizontal?: boolean;
  /** Stands in the middle once the list was filled with nothing. */
  emptyText?: string;
}

/** A scrolling list or grid of any length: `list.fill(data)`. */
export function ScrollList<T>({ row, horizontal, emptyText, ref, with: others = [], ...props }: ScrollListProps<T>) {
  const { multiLine, stretchFrom, multiLineFront, multiLineSpace, ...rest } = props;
  const { needShowNum, front, behind, space, kindOf, sizeOf, ...box } = rest;
  const lines = { multiLine, stretchFrom, multiLineFront, multiLineSpace };
  const settings = { ...lines, needShowNum, front, behind, space, kindOf, sizeOf };
  const node = (
    <ScrollView
      direction={horizontal ? 'horizontal' : 'vertical'}
      with={[component(ScrollThumb), others].flat()}
      {...box}
    />
  );
  const list = node.attach(new ShortScrollContent<T>(), { ...settings, listPrefab: Array.isArray(row) ? row : [row] });
  if (emptyText) list.emptyHint = node.addChild(<EmptyHint text={emptyText} active={false} />);
  ref?.(list);
  return node;
}

type PlainListProps<T> = Omit<Props<Layout>, 'ref'> & Ref<TemplateList<T>> & { row: RowKind<T> };

/** A few rows in a column, a row or a grid, without scrolling: `list.fill(data)`. */
export function PlainList<T>({ row, ref, ...props }: PlainListProps<T>) {
  const node = <Layout direction="column" gap={8} {...props} />;
  const list = node.attach(new TemplateList<T>(), { kind: row });
  ref?.(list);
  return node;
}
