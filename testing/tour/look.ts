import type { InspectableCanvas, Node, Point } from '@/engine';

/** One step towards a thing: its whole text or its node's name, or a pattern for its text. */
export type Clue = string | RegExp;

/** What leads to a thing; or several clues, each inside the one before: `['CommonDialogBox', '确定']`. */
export type Target = Clue | Clue[];

export interface Sight extends Point {
  /** What is written on the thing and its parts. */
  texts: string[];
  width: number;
  height: number;
  /** Something above it would take the touch. */
  covered: boolean;
}

/** What the eyes need of the page's canvas, which the headless engine can give too. */
export interface Screen {
  engine?: Pick<NonNullable<InspectableCanvas['engine']>, 'director' | 'touches' | 'TextView'>;
  getBoundingClientRect(): Pick<DOMRect, 'left' | 'bottom' | 'width'>;
}

// These run in the page, so they can use nothing from outside themselves.

/** What the clues lead to, each inside the one before, in the order of drawing and in window pixels. */
export function look(
  clues: Clue[],
  screen: Screen | null = document.querySelector<InspectableCanvas>('canvas'),
): Sight[] {
  if (!screen?.engine) return [];
  const { director, touches, TextView } = screen.engine;
  const frame = screen.getBoundingClientRect();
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
    return {
      texts: node.findAll(isShown).flatMap((part) => textOf(part) || []),
      x: frame.left + centre.x * scale,
      y: frame.bottom - centre.y * scale,
      width: node.worldBox.width * scale,
      height: node.worldBox.height * scale,
      covered: touches.isCovered(node),
    };
  });
}

/** Which nodes of these names are there, from the lowest to the topmost. */
export function pickOut(
  names: string[],
  screen: Screen | null = document.querySelector<InspectableCanvas>('canvas'),
): string[] {
  const nodes = screen?.engine?.director.root.findAll((node) => names.includes(node.name) && node.activeInHierarchy);
  return nodes?.map((node) => node.name) ?? [];
}
