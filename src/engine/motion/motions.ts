import { lerp, type Point } from '../core/geometry';
import type { Node } from '../core/Node';
import type { Easing } from './easing';
import type { Motion } from './Motion';
import { Parallel } from './Parallel';
import { Repeat } from './Repeat';
import { Sequence } from './Sequence';
import { Timed } from './Timed';

export type AnimatedProperty = 'x' | 'y' | 'scale' | 'scaleX' | 'scaleY' | 'angle' | 'opacity' | 'width' | 'height';

function change(property: AnimatedProperty, seconds: number, goal: (from: number) => number, easing?: Easing): Motion {
  const way = (node: Node) => {
    const from = node[property];
    const to = goal(from);
    return (share: number) => void (node[property] = lerp(from, to, share));
  };
  return new Timed(seconds, way, easing);
}

export const sequence = (...steps: Motion[]): Motion => new Sequence(steps);

export const parallel = (...parts: Motion[]): Motion => new Parallel(parts);

export const repeat = (motion: Motion, times = Infinity): Motion => new Repeat(motion, times);

/** Calls `apply` every frame with the share of the way, and last with 1. */
export const progress = (seconds: number, apply: (share: number) => void, easing?: Easing): Motion =>
  new Timed(seconds, () => apply, easing);

export const delay = (seconds: number): Motion => progress(seconds, () => {});

export const call = (callback: (node: Node) => void): Motion => new Timed(0, (node) => () => callback(node));

export const show = (): Motion => call((node) => (node.visible = true));

export const hide = (): Motion => call((node) => (node.visible = false));

export const changeTo = (property: AnimatedProperty, seconds: number, value: number, easing?: Easing): Motion =>
  change(property, seconds, () => value, easing);

export const changeBy = (property: AnimatedProperty, seconds: number, amount: number, easing?: Easing): Motion =>
  change(property, seconds, (from) => from + amount, easing);

export const moveTo = (seconds: number, { x, y }: Point, easing?: Easing): Motion =>
  parallel(changeTo('x', seconds, x, easing), changeTo('y', seconds, y, easing));

export const moveBy = (seconds: number, { x, y }: Point, easing?: Easing): Motion =>
  parallel(changeBy('x', seconds, x, easing), changeBy('y', seconds, y, easing));

export const scaleTo = (seconds: number, scale: number, easing?: Easing): Motion =>
  changeTo('scale', seconds, scale, easing);

const fadeTo = (seconds: number, opacity: number, easing?: Easing): Motion =>
  changeTo('opacity', seconds, opacity, easing);

export const fadeIn = (seconds: number, easing?: Easing): Motion => fadeTo(seconds, 255, easing);

export const fadeOut = (seconds: number, easing?: Easing): Motion => fadeTo(seconds, 0, easing);

/** Along a cubic curve from where the node stands, drawn towards two control points. */
export function curveTo(seconds: number, first: Point, second: Point, end: Point, easing?: Easing): Motion {
  const way = (node: Node) => {
    const start = node.position;
    const at = (axis: keyof Point, t: number) =>
      (1 - t) ** 3 * start[axis] +
      3 * (1 - t) ** 2 * t * first[axis] +
      3 * (1 - t) * t ** 2 * second[axis] +
      t ** 3 * end[axis];
    return (share: number) => node.setPosition(at('x', share), at('y', share));
  };
  return new Timed(seconds, way, easing);
}
