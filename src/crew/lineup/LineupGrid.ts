import type { CellIndex } from '@/battle/tables';
import { Component, contains, Signal, type Point, type Size } from '@/engine';
import { CELLS, columnOfCell, NO_CELL, rowOfCell } from '@/runtime/rules/cells';
import { cellPrefab } from './cellLayout';
import type { LineupedHeroItem } from './LineupedHeroItem';
import { enemyUnit, ownUnit } from './units';

/** The nine cells of one side. Its node stands at the top cell of the front column. */
export class LineupGrid extends Component {
  isLeft = true;
  /** From one column to the next; also the width in which a cell takes a hero. */
  columnStep = 0;
  /** The y of the three rows, from the top. */
  rows: readonly number[] = [];
  /** A hero was dragged out of his cell and dropped: on a cell, or outside the grid (`NO_CELL`). */
  readonly onDrop = new Signal<[heroId: number, cellTo: number]>();
  private cells: LineupedHeroItem[] = [];

  get filledCells(): number {
    return this.cells.filter((cell) => cell.heroId !== 0).length;
  }

  /** With `showPlacing`, the cells that have got another hero play the placing effect. */
  refresh(dungeonId: number, showPlacing = false): void {
    for (const cell of this.cells) {
      const unit = this.isLeft ? ownUnit(cell.cellIndex) : enemyUnit(dungeonId, cell.cellIndex);
      const isNew = unit !== null && unit.heroId !== cell.heroId;
      cell.refresh(dungeonId, unit);
      if (isNew && showPlacing && this.isRunning) cell.showEffect();
    }
  }

  cellAt(location: Point): number {
    return this.cells.find((cell) => contains(cell.getBoundingBox(), location))?.cellIndex ?? NO_CELL;
  }

  /** Lights the cell that would take a hero dropped there, and no other. */
  lightCellAt(location: Point | null): void {
    const target = location ? this.cellAt(location) : NO_CELL;
    for (const cell of this.cells) cell.light.active = cell.cellIndex === target;
  }

  protected override onConfigured(): void {
    const tallestStep = Math.max(...this.rows.map((y, row) => (this.rows[row - 1] ?? y) - y));
    this.cells = CELLS.map((cellIndex) => this.addCell(cellIndex, { width: this.columnStep, height: tallestStep }));
  }

  private addCell(cellIndex: CellIndex, { width, height }: Size): LineupedHeroItem {
    const cell = cellPrefab(this.isLeft)
      .with({
        cellIndex,
        onCarry: (location) => this.lightCellAt(location),
        onDrop: (location, heroId) => this.onDrop.emit(heroId, this.cellAt(location)),
      })
      .instantiate();
    cell.node.name = `${this.isLeft ? 'Cell' : 'EnemyCell'}${cellIndex}`;
    cell.node.setSize(width, height);
    cell.node.setPosition(
      columnOfCell(cellIndex) * (this.isLeft ? -width : width),
      this.rows[rowOfCell(cellIndex)] ?? 0,
    );
    this.node.addChild(cell.node);
    return cell;
  }
}
