import {
  Animation,
  boundsOf,
  clamp,
  Component,
  component,
  ease,
  element,
  NineSlice,
  prefab,
  Solid,
  Sprite,
  trackClip,
  type Clip,
  type Node,
  type Point,
  type Props,
  type Rect,
} from '@/engine';
import type { Frozen } from '@/runtime/rules/records';
import { palette, sway } from '@/ui/kit';
import { ApertureType, ClickIncidentType } from './rules/guideEnums';
import { handBox, pointAt, type Approach, type Surroundings } from './rules/pointAt';
import type { GuideApertureRow } from './tables';

/** Farther than any screen reaches. */
const FAR = 4000;
const DARKNESS = 0.5;
/** The frames' pictures reach this far beyond the box that they mark. */
const RIM = { left: -32, right: -32, top: -32, bottom: -32 };
/** Between a frame and the edge of the screen. */
const EDGE = 6;
/** Anchored at the tip of its finger, which points up. */
const HAND = { width: 104, height: 128, anchorX: 43 / 104, anchorY: 120 / 128 };
/** The hand touches no more than the rim of what it points at, whose words stay readable. */
const SHOWN_HAND = { width: HAND.width - 20, height: HAND.height - 16 };

// prettier-ignore
const TAP = trackClip('tap', [
  { property: 'y', keys: [[0, 0], [0.4, -14], [0.8, 0]], easing: ease.sineInOut },
  { property: 'x', keys: [[0, 0]] },
  { property: 'opacity', keys: [[0, 255]] },
], { loop: true });

/** The hand appears, glides all the way, rests and fades. */
const dragClip = (wayOf: () => Point): Clip => ({
  name: 'drag',
  duration: 2.4,
  loop: true,
  sample(time, hand) {
    const share = ease.sineInOut(clamp((time - 0.3) / 1.3, 0, 1));
    const { x, y } = wayOf();
    hand.position = { x: x * share, y: y * share };
    hand.opacity = 255 * clamp(Math.min(time, 2.2 - time) / 0.2, 0, 1);
  },
});

const LOOKS = {
  [ApertureType.None]: { frame: '', hasHand: false },
  [ApertureType.Ellipse]: { frame: 'Guide/ellipse', hasHand: true },
  [ApertureType.Rect]: { frame: 'Guide/rect', hasHand: true },
  [ApertureType.Rect2]: { frame: 'Guide/rect2', hasHand: true },
  [ApertureType.Rect3]: { frame: 'Guide/rect3', hasHand: false },
  [ApertureType.Rect4]: { frame: 'Guide/rect4', hasHand: true },
};

/** The part of a box that is far enough from the screen's edges for a frame to be seen whole. */
function within({ x, y, width, height }: Rect, screen: Rect): Rect {
  const inX = (at: number) => clamp(at, screen.x + EDGE, screen.x + screen.width - EDGE);
  const inY = (at: number) => clamp(at, screen.y + EDGE, screen.y + screen.height - EDGE);
  return { x: inX(x), y: inY(y), width: inX(x + width) - inX(x), height: inY(y + height) - inY(y) };
}

const isSame = (a: Rect, b: Rect) => a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;

/** The light around what a step points at, in a darkened screen, with the hand that points. */
export class FocusFrame extends Component {
  shade!: Node;
  /** What stays dark within the box of something round. */
  corners!: Node;
  light!: NineSlice;
  edge!: NineSlice;
  OperationHand!: Node;
  motion!: Animation;

  set type(type: ApertureType) {
    const { frame, hasHand } = LOOKS[type];
    this.light.frame = `${frame}-light`;
    this.edge.frame = frame;
    this.corners.active = type === ApertureType.Ellipse;
    this.OperationHand.active = hasHand;
  }

  /** Where the hand drags the target, as the hand sees it. */
  way: Point = { x: 0, y: 0 };
  private direction = 0;
  private place: Point = { x: 0, y: 0 };
  private isAimed = false;
  /** From where the hand comes, settled when the target has moved. */
  private aim: { target: Rect; approach: Approach } | null = null;

  show({ target, reversal, clickDirection, clickLocation: [x, y], clickIncident }: Frozen<GuideApertureRow>): void {
    this.node.scaleX = reversal === 1 ? -1 : 1;
    this.direction = clickDirection;
    this.place = { x: Number(x), y: Number(y) };
    // Where every touch counts nothing is dark, and what the hand shows is how to drag.
    const isFree = clickIncident === ClickIncidentType.Blank;
    this.shade.active = !isFree;
    this.isAimed = target !== '' && !isFree;
    this.motion.play(isFree ? 'drag' : TAP.name);
    this.aim = null;
    this.node.active = true;
  }

  /**
   * All boxes are in the space of the frame's parent. The frame stays on the screen, and the hand as far as it can off
   * the words and keys around it. Returns all that must be seen.
   */
  surround(target: Rect, screen: Rect, surroundings: () => Surroundings): Rect {
    const box = within(target, screen);
    const { x, y, width, height } = box;
    this.node.setSize(width, height);
    this.node.setPosition(x + width / 2, y + height / 2);
    this.OperationHand.angle = this.direction;
    this.OperationHand.position = this.place;
    if (!this.isAimed || !this.OperationHand.active) return box;

    if (!this.aim || !isSame(this.aim.target, box))
      this.aim = { target: box, approach: pointAt(box, SHOWN_HAND, screen, surroundings()) };
    const { approach } = this.aim;
    this.OperationHand.angle = approach.angle;
    this.OperationHand.position = { x: (approach.x * width) / 2, y: (approach.y * height) / 2 };
    return boundsOf(box, handBox(approach, box, SHOWN_HAND));
  }

  /** Shows with the hand how far the target must be dragged. */
  pointTo(place: Point): void {
    this.way = this.OperationHand.toLocal(place);
  }
}

export const Darkness = (props: Props<Solid>) => <Solid color={palette.night} opacity={255 * DARKNESS} {...props} />;

export const FocusFrameView = element(
  prefab(FocusFrame, (focus) => (
    <node active={false}>
      <node ref={(shade) => (focus.shade = shade)} fill>
        <Darkness left={-FAR} width={FAR} top={-FAR} bottom={-FAR} />
        <Darkness right={-FAR} width={FAR} top={-FAR} bottom={-FAR} />
        <Darkness top={-FAR} height={FAR} left={0} right={0} />
        <Darkness bottom={-FAR} height={FAR} left={0} right={0} />
        <Sprite ref={({ node }) => (focus.corners = node)} frame="Guide/ellipse-shade" fill opacity={255 * DARKNESS} />
      </node>
      <NineSlice ref={(light) => (focus.light = light)} name="Light" {...RIM} with={sway('opacity', 1.4, 255, 60)} />
      <NineSlice ref={(edge) => (focus.edge = edge)} {...RIM} />
      <node ref={(hand) => (focus.OperationHand = hand)} name="OperationHand">
        <Sprite
          frame="Guide/hand"
          {...HAND}
          with={component(Animation, {
            clips: [TAP, dragClip(() => focus.way)],
            ref: (motion) => (focus.motion = motion),
          })}
        />
      </node>
    </node>
  )),
);
