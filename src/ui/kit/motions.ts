import {
  Animation,
  call,
  Component,
  component,
  delay,
  ease,
  fadeIn,
  moveBy,
  parallel,
  scaleTo,
  stopTweens,
  trackClip,
  tween,
  type Node,
  type TextView,
  type Track,
} from '@/engine';
import { palette } from './palette';

const FADE = 0.16;
const SLIDE = { seconds: 0.22, way: 24 };
const FLASH = 0.4;

/** How a hover panel or a tip appears. `wait` staggers a row of rewards. */
export function popIn(node: Node, wait = 0): void {
  stopTweens(node);
  node.scale = 0.96;
  node.opacity = 0;
  tween(node, delay(wait), parallel(scaleTo(FADE, 1, ease.cubicOut), fadeIn(FADE, ease.cubicOut)));
}

/** How content appears after a tab or a row was chosen. */
export function fadeContent(node: Node, seconds = 0.12): void {
  stopTweens(node);
  node.opacity = 0;
  tween(node, fadeIn(seconds, ease.cubicOut));
}

/** Shows one of the pages behind tabs, or none. The others go first, so that two never hear the same event. */
export function showPage(pages: readonly (Node | Component)[], shown: number): void {
  const nodes = pages.map((page) => (page instanceof Component ? page.node : page));
  for (const node of nodes) if (node !== nodes[shown]) node.active = false;
  const node = nodes[shown];
  if (!node) return;
  node.active = true;
  fadeContent(node);
}

/** Shows that an amount has grown. */
export function flashGain(text: TextView, restingColour: string = palette.text): void {
  stopTweens(text.node);
  text.color = palette.light;
  tween(
    text.node,
    delay(FLASH),
    call(() => (text.color = restingColour)),
  );
}

/** How a drawer at the left edge comes out. */
export const slideFromLeft = (node: Node): void => slideIn(node, -node.width / 4);

function slideIn(node: Node, way = SLIDE.way): void {
  fadeContent(node, SLIDE.seconds);
  const { insets } = node;
  node.x += way;
  // The window may have changed on the way, so the insets have the last word.
  tween(
    node,
    moveBy(SLIDE.seconds, { x: -way, y: 0 }, ease.cubicOut),
    call(() => (node.insets = insets)),
  );
}

/** Moves a property through the values, which are spread evenly over the time, and back to the first, for ever. */
export function sway(property: Track['property'], seconds: number, ...values: number[]) {
  const keys = [...values, ...values.slice(0, 1)].map(
    (value, index) => [(seconds * index) / values.length, value] as const,
  );
  const clip = trackClip('sway', [{ property, keys, easing: ease.sineInOut }], { loop: true });
  return component(Animation, { clips: [clip], playOnLoad: true });
}

const ENTRANCES = { pop: popIn, slide: slideIn, fade: (node: Node) => fadeContent(node, FADE) };

/** Lets its node appear when the screen opens. */
export class Entrance extends Component {
  kind: keyof typeof ENTRANCES = 'fade';

  protected override start(): void {
    ENTRANCES[this.kind](this.node);
  }
}
