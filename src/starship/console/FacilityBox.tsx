import { Component, prefab, type Node } from '@/engine';
import { Column, Row } from '@/ui/kit';
import type { Facility } from './Facility';

/** Between tiles, rows and groups. */
export const GAP = 12;

/** One group of tiles, in rows that share the list's width. */
export class FacilityBox extends Component {
  private readonly rows: Node[] = [];

  /** Rows and columns count from 0. */
  addFacility(tile: Facility, row: number, column: number): void {
    while (this.rows.length <= row) this.rows.push(this.node.addChild(<Row gap={GAP} />));
    tile.node.zIndex = column;
    this.rows[row]?.addChild(tile.node);
  }

  stretchTo(width: number, rowHeight: number): void {
    for (const { children: tiles } of this.rows) {
      for (const tile of tiles) {
        tile.width = (width + GAP) / tiles.length - GAP;
        tile.height = rowHeight;
      }
    }
  }
}

export const facilityBoxPrefab = prefab(FacilityBox, () => <Column gap={GAP} />);
