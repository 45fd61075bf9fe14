import {
  Component,
  director,
  ease,
  lerp,
  moveTo,
  parallel,
  scaleTo,
  stopTweens,
  tween,
  type Node,
  type Point,
} from '@/engine';
import { viewOf, WHOLE_FIELD, type View } from './framing';

const JOLT = { way: 18, zoom: 0.04, seconds: 0.05, swings: [1, -0.7, 0.45, -0.25, 0] };

/** How far the view goes from the whole field to those who still stand: all the way, it would rush about. */
const ATTENTION = 0.5;

const between = (far: View, near: View, share: number): View => ({
  x: lerp(far.x, near.x, share),
  y: lerp(far.y, near.y, share),
  zoom: lerp(far.zoom, near.zoom, share),
});

export interface Shot {
  /** The places of all who stand, and of those who matter now. */
  standing: readonly Point[];
  subjects: readonly Point[];
  /** 0 shows all who stand, 1 only those who matter. */
  closeness: number;
}

/** Looks at the battlefield, which lies in its node and moves in its place. */
export class Camera extends Component {
  field!: Node;
  /** Between the camera's node and all it shows, so that a jolt comes on top of any other movement. */
  ground!: Node;
  private shot: Shot | null = null;

  /** What it takes at one side is left free at both: the armies face each other across the middle. */
  get notch(): number {
    const { x, width } = director.clearBox;
    return Math.max(x, director.visibleSize.width - x - width);
  }

  /** Without a shot it shows the whole field. */
  show(shot: Shot | null, seconds: number): void {
    this.shot = shot;
    const view = this.viewOf(shot);
    stopTweens(this.node);
    tween(this.node, parallel(moveTo(seconds, view, ease.sineInOut), scaleTo(seconds, view.zoom, ease.sineInOut)));
  }

  /** The same shot in a new window. */
  refit(): void {
    const { x, y, zoom } = this.viewOf(this.shot);
    stopTweens(this.node);
    Object.assign(this.node, { x, y, scale: zoom });
  }

  /** `force` is 0 to 1. Each swing also magnifies, so that the landscape's edges stay out of sight. */
  jolt(force: number): void {
    const swings = JOLT.swings.map((share) => {
      const way = share * force * JOLT.way;
      const zoom = 1 + Math.abs(share) * force * JOLT.zoom;
      return parallel(moveTo(JOLT.seconds, { x: way, y: -0.4 * way }), scaleTo(JOLT.seconds, zoom));
    });
    stopTweens(this.ground);
    tween(this.ground, ...swings);
  }

  private viewOf(shot: Shot | null): View {
    if (!shot) return WHOLE_FIELD;
    const { standing, subjects, closeness } = shot;
    const frame = (units: readonly Point[]) => viewOf(units, this.field, director.visibleSize, this.notch);
    return between(between(WHOLE_FIELD, frame(standing), ATTENTION), frame(subjects), closeness);
  }
}
