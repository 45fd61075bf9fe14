import type { Node } from './Node';
import { safeArea } from './viewport';

/** Distances from the parent's edges. Two opposite ones stretch the node. */
export interface Insets {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
}

const plus = (inset: number | undefined, more: number) => (inset === undefined ? undefined : inset + more);

/** At the edges of the screen it keeps clear of notch and home bar, unless it covers the screen from edge to edge. */
function clear(parent: Node, insets: Insets): Insets {
  let { left, right, top, bottom } = insets;
  if (parent.spansWidth && !(left === 0 && right === 0)) {
    [left, right] = [plus(left, safeArea.left), plus(right, safeArea.right)];
  }
  if (parent.spansHeight && !(top === 0 && bottom === 0)) {
    [top, bottom] = [plus(top, safeArea.top), plus(bottom, safeArea.bottom)];
  }
  return { left, right, top, bottom };
}

export function align(node: Node, parent: Node, insets: Insets): void {
  const { left, right, top, bottom } = node.bleeds ? insets : clear(parent, insets);
  const frame = parent.localBox;
  const stretch = (length: number, from: number | undefined, to: number | undefined, scale: number) =>
    from === undefined || to === undefined ? null : Math.max(0, length - from - to) / (Math.abs(scale) || 1);
  node.setSize(stretch(frame.width, left, right, node.scaleX), stretch(frame.height, bottom, top, node.scaleY));

  const box = node.uprightBox;
  if (left !== undefined) node.x += frame.x + left - box.x;
  else if (right !== undefined) node.x += frame.x + frame.width - right - box.width - box.x;
  if (bottom !== undefined) node.y += frame.y + bottom - box.y;
  else if (top !== undefined) node.y += frame.y + frame.height - top - box.height - box.y;
}
