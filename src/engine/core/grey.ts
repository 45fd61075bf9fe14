import { ColorMatrixFilter, type Container } from 'pixi.js';
import type { Node } from './Node';

const BRIGHTNESS = 0.72;

let sharedFilter: ColorMatrixFilter | undefined;

function greyFilter(): ColorMatrixFilter {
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
export function paintGrey(node: Node, grey: boolean): void {
  const inParts = grey && node.find((below) => below.keepsColour) !== null;
  setFilter(node.view, grey && !inParts);
  for (const drawing of node.drawings) setFilter(drawing, inParts);
  for (const child of node.children) paintGrey(child, child.gray || (inParts && !child.keepsColour));
}
