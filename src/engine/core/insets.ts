import type { Node } from './Node';

/** Distances from the parent's edges. Two opposite ones stretch the node. */
export interface Insets {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
}

export function align(node: Node, parent: Node, { left, right, top, bottom }: Insets): void {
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
