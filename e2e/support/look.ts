import type { InspectableCanvas, Node, Point } from '@/engine';

/** One step towards a thing: its whole text or its node's name, or a pattern for its text. */
export type Clue = string | RegExp;

export interface Sight extends Point {
  /** What is written on the thing and its parts. */
  texts: string[];
  width: number;
  height: number;
  /** Something above it would take the touch. */
  covered: boolean;
}

/**
 * Runs in the page, so it can use nothing from outside itself. Returns what the clues lead to, each inside the one
 * before, in the order of drawing and in window pixels.
 */
export function look(clues: Clue[]): Sight[] {
  const canvas = document.querySelector<InspectableCanvas>('canvas');
  if (!canvas?.engine) return [];
  const { director, touches, TextView } = canvas.engine;
  const frame = canvas.getBoundingClientRect();
  const scale = frame.width / director.visibleSize.width;
  const order = director.root.findAll(() => true);

  const textOf = (node: Node) => node.getComponent(TextView)?.plainText;
  const centreOf = ({ worldBox: box }: Node) => ({ x: box.x + box.width / 2, y: box.y + box.height / 2 });
  const holds = ({ worldBox: box }: Node, { x, y }: Point) =>
    x >= box.x && x <= box.x + box.width && y >= box.y && y <= box.y + box.height;
  const isShown = (node: Node) =>
    node.activeInHierarchy &&
    node.lineage.every((above) => above.visible && above.opacity > 0) &&
    node.lineage.every((above) => (above.parent && !above.clipsTouches) || holds(above, centreOf(node)));
  const fits = (node: Node, clue: Clue) =>
    typeof clue === 'string' ? node.name === clue || textOf(node) === clue : clue.test(textOf(node) ?? '');

  const found = clues.reduce(
    (outer, clue) => order.filter((node) => fits(node, clue) && node.lineage.some((above) => outer.includes(above))),
    [director.root],
  );
  return found.filter(isShown).map((node) => {
    const centre = centreOf(node);
    const taker = touches.targetsAt(centre).find((target) => target.swallowTouches);
    return {
      texts: node.findAll(isShown).flatMap((part) => textOf(part) || []),
      x: frame.left + centre.x * scale,
      y: frame.bottom - centre.y * scale,
      width: node.worldBox.width * scale,
      height: node.worldBox.height * scale,
      covered: taker !== undefined && !taker.lineage.includes(node) && order.indexOf(taker) > order.indexOf(node),
    };
  });
}
