/*
 * Builds a looping effect from a pulsing glow and three stars that flare one after another. All
 * tracks span the same SECONDS and end at the scale or opacity they began with, so the loop closes
 * without a visible jump.
 */
import { Animation, ease, Prefab, Sprite, trackClip, type Track } from '@/engine';
import type { UIEffect } from '@/ui/UIEffect';

/**
 * A star needs at + 2 * FLARE to stay within this: the last one starts at 2.4 and is gone by 3.3.
 */
const SECONDS = 3.6;
/** Where a star flares up beside the picture, and when. */
const STARS = [
  { x: -21, y: 17, at: 0.3 },
  { x: 22, y: 9, at: 1.5 },
  { x: 15, y: -18, at: 2.4 },
];
/**
 * Half the life of a star: one that starts at 0.3 peaks at 0.75 and vanishes at 1.2. Its angle
 * falls back to 0 only while its scale is 0.
 */
const FLARE = 0.45;

// prettier-ignore
const flare = (target: Track['target'], at: number): Track[] => [
  { target, property: 'scale', keys: [[0, 0], [at, 0], [at + FLARE, 1], [at + 2 * FLARE, 0], [SECONDS, 0]], easing: ease.sineInOut },
  { target, property: 'angle', keys: [[0, 0], [at, 0], [at + 2 * FLARE, 90], [SECONDS, 90]] },
];

/** Light that breathes behind a picture, and stars that flare up on its rim. */
export const gleamEffect = (name: UIEffect, color: string): Prefab =>
  new Prefab(name, () => {
    // The nodes are made inside the factory because the tracks target them directly, so each
    // instance needs its own nodes and clip.
    const glow = <Sprite frame="Lights/glow" color={color} width={96} height={96} blend="add" />;
    const stars = STARS.map(({ x, y, at }) => ({
      at,
      node: <Sprite frame="Lights/spark" x={x} y={y} width={26} height={26} blend="add" />,
    }));
    // prettier-ignore
    const breath: Track = { target: glow, property: 'opacity', keys: [[0, 90], [SECONDS / 2, 190], [SECONDS, 90]], easing: ease.sineInOut };
    const clip = trackClip(name, [breath, ...stars.flatMap(({ node, at }) => flare(node, at))], { loop: true });
    return (<node>{[glow, ...stars.map(({ node }) => node)]}</node>).addComponent(Animation, { clips: [clip] });
  });
