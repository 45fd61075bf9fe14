/*
 * Draws a line of three solids whose size and colour follow from rise and lit. Both setters keep
 * their value and then draw, so they may come in either order, but not before the prefab has
 * filled the three refs.
 */
import { Component, element, prefab, Solid } from '@/engine';
import { palette } from '@/ui/kit';
import { LINE_LENGTH } from './tableFrame';

const HALF = LINE_LENGTH / 2;
const LOOKS = { plain: { color: palette.edge, thick: 2 }, lit: { color: palette.light, thick: 4 } };

/** From a place to that of the next stage: inwards, up or down, and inwards again. Who has won lights it. */
export class TableWay extends Component {
  first!: Solid;
  climb!: Solid;
  last!: Solid;
  private height = 0;
  private isLit = false;

  set rise(rise: number) {
    this.height = Math.abs(rise);
    this.climb.node.y = rise / 2;
    this.last.node.y = rise;
    this.draw();
  }

  get lit(): boolean {
    return this.isLit;
  }

  set lit(lit: boolean) {
    this.isLit = lit;
    this.draw();
  }

  private draw(): void {
    const { color, thick } = this.isLit ? LOOKS.lit : LOOKS.plain;
    this.first.color = this.climb.color = this.last.color = color;
    this.first.node.setSize(HALF, thick);
    // The added thickness carries the upright over the outer edges of both level lines, so that no
    // corner is notched: a rise of 37 gives 39 when plain and 41 when lit.
    this.climb.node.setSize(thick, this.height + thick);
    this.last.node.setSize(HALF, thick);
  }
}

export const TableWayView = element(
  prefab(TableWay, (way) => (
    <node>
      <Solid ref={(line) => (way.first = line)} x={HALF / 2} />
      <Solid ref={(line) => (way.climb = line)} x={HALF} />
      <Solid ref={(line) => (way.last = line)} x={HALF * 1.5} />
    </node>
  )),
);
