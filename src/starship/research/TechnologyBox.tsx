import { Component, prefab, Sprite, type Node, type Props } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { levelsIn, TreePiece, TreePieceKind } from '@/starship/rules/research';
import { TILE_SIZE } from '@/starship/upgrade/UpgradeTile';
import type { TechLineRow, TechPlace } from './tables';

const LINE = { width: 4, dark: '#1b3c3c', lit: '#75fcea' };
const SLOT_STEP = TILE_SIZE.width + 12;
/** From the foot of a tile to the bar, and from there to the tiles below. */
const REACH = 26;

// Measured from the middle of the box's foot.
const [LEFT, MIDDLE, RIGHT] = [-SLOT_STEP, 0, SLOT_STEP];
const SLOTS = [LEFT, MIDDLE, RIGHT];
const HEIGHT = TILE_SIZE.height + 2 * REACH;

const upright = (x: number, from: number) => ({ x, y: from + REACH / 2, width: LINE.width, height: REACH });
const across = (side: number) => ({ x: side / 2, y: REACH, width: SLOT_STEP, height: LINE.width });

const PLACES: Record<TreePiece, Props<Sprite>> = {
  [TreePiece.LeftStem]: upright(LEFT, REACH),
  [TreePiece.MiddleStem]: upright(MIDDLE, REACH),
  [TreePiece.RightStem]: upright(RIGHT, REACH),
  [TreePiece.LeftBar]: across(LEFT),
  [TreePiece.RightBar]: across(RIGHT),
  [TreePiece.LeftDrop]: upright(LEFT, 0),
  [TreePiece.MiddleDrop]: upright(MIDDLE, 0),
  [TreePiece.RightDrop]: upright(RIGHT, 0),
  [TreePiece.MiddleEntry]: { x: MIDDLE, y: HEIGHT },
  [TreePiece.LeftJoint]: { x: LEFT, y: REACH },
  [TreePiece.MiddleJoint]: { x: MIDDLE, y: REACH },
  [TreePiece.RightJoint]: { x: RIGHT, y: REACH },
};

/** One storey of the tree: a row of three slots, and the lines that lead from its tiles to those of the next. */
export class TechnologyBox extends Component {
  private readonly pieces = new Map<Sprite, TechLineRow>();

  /** A place that the box doesn't have stays empty, and so does a piece that it doesn't know. */
  add(tile: Node, { row, col, show }: TechPlace): void {
    const x = row === 1 ? SLOTS[col - 1] : undefined;
    if (x !== undefined) this.node.addChild(tile).setPosition(x, HEIGHT - TILE_SIZE.height / 2);
    for (const id of show) {
      const piece = ResTableMgr.row(ResTableNames.techLineCfg, id);
      if (piece && piece.lineId in PLACES)
        this.pieces.set(this.node.addChild(pieceNode(piece)).requireComponent(Sprite), piece);
    }
  }

  refresh(): void {
    for (const [sprite, piece] of this.pieces) {
      if (piece.type === TreePieceKind.Line) sprite.color = isLit(piece) ? LINE.lit : LINE.dark;
      else sprite.node.gray = !isLit(piece);
    }
  }
}

function pieceNode({ type, lineId }: TechLineRow): Node {
  const look =
    type === TreePieceKind.Line
      ? { frame: 'Common/Common_bg_Mask' }
      : { frame: 'Technology/icon_tech_junction', zIndex: 1 };
  return <Sprite name={TreePiece[lineId]} {...look} {...PLACES[lineId]} />;
}

/** A technology that is not known darkens nothing. */
const isLit = ({ unlock }: TechLineRow) =>
  levelsIn(unlock).every(
    ({ id, level }) => (ModelMgr.TechnologyModel.getTechnologyDataByID(id)?.ServerData.level ?? level) >= level,
  );

export const technologyBoxPrefab = prefab(TechnologyBox, () => (
  <node width={2 * SLOT_STEP + TILE_SIZE.width} height={HEIGHT} anchorY={0} />
));
