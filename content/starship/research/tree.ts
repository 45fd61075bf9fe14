/*
 * Gives the technologies of the branches their ids and places, then writes a row for each tab and
 * a row for each piece of line between the boxes. TWIGS is the shared list from which the
 * technology rows and the help text also work. Prerequisites and the lighting of lines both come
 * from firstLevelsAt, which keeps them in step.
 */
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { LevelsAsked, TechLineRow, TechPlace } from '@/starship/research/tables';
import { TreePiece, TreePieceKind } from '@/starship/rules/research';
import { keyed, type Rows } from '@content/define';
import { references, to } from '@content/references';
import { BRANCHES, type Branch, type Discovery } from './branches';

/** A technology at its place in the tree. */
export interface Twig extends Pick<TechPlace, 'group' | 'col'> {
  id: number;
  branch: Branch;
  discovery: Discovery;
}

const [LEFT, MIDDLE, RIGHT] = [1, 2, 3];
/**
 * Room for the keys of one technology's pieces; a middle one below the top uses the most, nine.
 */
const PIECES_PER_TECHNOLOGY = 10;

/**
 * Threes fill two boxes: index 3 gives group 3 in the middle, index 4 group 4 on the left, index 5
 * group 4 on the right, where the lookup finds nothing and falls back.
 */
export const TWIGS: readonly Twig[] = BRANCHES.flatMap((branch) =>
  branch.discoveries.map((discovery, index) => ({
    id: branch.tab * 1000 + index + 1,
    branch,
    discovery,
    group: 2 * Math.floor(index / 3) + (index % 3 === 0 ? 1 : 2),
    col: [MIDDLE, LEFT][index % 3] ?? RIGHT,
  })),
);

/** The first level of each technology in the box that lies `boxes` below this one's. */
export const firstLevelsAt = ({ branch, group }: Twig, boxes: number): LevelsAsked =>
  Object.fromEntries(
    TWIGS.filter((twig) => twig.branch === branch && twig.group === group + boxes).map(({ id }) => [id, '1']),
  );

/**
 * True for what lies above the top box or below the bottom one.
 */
const isEmpty = (asked: LevelsAsked) => Object.keys(asked).length === 0;

/** The way down from a technology lights with it; where two ways have joined, with both. */
function piecesOf(twig: Twig): [TreePiece, LevelsAsked][] {
  const P = TreePiece;
  const lit = (unlock: LevelsAsked, ...pieces: TreePiece[]) =>
    pieces.map((piece): [TreePiece, LevelsAsked] => [piece, unlock]);
  const [above, own] = [firstLevelsAt(twig, -1), { [twig.id]: '1' }];
  // Nothing lies below the bottom box, so no line leaves it.
  if (isEmpty(firstLevelsAt(twig, 1))) return [];
  if (twig.col === LEFT) return lit(own, P.LeftStem, P.LeftJoint, P.LeftBar);
  if (twig.col === RIGHT) {
    // The right one also carries the joint and drop that the pair shares, so they are made once;
    // they ask for both technologies.
    return [
      ...lit(own, P.RightStem, P.RightJoint, P.RightBar),
      ...lit(firstLevelsAt(twig, 0), P.MiddleJoint, P.MiddleDrop),
    ];
  }
  // The entry continues the way down from the pair above and waits for that pair, not for this
  // technology.
  return [
    ...(isEmpty(above) ? [] : lit(above, P.MiddleEntry)),
    ...lit(own, P.MiddleStem, P.MiddleJoint, P.LeftBar, P.LeftJoint, P.LeftDrop, P.RightBar, P.RightJoint, P.RightDrop),
  ];
}

/**
 * Called for the tab and again for the line table, so it has to yield the same keys each time: id
 * 1004 gives 10040 to 10048. The kind depends on the order of TreePiece, where lines come before
 * MiddleEntry.
 */
const lineRowsOf = (twig: Twig): TechLineRow[] =>
  piecesOf(twig).map(([lineId, unlock], index) => ({
    key: twig.id * PIECES_PER_TECHNOLOGY + index,
    type: lineId < TreePiece.MiddleEntry ? TreePieceKind.Line : TreePieceKind.Point,
    lineId,
    unlock,
  }));

function placeOf(twig: Twig): TechPlace {
  const { id: key, branch, group, col } = twig;
  return { type: branch.tab, key, group, row: 1, col, show: lineRowsOf(twig).map((line) => String(line.key)) };
}

function tabOf(branch: Branch): Rows {
  const places = TWIGS.filter((twig) => twig.branch === branch).map((twig) => [twig.id, placeOf(twig)]);
  return keyed(ResTableNames.techUICfg, 'key', [
    { key: branch.tab, name: branch.name, techShowCfg: Object.fromEntries(places) },
  ]);
}

export default [
  ...BRANCHES.map(tabOf),
  keyed(ResTableNames.techLineCfg, 'key', TWIGS.flatMap(lineRowsOf)),
  references(ResTableNames.techUICfg, { name: to.text }),
];
