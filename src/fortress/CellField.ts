import { Component, type Prefab } from '@/engine';
import type { Location } from './tables';

/** The cells of one area. They are made when the area is first shown. */
export class CellField<Cell extends Component> extends Component {
  kind!: Prefab<Cell>;
  private cells: Cell[] = [];
  private fortressId = 0;

  /** Draws each cell of a fortress's places, with its number from 1. */
  draw(fortressId: number, places: readonly { location: Location }[], draw: (cell: Cell, index: number) => void) {
    if (fortressId !== this.fortressId) this.layOut(places);
    this.fortressId = fortressId;
    this.cells.forEach((cell, place) => draw(cell, place + 1));
  }

  private layOut(places: readonly { location: Location }[]): void {
    this.node.destroyChildren();
    this.cells = places.map(({ location: [x, y] }, place) => {
      const cell = this.kind.instantiate();
      cell.node.name = `Cell${place + 1}`;
      this.node.addChild(cell.node).setPosition(Number(x), Number(y));
      return cell;
    });
  }
}
