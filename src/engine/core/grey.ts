import { ColorMatrixFilter, type Container } from 'pixi.js';
import type { Node } from './Node';

const BRIGHTNESS = 0.72;

let sharedFilter: ColorMatrixFilter | undefined;

export function greyFilter(): ColorMatrixFilter {
  if (sharedFilter) return sharedFilter;
  const [r, g, b] = [0.3 * BRIGHTNESS, 0.59 * BRIGHTNESS, 0.11 * BRIGHTNESS];
  sharedFilter = new ColorMatrixFilter({ resolution: 'inherit' });
  sharedFilter.matrix = [r, g, b, 0, 0, r, g, b, 0, 0, r, g, b, 0, 0, 0, 0, 0, 1, 0];
  return sharedFilter;
}

function setFilter(view: Container, grey: boolean): void {
  if (grey !== Boolean(view.filters?.length)) view.filters = grey ? [greyFilter()] : null;
}

/** A filter costs a render pass, so it lies on the largest subtrees in which nothing keeps its colour. */
function paint(node: Node, inherits: boolean, isCovered: boolean): void {
  const grey = !isCovered && (node.gray || (inherits && !node.keepsColour));
  const inParts = grey && node.find((below) => below !== node && below.keepsColour) !== null;
  const whole = grey && !inParts;
  setFilter(node.view, whole);
  for (const drawing of node.drawings) setFilter(drawing, inParts && drawing !== node.view.mask);
  for (const child of node.children) paint(child, inParts, isCovered || whole);
}

function outermostGrey(node: Node | null): Node | null {
  return node && (outermostGrey(node.parent) ?? (node.gray ? node : null));
}

/** After the node has turned grey or back. */
export function paintGrey(node: Node): void {
  paint(outermostGrey(node) ?? node, false, false);
}

/** After the node has got a new parent. */
export function inheritGrey(node: Node): void {
  if (outermostGrey(node) || node.view.filters?.length) paintGrey(node);
}
