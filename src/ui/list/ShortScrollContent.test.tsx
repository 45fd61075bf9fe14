/*
 * Drives the recycling list in a headless engine and compares what its live rows show, and where
 * they lie, with results worked out separately. Each test mounts its own list through listOf;
 * shown then reads the values handed to the rows, and corners their positions. The usual figures
 * are rows of 100 in a view of 500, with a window of at least ten.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { Button, Component, director, prefab, Signal } from '@/engine';
import { finger, runFrames, startHeadless } from '@/engine/headless';
import { PlainList, ScrollList } from './lists';
import type { ListSettings, ShortScrollContent } from './ShortScrollContent';
import type { TemplateList } from './TemplateList';

/**
 * Keeps the value it was last handed, so a test can read back what a node really shows.
 */
class NumberRow extends Component {
  readonly onChoose = new Signal<[value: number]>();
  value = -1;

  setData(value: number): void {
    this.value = value;
  }
}

const rowOf = (width: number, height: number) =>
  prefab(NumberRow, (row) => <Button width={width} height={height} onClick={() => row.onChoose.emit(row.value)} />);

const ROW = rowOf(100, 100);
const range = (from: number, to: number) => Array.from({ length: to - from }, (_, index) => from + index);

/** A list in a view of 500 × 500. */
function listOf(
  count: number,
  settings: Partial<ListSettings<number>> & { horizontal?: boolean; row?: (typeof ROW)[] } = {},
) {
  let list!: ShortScrollContent<number>;
  director.root.addChild(<ScrollList ref={(made) => (list = made)} row={ROW} width={500} height={500} {...settings} />);
  list.fill(range(0, count));
  return list;
}

type List = ShortScrollContent<number>;

const shown = (list: List) => list.rows.map(({ node }) => node.requireComponent(NumberRow).value);

/** The upper left corners of the live rows, from the content's. */
function corners({ rows, content }: List): number[][] {
  // Boxes measure upward from their lower edge, so the top is the frame's upper edge minus the
  // box's upper edge.
  const frame = content.localBox;
  return rows.map(({ node: { uprightBox: box } }) => [box.x - frame.x, frame.y + frame.height - box.y - box.height]);
}

beforeEach(() => void startHeadless());

describe('the window', () => {
  it.each([
    { count: 4, offset: 0, live: range(0, 4) },
    { count: 30, offset: 210, live: range(2, 12) },
    { count: 10_000, offset: 500_050, live: range(5000, 5010) },
    { count: 10_000, offset: 1e9, live: range(9990, 10_000) },
  ])('of $count rows at offset $offset', ({ count, offset, live }) => {
    // Offset 210 lies in row 2, so the ten rows from there are live. At 1e9 the view stops at the
    // end, where row 9995 comes first, and the window moves back to 9990 to keep its ten.
    const list = listOf(count);
    list.scrollView.scrollTo({ y: offset });
    expect(shown(list)).toEqual(live);
    expect(corners(list).map(([, top]) => top)).toEqual(live.map((index) => index * 100));
    // Rows that leave the window are taken again for those that enter, so no spare node is left
    // over.
    expect(list.content.children.length).toBe(live.length);
  });

  it('grows with the view, and a fitting grid gains a column', () => {
    // A cell takes 120 with its space and the line offers 500 + 20, which gives four columns. Five
    // lines start within the view, so the window rises from 3 to 20 rows.
    const list = listOf(200, { multiLine: 'fit', multiLineSpace: 20, space: 10, needShowNum: 3 });
    expect(corners(list).slice(3, 5)).toEqual([
      [360, 0],
      [0, 110],
    ]);
    expect(shown(list)).toEqual(range(0, 20));

    list.node.setSize(600, 700);
    expect(corners(list).slice(4, 6)).toEqual([
      [480, 0],
      [0, 110],
    ]);
    expect(shown(list)).toEqual(range(0, 35));
  });

  it('stays whole and in order through any run of changes', () => {
    const kindOf = (value: number) => value % 2;
    const list = listOf(0, { row: [ROW, rowOf(100, 30)], kindOf, front: 7, space: 3, behind: 11 });
    let seed = 1;
    // The fixed seed makes every run go through the same changes.
    const random = (below: number) => (seed = (seed * 48_271) % 2_147_483_647) % below;
    // Running 0.05 seconds covers half a glide, so later changes can strike while the list is
    // still moving.
    const changes = [
      () => list.fill(range(0, random(60)).map(() => random(1000))),
      () => list.addItem(random(1000)),
      () => list.addItemAndShow(list.entryOf(random(1000))),
      () => list.pop(),
      () => list.shift(),
      () => list.scrollView.scrollTo({ y: random(4000) }),
      () => list.showToIndex(random(70), random(2) === 0),
      () => runFrames(0.05),
    ];
    for (let step = 0; step < 1000; step++) {
      changes[random(changes.length)]?.();
      const entries = list.getDataList();
      const heights = entries.map(({ data }) => (kindOf(data) ? 30 : 100));
      const topOf = (index: number) => heights.slice(0, index).reduce((sum, height) => sum + height + 3, 7);
      const tops = corners(list).map(([, top = 0]) => Math.round(top));
      const first = Math.max(
        0,
        entries.findIndex((_, index) => topOf(index) === tops[0]),
      );
      const live = range(first, first + Math.min(entries.length, list.needShowNum));

      expect(tops).toEqual(live.map(topOf));
      expect(shown(list)).toEqual(live.map((index) => entries[index]?.data));
      expect(list.rows.map(({ node }) => node.height)).toEqual(live.map((index) => heights[index]));
      expect(list.content.children.filter((node) => node.active).length).toBe(live.length);
      // No space follows the last row: a single row of 100 gives 7 + 100 + 11 = 118, and an empty
      // list keeps 7 + 11.
      expect(list.content.height).toBe(entries.length ? topOf(entries.length) - 3 + 11 : 18);
      const { y } = list.scrollView.offset;
      // The window must leave no gap: it starts at or before the visible area and ends at or after
      // it, unless the list itself ends there.
      expect(first === 0 || topOf(first) <= y).toBe(true);
      expect(first + live.length === entries.length || topOf(first + live.length) >= y + 500).toBe(true);
    }
  });
});

it('a window can be made ready for a caller who scrolls there himself', () => {
  const list = listOf(0);
  list.setDataList(range(0, 30).map((value) => list.entryOf(value)));
  // This lays the list out and ends the window with row 29, but leaves the offset at 0 for the
  // caller to change.
  list.showToIndexNoScroll(29);
  expect([shown(list), list.scrollView.offset.y, list.content.height]).toEqual([range(20, 30), 0, 3000]);
});

describe('filling', () => {
  it('keeps the offset, and the touch of a finger that is on a row', () => {
    const chosen: number[] = [];
    const list = listOf(30, { row: [ROW.with({ onChoose: (value) => chosen.push(value) })] });
    list.scrollView.scrollTo({ y: 1000 });
    finger.down(list.node);
    list.fill(range(100, 130));
    finger.up();
    // The touch began on the row at index 12, which showed 12 then. Filling keeps that row's node,
    // and the click reads its value on release, hence 112.
    expect(chosen).toEqual([112]);

    list.fill(range(200, 230), { toTop: true });
    expect([list.scrollView.offset.y, shown(list)]).toEqual([0, range(200, 210)]);
  });

  it('a plain list hides its surplus rows and uses them again', () => {
    let list!: TemplateList<number>;
    const node = director.root.addChild(<PlainList ref={(made) => (list = made)} row={ROW} gap={10} />);
    for (const data of [[1, 2, 3], [4], [5, 6]]) list.fill(data);
    const rows = node.getComponentsInChildren(NumberRow);
    // The third row still holds 3 from the first fill but is inactive, and the height of 100 + 10
    // + 100 shows that it takes no room.
    expect(rows.map((row) => row.node.active && row.value)).toEqual([5, 6, false]);
    expect(node.height).toBe(210);
  });
});

describe('single entries', () => {
  it('are numbered by their place, and stored inside or right after the list only', () => {
    const list = listOf(5);
    list.push(list.entryOf(50), list.entryOf(60));
    list.setDataListIndex(7, list.entryOf(70));
    // The count is 8 by now, so index 9 would leave a hole and the entry is dropped.
    list.setDataListIndex(9, list.entryOf(90));
    list.setDataListIndex(1, list.entryOf(10));
    expect(list.getDataList().map(({ itemIndex }) => itemIndex)).toEqual(range(0, 8));
    expect(list.getDataListIndex(99)?.data).toBe(70);

    // Redraws the five rows that are live already; the appended entries get none until the list is
    // laid out.
    list.refreshShowItemsData();
    expect(shown(list)).toEqual([0, 10, 2, 3, 4]);
  });

  it('an emptied list has nothing to give, and no node on show', () => {
    const list = listOf(30);
    // The nodes are collected beforehand because the list forgets its live rows when it is
    // emptied.
    const nodes = list.rows.map(({ node }) => node);
    list.deleteAllItems();
    expect([list.pop(), list.shift(), list.getItemCount()]).toEqual([undefined, undefined, 0]);
    expect(nodes.some((node) => node.isValid)).toBe(false);
  });
});

// Index 99 is limited to 29, whose start at 2900 is cut to the greatest offset, 3000 - 500.
// Showing row 7 at the end gives 700 + 100 - 500 = 300; row 2 would give -200, so 0.
it.each([
  ['showToTopIndex', 7, 700],
  ['showToTopIndex', 99, 2500],
  ['showToIndex', 7, 300],
  ['showToIndex', 2, 0],
] as const)('%s(%d) comes to rest at %d, on either axis', (show, index, offset) => {
  const [vertical, horizontal] = [listOf(30), listOf(30, { horizontal: true })];
  for (const list of [vertical, horizontal]) {
    list.scrollView.scrollTo({ x: 1234, y: 1234 });
    list[show](index);
  }
  // Longer than the vertical glide of 0.1 seconds; the horizontal list moves with a duration of 0.
  runFrames(0.2);
  expect([vertical.scrollView.offset.y, horizontal.scrollView.offset.x]).toEqual([offset, offset]);
  expect(corners(horizontal).map(([left]) => left)).toEqual(shown(vertical).map((value) => value * 100));
});
