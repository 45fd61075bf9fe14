/*
 * Shows the player's troops and a dungeon's facing each other, with counts above and a button to
 * the editor below. `refreshBeforeLineup` redraws both grids and derives the counts from them. A
 * drop on the own grid goes through `move` to the server as a request; nothing here redraws after
 * it, so the owner must call the refresh again. The edit button only emits `onEdit`, which the
 * owner has to answer.
 */
import { Component, element, prefab, Signal, type Label, type RichText } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { NO_CELL } from '@/runtime/rules/cells';
import { caption, richCaption } from '@/runtime/text';
import { Caption, grid, Heading, RedPointView, RichBody, Row, SecondaryButton, Sign, type RedPoint } from '@/ui/kit';
import { TILE } from './cellLayout';
import { LineupGrid } from './LineupGrid';
import { LineupText } from './LineupText';
import { cellLimit, ownTroops } from './units';

/** The own troops against a dungeon's. Heroes change places here, but nobody leaves the lineup. */
export class FormationPanel extends Component {
  ownGrid!: LineupGrid;
  enemyGrid!: LineupGrid;
  ownCount!: RichText;
  ownTroops!: RichText;
  enemyCount!: RichText;
  editPoint!: RedPoint;
  hint!: Label;
  readonly onEdit = new Signal();

  refreshBeforeLineup(dungeonId: number, showPlacing = false): void {
    this.ownGrid.refresh(dungeonId, showPlacing);
    this.enemyGrid.refresh(dungeonId);
    // Must follow both refreshes, since the counts are taken from the grids' filled cells.
    const [placed, enemies, limit] = [this.ownGrid.filledCells, this.enemyGrid.filledCells, cellLimit()];
    this.ownCount.text = richCaption(LineupText.CrewCount, placed, limit);
    this.ownTroops.text = ownTroops();
    // The enemy has no limit to fill, so his count stands on both sides, as in 3/3.
    this.enemyCount.text = richCaption(LineupText.CrewCount, enemies, enemies);
    // Places still free: a limit of 5 with 4 placed gives 1. More heroes than the limit give 0,
    // not a negative count.
    this.editPoint.count = Math.max(0, limit - placed);
    this.hint.text = caption(ModelMgr.PlayerModel.canLineupHero() ? LineupText.HowToField : LineupText.HowToRead);
  }

  move(heroId: number, cellTo: number): void {
    // A drop that hits no cell is ignored, which is what keeps everybody in the lineup.
    if (cellTo !== NO_CELL) ModelMgr.PlayerModel.reqLineupHero(heroId, cellTo);
  }
}

/**
 * Shared by both grids and the pairs of arrows, whose rows come to 128, -22 and -177.
 */
const GRID = { columnStep: 204, rows: [0, -150, -305], y: 128 };
/** From the middle to a front column. */
const FRONT = 140;
/**
 * From the middle of one outermost column to the other is 2 * (140 + 408) = 1096; half a tile on
 * each side makes up the rest.
 */
const FIELD = { width: 2 * (FRONT + 2 * GRID.columnStep) + TILE.width, height: 530 };

export const FormationView = element(
  prefab(FormationPanel, (view) => (
    <node fill>
      <Row left={0} bottom={0} gap={24}>
        <SecondaryButton name="BtnEdit" text={caption(LineupText.Edit)} sign="edit" onClick={() => view.onEdit.emit()}>
          <RedPointView name="EditPoint" ref={(point) => (view.editPoint = point)} plain />
        </SecondaryButton>
        <Caption ref={(label) => (view.hint = label)} tone="soft" />
      </Row>
      <node name="Field" {...FIELD} y={(grid.keyHeight + grid.gap) / 2}>
        <Row left={0} top={0} height={56} gap={32}>
          <Heading text={caption(LineupText.OwnSide)} tone="light" />
          <RichBody name="OwnCount" ref={(text) => (view.ownCount = text)} />
          <RichBody name="OwnTroops" ref={(text) => (view.ownTroops = text)} />
        </Row>
        <Row right={0} top={0} height={56} gap={32}>
          <RichBody name="EnemyCount" ref={(text) => (view.enemyCount = text)} />
          <Heading text={caption(LineupText.EnemySide)} tone="enemy" />
        </Row>
        {GRID.rows.map((y) => (
          <Row y={GRID.y + y} gap={-8}>
            <Sign sign="next" size={40} tone="light" />
            <Sign sign="next" size={40} tone="enemy" angle={180} />
          </Row>
        ))}
        <LineupGrid ref={(cells) => (view.enemyGrid = cells)} {...GRID} x={FRONT} isLeft={false} />
        <LineupGrid
          ref={(cells) => (view.ownGrid = cells)}
          {...GRID}
          x={-FRONT}
          onDrop={(heroId, cellTo) => view.move(heroId, cellTo)}
        />
      </node>
    </node>
  )),
);
