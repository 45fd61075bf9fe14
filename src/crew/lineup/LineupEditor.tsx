/*
 * Lets the player drag waiting heroes from a strip into the grid of the own side, and shows the
 * enemy's lineup beside it for a dungeon. showLineup redraws grid, strip and counts from the
 * models; the editor changes no lineup itself. A drag from the strip runs through lift, carry and
 * release, and the floating head's active flag tells whether one is under way, while the grid
 * handles drags out of its cells. Both kinds report through onMove, whose listener has to ask for
 * the change. The prefab builds the nodes and fills the editor's fields through refs.
 */
import { HeroFigureView, type HeroFigure } from '@/ui/hero/HeroFigure';
import { clamp, element, prefab, Signal, type Node, type Point, type RichText, type Toggle } from '@/engine';
import { HeroSortViewType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { NO_CELL } from '@/runtime/rules/cells';
import { caption, richCaption } from '@/runtime/text';
import {
  getHeroSortViewParam,
  HeroHead,
  HeroStrip,
  type ArmyHeadItem,
  type HeroSortView,
  type StripHero,
} from '@/ui/hero';
import { Caption, Check, grid, Heading, Pressable, RichBody, Row, Sign } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { TILE } from './cellLayout';
import { EDITOR_ROWS, EnemyLineupView, type EnemyLineupInfo } from './EnemyLineupInfo';
import { LineupGrid } from './LineupGrid';
import { LineupText } from './LineupText';
import { cellLimit, ownTroops } from './units';

/** The figure stands beneath the strip's bar and at least one line of heads, and runs out at the lower edge. */
const FIGURE = { bar: 68, line: 168, leastRoom: 300, mostRoom: 480, sunk: 150 };

/** The strip of heroes who are not placed, and the grid they are dragged into. */
export class LineupEditor extends Piece {
  strip!: HeroSortView;
  /** Fills the room that a small crew leaves in the strip: the next hero to place, or else one of the lineup. */
  figure!: HeroFigure;
  grid!: LineupGrid;
  /** Follows the finger while a hero is dragged out of the strip. */
  floating!: ArmyHeadItem;
  crewCount!: RichText;
  troopCount!: RichText;
  autoExchange!: Toggle;
  autoTakeOff!: Toggle;
  /**
   * Two nodes belong here: the button with the enemy's troops, and the empty room of the same
   * width that keeps its place in the row.
   */
  readonly enemyParts: Node[] = [];
  enemyLineup!: EnemyLineupInfo;
  /** A hero was dropped on a cell, or out of the lineup (`NO_CELL`). */
  readonly onMove = new Signal<[heroId: number, cellTo: number]>();
  readonly onViewFormation = new Signal();
  protected override readonly refreshOn = [CustomEvents.LineupAutoStateChanged];

  protected override onLoad(): void {
    for (const node of [this.strip.node, this.strip.grid]) node.on('resize', () => this.fitFigure());
  }

  /** A tap on a switch only asks: the marks show what the server has agreed to. */
  protected override refresh(): void {
    this.autoExchange.isChecked = ModelMgr.PlayerModel.getAutoExchangeState();
    this.autoTakeOff.isChecked = ModelMgr.PlayerModel.getAutoTakeOffState();
  }

  showLineup(dungeonId: number, showPlacing = false): void {
    // The grid goes first, because drawCounts takes the number of filled cells from it.
    this.grid.refresh(dungeonId, showPlacing);
    this.drawStrip();
    this.drawCounts();
  }

  /** 0 hides the enemy's troops. */
  showEnemyOf(dungeonId: number): void {
    for (const part of this.enemyParts) part.active = dungeonId !== 0;
    this.enemyLineup.refreshEnemyLineupShow(dungeonId);
  }

  onclickBtnAutoExchagne(): void {
    ModelMgr.PlayerModel.reqSetExchange();
    this.refresh();
  }

  onclickBtnAutoTakeOff(): void {
    ModelMgr.PlayerModel.reqSetTakeOff();
    this.refresh();
  }

  private drawStrip(): void {
    const player = ModelMgr.PlayerModel;
    const crew = Object.values(player.getHeroData());
    const waiting = crew.filter(({ heroId }) => !player.isLineupedHeroId(heroId));
    // Only a horizontal drag lifts a hero. After any other one the floating head stays inactive,
    // so carry and release do nothing if they are called.
    this.strip.refreshWithOutData(
      getHeroSortViewParam(
        HeroSortViewType.Lineup,
        waiting,
        (horizontal, heroes, index) => horizontal && this.lift(heroes[index]),
        (location) => this.carry(location),
        (location, heroId) => this.release(location, heroId),
      ),
    );
    // The first waiting hero in the bar's own order is shown. With everyone placed it is the first
    // of the crew, and with no crew at all show receives undefined.
    this.figure.show((this.strip.bar.arrange(waiting)[0] ?? crew[0])?.heroId);
    this.fitFigure();
  }

  private fitFigure(): void {
    // With a strip 900 high and heads taking 400, room is 900 - 68 - 400 = 432: the figure gets a
    // height of 432 + 150 = 582, of which 150 lie below the strip's lower edge. Heads taking 600
    // leave 232, less than 300, so the figure is hidden. Heads lower than one line still count as
    // 168.
    const room = this.strip.node.height - FIGURE.bar - Math.max(this.strip.grid.height, FIGURE.line);
    this.figure.node.visible = room >= FIGURE.leastRoom;
    this.figure.node.height = clamp(room, FIGURE.leastRoom, FIGURE.mostRoom) + FIGURE.sunk;
  }

  private drawCounts(): void {
    this.crewCount.text = richCaption(LineupText.CrewCount, this.grid.filledCells, cellLimit());
    this.troopCount.text = ownTroops();
  }

  private lift(hero: StripHero | undefined): void {
    // The index reported by the strip may match no hero, and then no drag begins.
    if (!hero) return;
    this.strip.setSvState(false);
    this.strip.hideMovingHeroItem(hero.heroId);
    this.floating.refresh(hero.heroId, hero.level, hero.geneLevel);
    this.floating.node.active = true;
  }

  private carry(location: Point): void {
    if (!this.floating.node.active) return;
    this.floating.node.position = this.node.toLocal(location);
    this.grid.lightCellAt(location);
  }

  private release(location: Point | null, heroId: number): void {
    if (!this.floating.node.active) return;
    this.floating.node.active = false;
    this.grid.lightCellAt(null);
    const cell = location ? this.grid.cellAt(location) : NO_CELL;
    // A strip hero dropped beside the grid simply stays waiting, so nothing is emitted. Only the
    // grid's own drags pass NO_CELL on, to take a placed hero out.
    if (cell !== NO_CELL) this.onMove.emit(heroId, cell);
  }
}

const COLUMN_STEP = 187;
/**
 * Index 0 is the front column and stands on the right, towards the enemy. The names are put at x =
 * (1 - column) * 187, that is 187, 0 and -187, and the grid, which starts at x 187 and counts its
 * columns leftwards, meets them there. Changing the order here alone would label the wrong
 * columns.
 */
const COLUMN_NAMES = [LineupText.FrontColumn, LineupText.MiddleColumn, LineupText.BackColumn];
const ENEMY_WIDTH = 240;
/**
 * From the first of three columns to the last it is two steps, so the width is 374 plus one tile.
 * The own grid and the enemy's view both start at topRow, which keeps them level.
 */
const FIELD = { width: 2 * COLUMN_STEP + TILE.width, height: 530, topRow: 112 };
const SIDE_GAP = 56;
const STAGE_WIDTH = FIELD.width + SIDE_GAP + ENEMY_WIDTH;

/**
 * Later siblings are drawn over earlier ones, so their order matters: the strip covers the figure,
 * and the floating head comes last to pass over everything else.
 */
export const LineupEditorView = element(
  prefab(LineupEditor, (editor) => (
    <node fill>
      <HeroFigureView
        ref={(figure) => (editor.figure = figure)}
        left={0}
        right={STAGE_WIDTH + 32}
        bottom={-grid.margin - FIGURE.sunk}
      />
      <HeroStrip
        ref={(strip) => (editor.strip = strip)}
        left={0}
        top={0}
        bottom={-grid.margin}
        right={STAGE_WIDTH + 32}
      />
      <node width={STAGE_WIDTH} right={0} top={0} bottom={0}>
        <Caption text={caption(LineupText.HowToEdit)} right={216} top={-74} tone="soft" />
        <Row left={0} bottom={0} height={grid.keyHeight} gap={28}>
          <Check
            ref={(check) => (editor.autoExchange = check)}
            text={caption(LineupText.AutoExchange)}
            onClick={() => editor.onclickBtnAutoExchagne()}
          />
          <Check
            ref={(check) => (editor.autoTakeOff = check)}
            text={caption(LineupText.AutoTakeOff)}
            onClick={() => editor.onclickBtnAutoTakeOff()}
          />
        </Row>
        <node left={0} right={0} top={0} bottom={grid.keyHeight + grid.gap}>
          <Row gap={SIDE_GAP}>
            {/* It comes first and outside the line, so that a dragged hero passes over it. */}
            <Pressable
              name="BtnGo"
              ref={(part) => editor.enemyParts.push(part.node)}
              right={0}
              width={ENEMY_WIDTH}
              height={FIELD.height}
              onClick={() => editor.onViewFormation.emit()}
            >
              <Heading text={caption(LineupText.EnemyLineup)} left={0} y={FIELD.height / 2 - 28} tone="enemy" />
              <EnemyLineupView ref={(lineup) => (editor.enemyLineup = lineup)} x={-82} y={FIELD.topRow} />
              <Row right={0} y={FIELD.height / 2 - 28} gap={0}>
                <Caption text={caption(LineupText.ViewFormation)} tone="soft" />
                <Sign sign="next" size={28} tone="soft" />
              </Row>
            </Pressable>
            <node width={FIELD.width} height={FIELD.height}>
              <Row left={0} top={0} height={56} gap={32}>
                <Heading text={caption(LineupText.OwnSide)} tone="light" />
                <RichBody name="CrewCount" ref={(text) => (editor.crewCount = text)} />
                <RichBody name="TroopCount" ref={(text) => (editor.troopCount = text)} />
              </Row>
              {COLUMN_NAMES.map((name, column) => (
                <Caption text={caption(name)} x={(1 - column) * COLUMN_STEP} bottom={0} tone="soft" />
              ))}
              <LineupGrid
                ref={(cells) => (editor.grid = cells)}
                x={COLUMN_STEP}
                y={FIELD.topRow}
                columnStep={COLUMN_STEP}
                rows={EDITOR_ROWS}
                onDrop={(heroId, cellTo) => editor.onMove.emit(heroId, cellTo)}
              />
            </node>
            <node ref={(room) => editor.enemyParts.push(room)} width={ENEMY_WIDTH} />
          </Row>
        </node>
      </node>
      <HeroHead name="FloatingHero" ref={(head) => (editor.floating = head)} scale={1.2} active={false} />
    </node>
  )),
);
