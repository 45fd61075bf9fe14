import { centreOf, clamp, Component, director, Signal, type Node, type Point, type Rect } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { popIn } from '@/ui/kit';

/** Between a popup and what was touched. */
const GAP = 20;

/** Puts the body's middle at a world point, as far as it stays whole and clear of notch and home bar. */
export function placeAt(screen: Node, body: Node, point: Point, sideMargin = 0): void {
  const free = director.clearBox;
  const middle = centreOf(free);
  const x = Math.max(0, (free.width - body.width) / 2 - sideMargin);
  const y = Math.max(0, (free.height - body.height) / 2);
  body.position = screen.toLocal({
    x: clamp(point.x, middle.x - x, middle.x + x),
    y: clamp(point.y, middle.y - y, middle.y + y),
  });
}

/** Shows a node that covers the screen, with its body at that point. */
export function popUpAt(screen: Node, body: Node, point: Point = screen.toWorld()): void {
  placeAt(screen, body, point);
  screen.active = true;
  popIn(body);
}

/**
 * A popup at a place of the screen, which a touch outside closes. Its node covers the screen and is inactive while
 * it is closed; its first child is the body, which always stays whole within that node. Fill the body, then open it.
 */
export class PointPopup extends Component {
  Body!: Node;
  readonly onClosed = new Signal();

  /** With its middle at a world point, by default the middle of the screen. */
  openAt(point?: Point): void {
    popUpAt(this.node, this.Body, point);
  }

  /** Above a world box, such as that of a touched node; where there is no room, below it. */
  openBeside({ x, y, width, height }: Rect): void {
    const screen = this.node.worldBox;
    const reach = GAP + this.Body.height / 2;
    const fitsAbove = y + height + GAP + this.Body.height < screen.y + screen.height;
    this.openAt({ x: x + width / 2, y: fitsAbove ? y + height + reach : y - reach });
  }

  close(): void {
    if (!this.node.active) return;
    this.node.active = false;
    SoundManager.playEffectByID(EffectType.tips_off);
    this.onClosed.emit();
  }

  protected override onAttach(): void {
    const { node } = this;
    const [body] = node.children;
    if (!body) throw new Error('A popup needs a body');
    this.Body = body;
    node.active = false;
    node.on('touchend', (touch) => touch.isInside(body) || this.close());
  }
}
