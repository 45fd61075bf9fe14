import { Animation, ease, Prefab, Sprite, trackClip, type Easing, type Node, type Track } from '@/engine';
import { oneTo } from '@/runtime/rules/lists';
import type { UIEffect } from '@/ui/UIEffect';

interface Sparks {
  color: string;
  count: number;
  size: number;
  /** How far they fly apart, and how far up (or down) they end. */
  spread: number;
  lift: number;
  /** The sizes of the ring at its start and its end: it bursts, stands or collapses. */
  ring: readonly [from: number, to: number];
  /** The size of the flash. */
  flash: number;
}

const SECONDS = 0.9;
const CELL = 84;
/** Spreads any number of sparks evenly, without a pattern. */
const GOLDEN_ANGLE = Math.PI * (3 - Math.sqrt(5));

function over(target: Node, property: Track['property'], from: number, to: number, easing: Easing = ease.cubicOut) {
  // prettier-ignore
  return { target, property, keys: [[0, from], [SECONDS, to]], easing } satisfies Track;
}

const late = (share: number) => share ** 2;

/** A flash and a ring over a cell, and sparks that leave it. */
export const sparkEffect = (name: UIEffect, { color, count, size, spread, lift, ring, flash }: Sparks): Prefab =>
  new Prefab(name, () => {
    const light = (frame: string, width: number, tint = color) => (
      <Sprite frame={`Lights/${frame}`} color={tint} blend="add" width={width} height={width} />
    );
    const [glow, core, wave] = [light('glow', 2 * flash), light('spark', flash, '#ffffff'), light('ring', CELL)];
    const sparks = oneTo(count).map(() => light('spark', size));
    const flights = sparks.flatMap((spark, index) => {
      const [turn, reach] = [index * GOLDEN_ANGLE, Math.sqrt((index + 1) / count)];
      const [x, y] = [Math.cos(turn) * reach, Math.sin(turn) * reach];
      return [
        over(spark, 'x', x * 16, x * spread),
        over(spark, 'y', y * 16, y * spread + lift, lift < 0 ? late : ease.cubicOut),
        over(spark, 'scale', 1.6 - reach, 0.5),
        over(spark, 'opacity', 255, 0, late),
      ];
    });
    const clip = trackClip(name, [
      over(glow, 'opacity', 255, 0, ease.sineInOut),
      over(core, 'scale', 1.6, 0),
      over(wave, 'scale', ...ring),
      over(wave, 'opacity', 255, 0, ease.linear),
      ...flights,
    ]);
    return (<node>{[glow, wave, core, ...sparks]}</node>).addComponent(Animation, { clips: [clip] });
  });
