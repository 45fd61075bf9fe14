import { Component } from '../core/Component';
import type { Node } from '../core/Node';

type Alignment = 'start' | 'center' | 'end';

const SHARE = { start: 0, center: 0.5, end: 1, stretch: 0 };
/** A layout comes to rest in two or three. */
const MOST_ROUNDS = 50;

interface Line {
  items: { node: Node; along: number; across: number }[];
  along: number;
  across: number;
}

/**
 * Lines the active children up from the left or the top, at once after every change. The node takes the size of
 * its content on the axes that were given none. Children with insets, such as a ground, stay out of the line.
 */
export class Layout extends Component {
  /** A `grid` is a row that breaks at the node's width. */
  direction: 'row' | 'column' | 'grid' = 'row';
  gap = 0;
  /** Between the lines of a grid; by default `gap`. */
  lineGap: number | null = null;
  paddingX = 0;
  paddingY = 0;
  /** Across the line: `start` is the top of a row, the left of a column. `stretch` gives each child the node's breadth. */
  align: Alignment | 'stretch' = 'center';
  /** Along the line, where the node is longer than its content. */
  justify: Alignment = 'start';
  private arranging = false;
  private stale = false;

  protected override onAttach(): void {
    this.node.on('childrenchange', () => this.arrange());
    this.node.on('resize', () => this.arrange());
  }

  protected override onConfigured(): void {
    this.arrange();
  }

  /** Needed by hand only after one of the layout's own members was changed. */
  arrange(): void {
    this.stale = true;
    if (this.arranging) return;
    this.arranging = true;
    for (let round = 0; this.stale; round++) {
      if (round === MOST_ROUNDS)
        throw new Error(`The layout of "${this.node.name}" and something else both set its size`);
      this.stale = false;
      if (this.align === 'stretch') this.stretch();
      const lines = this.breakIntoLines();
      this.fit(lines);
      this.place(lines);
    }
    this.arranging = false;
  }

  private get isColumn(): boolean {
    return this.direction === 'column';
  }

  private get linedUp(): Node[] {
    return this.node.children.filter((child) => child.active && !child.insets);
  }

  private stretch(): void {
    for (const child of this.linedUp) {
      if (this.isColumn) child.width = Math.max(0, this.node.width - 2 * this.paddingX);
      else child.height = Math.max(0, this.node.height - 2 * this.paddingY);
    }
  }

  private breakIntoLines(): Line[] {
    const limit = this.direction === 'grid' ? this.node.width - 2 * this.paddingX + 0.01 : Infinity;
    const lines: Line[] = [];
    for (const node of this.linedUp) {
      const { width, height } = node.uprightBox;
      const [along, across] = this.isColumn ? [height, width] : [width, height];
      let line = lines.at(-1);
      if (!line || line.along + this.gap + along > limit)
        lines.push((line = { items: [], along: -this.gap, across: 0 }));
      line.items.push({ node, along, across });
      line.along += this.gap + along;
      line.across = Math.max(line.across, across);
    }
    return lines;
  }

  private fit(lines: Line[]): void {
    const along = Math.max(0, ...lines.map((line) => line.along));
    const across = lines.reduce(
      (sum, line) => sum + line.across,
      Math.max(0, lines.length - 1) * (this.lineGap ?? this.gap),
    );
    const [width, height] = this.isColumn ? [across, along] : [along, across];
    this.node.fitContent(width + 2 * this.paddingX, height + 2 * this.paddingY);
  }

  private place(lines: Line[]): void {
    const frame = this.node.localBox;
    const [width, height] = [frame.width - 2 * this.paddingX, frame.height - 2 * this.paddingY];
    const [roomAlong, roomAcross] = this.isColumn ? [height, width] : [width, height];
    let lineStart = 0;
    for (const line of lines) {
      const breadth = this.direction === 'grid' ? line.across : roomAcross;
      let along = (roomAlong - line.along) * SHARE[this.justify];
      for (const item of line.items) {
        const across = lineStart + (breadth - item.across) * SHARE[this.align];
        const [fromLeft, fromTop] = this.isColumn ? [across, along] : [along, across];
        const box = item.node.uprightBox;
        item.node.x += frame.x + this.paddingX + fromLeft - box.x;
        item.node.y += frame.y + frame.height - this.paddingY - fromTop - box.height - box.y;
        along += item.along + this.gap;
      }
      lineStart += line.across + (this.lineGap ?? this.gap);
    }
  }
}
