import { clamp, Component, lerp, progress, ScrollView, tween, type Node, type Size, type Unsubscribe } from '@/engine';
import { ContentItemData } from './ContentItemData';
import { ListLines } from './ListLines';
import type { DataList, ListItem, RowKind } from './rows';
import { RowStock } from './RowStock';

const GLIDE_SECONDS = 0.1;

export interface ListSettings<T> {
  /** The least number of live rows. It rises by itself where fewer would leave a gap. */
  needShowNum: number;
  /** Rows per line; above 1 the list is a grid. `fit` takes as many as there is room for. */
  multiLine: number | 'fit';
  /** For a vertical `fit` grid: its cells are at least this wide, and share the width that is left over. */
  stretchFrom: number | null;
  multiLineFront: number;
  multiLineSpace: number;
  /** The space before the first line, after the last, and between two. */
  front: number;
  behind: number;
  space: number;
  /** For several kinds of row: the index of the kind that shows this data. */
  kindOf: (data: T) => number;
  /** For rows whose extent depends on their data; by default a row is as large as its kind. */
  sizeOf: ((data: T) => number) | null;
}

interface LiveRow<T> {
  row: ListItem<T>;
  entry: ContentItemData<T>;
  stock: RowStock<T>;
}

/**
 * Shows a list of any length in the scroll view on its node, with nodes for a window of consecutive entries only.
 * Most screens need `fill` alone; the operations on single entries serve lists that grow while they are read.
 */
export class ShortScrollContent<T> extends Component implements ListSettings<T>, DataList<T> {
  scrollView!: ScrollView;
  listPrefab: readonly RowKind<T>[] = [];
  needShowNum = 10;
  multiLine: number | 'fit' = 1;
  stretchFrom: number | null = null;
  multiLineFront = 0;
  multiLineSpace = 0;
  front = 0;
  behind = 0;
  space = 0;
  kindOf: (data: T) => number = () => 0;
  sizeOf: ((data: T) => number) | null = null;
  emptyHint: Node | null = null;
  private entries: ContentItemData<T>[] = [];
  private live: LiveRow<T>[] = [];
  private readonly stocks = new Map<number, RowStock<T>>();
  private readonly lines = new ListLines();
  private stopGlide: Unsubscribe | null = null;

  get content(): Node {
    return this.scrollView.content;
  }

  /** The live rows in the order of their entries. */
  get rows(): ListItem<T>[] {
    return this.live.map(({ row }) => row);
  }

  protected override onAttach(): void {
    this.scrollView = this.node.requireComponent(ScrollView);
    if (this.isVertical) this.content.anchorY = 1;
    else this.content.anchorX = 0;
    this.keep('enabled', () => this.scrollView.onScrolling.add(() => this.followOffset()));
    this.keep('enabled', () => this.node.on('resize', () => this.resizeContentSize()));
  }

  protected override onEnable(): void {
    this.resizeContentSize();
  }

  /** The list stays where it is scrolled to, unless `toTop` is set. */
  fill(data: readonly T[], { toTop = false } = {}): void {
    const before = new Set(this.live);
    // The entries stay the same objects, so a row keeps its node and the finger on it keeps its touch.
    this.setDataList(data.map((item, index) => Object.assign(this.entries[index] ?? {}, this.entryOf(item))));
    this.resizeContentSize();
    if (toTop) this.jumpTo(0);
    for (const live of this.live) if (before.has(live)) this.hand(live);
    if (this.emptyHint) this.emptyHint.active = data.length === 0;
  }

  /** An entry of the data's kind and size, for `push`, `setDataList` and `addItemAndShow`. */
  entryOf(data: T, kind = this.kindOf(data)): ContentItemData<T> {
    const { node } = this.stockOf(kind).sample;
    const { along, across } = this.extentsOf(node.uprightBox);
    return new ContentItemData(data, kind, this.sizeOf?.(data) ?? along, across);
  }

  addItem(data: T, kind?: number): void {
    this.push(this.entryOf(data, kind));
    this.layOut(this.entries.length - 1);
  }

  /** Appends the entry and jumps to the end. */
  addItemAndShow(entry: ContentItemData<T>): void {
    this.push(entry);
    this.resizeContentSize();
    this.jumpTo(this.lines.end + this.behind);
  }

  /** Appends entries without showing them: `resizeContentSize` does that. */
  push(...entries: ContentItemData<T>[]): void {
    for (const entry of entries) this.setDataListIndex(this.entries.length, entry);
  }

  pop(): ContentItemData<T> | undefined {
    return this.remove(-1);
  }

  shift(): ContentItemData<T> | undefined {
    return this.remove(0);
  }

  /** Takes the list itself, not a copy, and shows nothing of it yet. */
  setDataList(entries: ContentItemData<T>[]): void {
    this.entries = entries;
    entries.forEach((entry, index) => (entry.itemIndex = index));
  }

  getDataList(): ContentItemData<T>[] {
    return this.entries;
  }

  /** Replaces an entry, or appends one at the count. Any other index stores nothing. */
  setDataListIndex(index: number, entry: ContentItemData<T>): void {
    if (!this.entries[index] && index !== this.entries.length) return;
    entry.itemIndex = index;
    this.entries[index] = entry;
  }

  /** The last entry stands in for an index that has none. */
  getDataListIndex(index: number): ContentItemData<T> | undefined {
    return this.entries[index] ?? this.entries.at(-1);
  }

  getItemCount(): number {
    return this.entries.length;
  }

  /** Draws the live rows again, after their data was changed in place. */
  refreshShowItemsData(): void {
    this.showWindow(this.live[0]?.entry.itemIndex ?? 0, this.live.length);
    for (const live of this.live) this.hand(live);
  }

  resizeContentSize(): void {
    this.layOut(0);
  }

  deleteAllItems(): void {
    for (const { row } of this.live) row.node.destroy();
    this.live = [];
    this.entries = [];
    this.resizeContentSize();
  }

  /** Scrolls the entry to the start of the visible area, as far as the list goes. */
  showToTopIndex(index: number, reset = false): void {
    this.prepare(reset);
    this.glideTo(this.lines.startOf(this.limited(index)));
  }

  /** Scrolls the entry to the end of the visible area, as far as the list goes. */
  showToIndex(index: number, reset = false): void {
    this.prepare(reset);
    const last = this.limited(index);
    this.glideTo(this.lines.startOf(last) + (this.entries[last]?.size ?? 0) - this.extentsOf(this.node).along);
  }

  /** Gives nodes to the window that ends with the entry, for a caller who scrolls there himself. */
  showToIndexNoScroll(index: number, reset = false): void {
    this.prepare(reset);
    this.showWindow(this.limited(index) + 1 - this.needShowNum, this.needShowNum);
  }

  private get isVertical(): boolean {
    return this.scrollView.direction !== 'horizontal';
  }

  private get axis(): 'x' | 'y' {
    return this.isVertical ? 'y' : 'x';
  }

  private get perLine(): number {
    if (this.multiLine !== 'fit') return Math.max(1, this.multiLine);
    const cell = this.stretchFrom ?? (this.entries[0]?.lineSize || Infinity);
    return Math.max(1, Math.floor(this.lineRoom / (cell + this.multiLineSpace)));
  }

  /** For the cells of one line, each with a space after it. */
  private get lineRoom(): number {
    return this.extentsOf(this.node).across - this.multiLineFront + this.multiLineSpace;
  }

  private extentsOf({ width, height }: Size): { along: number; across: number } {
    return this.isVertical ? { along: height, across: width } : { along: width, across: height };
  }

  private limited(index: number): number {
    return Math.max(0, Math.min(index, this.entries.length - 1));
  }

  private stockOf(kind: number): RowStock<T> {
    const source = this.listPrefab[kind];
    if (!source) throw new Error(`The list "${this.node.name}" has no row kind ${kind}`);
    const stock = this.stocks.get(kind) ?? new RowStock(source, this.content);
    this.stocks.set(kind, stock);
    return stock;
  }

  private remove(position: 0 | -1): ContentItemData<T> | undefined {
    if (this.live.length === 0) return undefined;
    const [removed] = this.entries.splice(position, 1);
    this.setDataList(this.entries);
    this.resizeContentSize();
    return removed;
  }

  private prepare(reset: boolean): void {
    if (reset) this.showWindow(0, 0);
    this.setDataList(this.entries);
    this.resizeContentSize();
  }

  private layOut(from: number): void {
    const { front, space, perLine } = this;
    this.lines.measure(this.entries, { front, space, perLine }, from);
    const length = this.lines.end + this.behind;
    if (this.isVertical) this.content.setSize(this.node.width, length);
    else this.content.setSize(length, this.node.height);
    this.followOffset();
    for (const live of this.live) this.place(live);
  }

  private jumpTo(offset: number): void {
    this.stopGlide?.();
    this.scrollView.scrollTo({ [this.axis]: offset });
  }

  private glideTo(offset: number): void {
    const { scrollView, axis } = this;
    const [from, to] = [scrollView.offset[axis], clamp(offset, 0, scrollView.maxOffset[axis])];
    const move = (share: number) => scrollView.scrollTo({ [axis]: lerp(from, to, share) });
    this.stopGlide?.();
    this.stopGlide = tween(this.node, progress(this.isVertical ? GLIDE_SECONDS : 0, move));
  }

  private followOffset(): void {
    const offset = this.scrollView.offset[this.axis];
    const first = this.lines.indexAt(offset);
    const beyond = this.lines.indexAt(offset + this.extentsOf(this.node).along) + this.lines.perLine;
    this.needShowNum = Math.max(this.needShowNum, beyond - first);
    this.showWindow(first, this.needShowNum);
  }

  /** A window that would reach beyond an end of the entries is moved back inside. */
  private showWindow(from: number, length: number): void {
    const first = Math.max(0, Math.min(from, this.entries.length - length));
    const wanted = this.entries.slice(first, first + length);
    const kept = new Map<ContentItemData<T>, LiveRow<T>>();
    for (const live of this.live) {
      const { entry, stock, row } = live;
      if (wanted[entry.itemIndex - first] === entry && stock === this.stockOf(entry.prefabIndex)) kept.set(entry, live);
      else stock.put(row);
    }
    this.live = wanted.map((entry) => kept.get(entry) ?? this.enliven(entry));
  }

  private enliven(entry: ContentItemData<T>): LiveRow<T> {
    const stock = this.stockOf(entry.prefabIndex);
    const live = { entry, stock, row: stock.take() };
    this.hand(live);
    return live;
  }

  private hand(live: LiveRow<T>): void {
    const { row, entry } = live;
    row.setContentData?.(entry);
    row.setData(entry.data, entry.itemIndex);
    this.place(live);
  }

  private place({ row: { node }, entry }: LiveRow<T>): void {
    if (this.stretchFrom) node.width = Math.floor(this.lineRoom / this.lines.perLine) - this.multiLineSpace;
    const lineSize = this.stretchFrom ? node.width : entry.lineSize;
    const [box, frame] = [node.uprightBox, this.content.localBox];
    const along = this.lines.startOf(entry.itemIndex);
    const across = this.multiLineFront + (entry.itemIndex % this.lines.perLine) * (lineSize + this.multiLineSpace);
    const isGrid = this.multiLine === 'fit' || this.multiLine > 1;
    const [fromLeft, fromTop] = this.isVertical ? [across, along] : [along, across];
    if (isGrid || !this.isVertical) node.x += frame.x + fromLeft - box.x;
    if (isGrid || this.isVertical) node.y += frame.y + frame.height - fromTop - box.height - box.y;
  }
}
