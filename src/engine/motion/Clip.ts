import type { Texture } from 'pixi.js';
import { lerp } from '../core/geometry';
import type { Node } from '../core/Node';
import type { Sprite } from '../widgets/Sprite';
import { ease, type Easing } from './easing';
import type { AnimatedProperty } from './motions';

export interface Clip {
  name: string;
  /** Seconds. */
  duration: number;
  loop: boolean;
  /** Shows the clip as it is at a time. `node` carries the animation. */
  sample(time: number, node: Node): void;
}

export interface Track {
  /** A node, or its name below the animation's node; by default that node itself. */
  target?: Node | string;
  property: AnimatedProperty;
  /** In the order of their times. */
  keys: readonly (readonly [time: number, value: number])[];
  easing?: Easing;
}

export function frameClip(name: string, sprite: Sprite, frames: readonly Texture[], rate: number, loop = false): Clip {
  const sample = (time: number) => {
    sprite.texture = frames[Math.min(frames.length - 1, Math.floor(time * rate))] ?? null;
  };
  return { name, duration: frames.length / rate, loop, sample };
}

function valueAt({ keys, easing = ease.linear }: Track, time: number): number {
  const index = keys.findLastIndex(([keyTime]) => keyTime <= time);
  const [from, to] = [keys[index], keys[index + 1]];
  if (!from || !to) return (from ?? to)?.[1] ?? 0;
  return lerp(from[1], to[1], easing((time - from[0]) / (to[0] - from[0])));
}

/** A clip that lasts until the last key of its tracks. */
export function trackClip(name: string, tracks: readonly Track[], { loop = false } = {}): Clip {
  const sample = (time: number, node: Node) => {
    for (const track of tracks) {
      const target = typeof track.target === 'string' ? node.find(track.target) : (track.target ?? node);
      if (target) target[track.property] = valueAt(track, time);
    }
  };
  return { name, duration: Math.max(0, ...tracks.map(({ keys }) => keys.at(-1)?.[0] ?? 0)), loop, sample };
}
