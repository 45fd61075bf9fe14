import type { Node } from './Node';
import { safeArea } from './viewport';

/** Distances from the parent's edges. Two opposite ones stretch the node. */
export interface Insets {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
}

const SIDES = ['left', 'right', 'top', 'bottom'] as const;
type Side = (typeof SIDES)[number];
const OPPOSITE = { left: 'right', right: 'left', top: 'bottom', bottom: 'top' } as const;

/** How one side of a node hangs at that edge of the screen, by its own inset and those of all that it hangs in. */
interface Hold {
  /** What the insets add up to. */
  distance: number;
  /** How much further in it is, to keep clear. A ground leaves that to what hangs in it. */
  moved: number | null;
}

export type Holds = Readonly<Partial<Record<Side, Hold>>>;

const AT_EDGE: Hold = { distance: 0, moved: null };
export const AT_ALL_EDGES: Holds = { left: AT_EDGE, right: AT_EDGE, top: AT_EDGE, bottom: AT_EDGE };

/**
 * What hangs at an edge of the screen keeps clear of notch and home bar, and takes along what hangs in it. A ground
 * stays: it reaches that very edge, or goes beyond it from a parent that does.
 */
function holdAt(side: Side, node: Node, insets: Insets, parent: Hold | undefined): Hold | undefined {
  const inset = insets[side];
  if (!parent || inset === undefined) return undefined;
  const distance = parent.distance + inset;
  const reachesEdge = distance === 0 || (distance < 0 && parent.distance <= 0);
  // What hangs at the left, right or top edge alone is a key or a drawer, unless it says otherwise.
  const isGround = reachesEdge && (side === 'bottom' || node.bleeds || insets[OPPOSITE[side]] !== undefined);
  if (isGround) return { distance, moved: null };
  // The margin above a home bar is wide enough to count; beside a notch, things keep their distances.
  const needed = side === 'bottom' ? Math.max(0, safeArea.bottom - distance) : safeArea[side];
  return { distance, moved: parent.moved ?? needed };
}

function holdsOf(node: Node, insets: Insets, parent: Holds): Holds {
  const at = (side: Side) => holdAt(side, node, insets, parent[side]);
  return { left: at('left'), right: at('right'), top: at('top'), bottom: at('bottom') };
}

/** How much of a ground lies beneath the home bar. */
export function hiddenBelow({ holds }: Node): number {
  const hold = holds?.bottom;
  return hold?.moved === null ? safeArea.bottom - hold.distance : 0;
}

const isSame = (a?: Hold, b?: Hold) => a?.distance === b?.distance && a?.moved === b?.moved;

/** Says whether what hangs in the node has to follow, though the node may have kept its size. */
export function align(node: Node, parent: Node, insets: Insets): boolean {
  const before = node.holds;
  const holds = (node.holds = parent.holds && holdsOf(node, insets, parent.holds));
  const clear = (side: Side) => {
    const inset = insets[side];
    return inset === undefined ? inset : inset + (holds?.[side]?.moved ?? 0) - (parent.holds?.[side]?.moved ?? 0);
  };
  const [left, right, top, bottom] = [clear('left'), clear('right'), clear('top'), clear('bottom')];
  const frame = parent.localBox;
  const stretch = (length: number, from: number | undefined, to: number | undefined, scale: number) =>
    from === undefined || to === undefined ? null : Math.max(0, length - from - to) / (Math.abs(scale) || 1);
  node.setSize(stretch(frame.width, left, right, node.scaleX), stretch(frame.height, bottom, top, node.scaleY));

  const box = node.uprightBox;
  if (left !== undefined) node.x += frame.x + left - box.x;
  else if (right !== undefined) node.x += frame.x + frame.width - right - box.width - box.x;
  if (bottom !== undefined) node.y += frame.y + bottom - box.y;
  else if (top !== undefined) node.y += frame.y + frame.height - top - box.height - box.y;
  return before !== holds && !SIDES.every((side) => isSame(before?.[side], holds?.[side]));
}
