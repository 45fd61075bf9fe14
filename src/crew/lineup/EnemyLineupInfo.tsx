/*
 * Lists the kinds of enemy troops beside the editor's grid, one slot for a cell. Building the view
 * makes the slots once and records their nodes in `slots`; `refreshEnemyLineupShow` later goes
 * through that list for a dungeon and shows, hides or dims what is in them.
 */
import type { CellIndex } from '@/battle/tables';
import { Component, element, prefab, Label, Sprite, type Node } from '@/engine';
import { CELLS, columnOfCell, rowOfCell } from '@/runtime/rules/cells';
import { soldierTypeName, troopSignOf } from '@/ui/hero';
import { Caption } from '@/ui/kit';
import { TILE } from './cellLayout';
import { enemyUnit, facedCell } from './units';

export const EDITOR_ROWS = [0, -141, -282];
/**
 * A width of 76 in a step of 82 leaves a gap of 6 between columns.
 */
const SLOT = { width: 76, step: 82 };
const SHELTERED_OPACITY = 160;

interface Slot {
  cell: CellIndex;
  unit: Node;
  icon: Sprite;
  typeName: Label;
}

/** The enemy's kinds of troops, row by row beside the editor's grid. Those that the rows face stand out. */
export class EnemyLineupInfo extends Component {
  readonly slots: Slot[] = [];

  refreshEnemyLineupShow(dungeonId: number): void {
    for (const { cell, unit, icon, typeName } of this.slots) {
      const soldier = enemyUnit(dungeonId, cell)?.soldier;
      // Hides only the unit; the faint tile behind it stays, so the grid keeps its shape.
      unit.active = soldier !== undefined;
      if (!soldier) continue;
      // Full opacity is for a cell that `facedCell` gives back unchanged; any other enemy is
      // dimmed to 160 of 255.
      unit.opacity = facedCell(dungeonId, cell) === cell ? 255 : SHELTERED_OPACITY;
      icon.frame = troopSignOf(soldier);
      typeName.text = soldierTypeName(soldier.type);
    }
  }
}

function slotOf(info: EnemyLineupInfo, cell: CellIndex): Node {
  const icon = <Sprite y={16} width={44} height={44} />;
  const typeName = <Caption y={-26} tone="text" />;
  const unit = (
    <Sprite name={`EnemySlot${cell}`} frame="Kit/tile-enemy" fill>
      {icon}
      {typeName}
    </Sprite>
  );
  info.slots.push({ cell, unit, icon: icon.requireComponent(Sprite), typeName: typeName.requireComponent(Label) });
  return (
    <node x={columnOfCell(cell) * SLOT.step} y={EDITOR_ROWS[rowOfCell(cell)]} width={SLOT.width} height={TILE.height}>
      <Sprite frame="Kit/tile-enemy" fill opacity={50} />
      {unit}
    </node>
  );
}

/** Its node stands at the top slot of the front column. */
export const EnemyLineupView = element(
  prefab(EnemyLineupInfo, (info) => <node>{CELLS.map((cell) => slotOf(info, cell))}</node>),
);
