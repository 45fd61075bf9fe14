import {
  centreOf,
  changeTo,
  Component,
  directionOf,
  ease,
  moveTo,
  parallel,
  rotate,
  stopTweens,
  tween,
  type Point,
} from '@/engine';
import { spaceOf } from './framing';

/** The share of the picture's sides that its clear middle takes. */
const CLEAR = 0.13;
/** Around a unit's anchor. */
const LIT = { left: 140, right: 140, up: 125, down: 125 };

/** Leaves all but a few units in the dark: a dark picture whose clear middle lies along the line from actor to target. */
export class Limelight extends Component {
  /** The acting unit comes first. Without units the darkness goes. */
  shineOn([actor, ...struck]: readonly Point[], darkness: number, seconds: number): void {
    const { node } = this;
    const fade = changeTo('opacity', seconds, 255 * darkness, ease.sineInOut);
    stopTweens(node);
    if (!actor) return void tween(node, fade);

    const direction = struck.length > 0 ? directionOf(actor, centreOf(spaceOf(struck, LIT))) : 0;
    // Half a turn changes nothing, so the picture turns by a quarter at most.
    const angle = direction + 180 * Math.round((node.angle - direction) / 180);
    const space = spaceOf(
      [actor, ...struck].map((unit) => rotate(unit, -angle)),
      LIT,
    );
    const way = node.opacity > 0 ? seconds : 0;
    tween(
      node,
      parallel(
        moveTo(way, rotate(centreOf(space), angle), ease.sineInOut),
        changeTo('width', way, space.width / CLEAR, ease.sineInOut),
        changeTo('height', way, space.height / CLEAR, ease.sineInOut),
        changeTo('angle', way, angle, ease.sineInOut),
        fade,
      ),
    );
  }
}
