import { Animation, ease, Prefab, Solid, trackClip, type Node, type Track } from '@/engine';
import { oneTo } from '@/runtime/rules/lists';
import { Chosen } from '@/ui/kit';
import type { UIEffect } from '@/ui/UIEffect';

interface Sparks {
  color: string;
  count: number;
  size: number;
  /** How far they fly apart, and how far up (or down) they end. */
  spread: number;
  lift: number;
  /** The size at which the cell's outline ends: above 1 it bursts, below it collapses. */
  outline: number;
}

const SECONDS = 0.6;
const CELL = 84;
/** Spreads any number of sparks evenly, without a pattern. */
const GOLDEN_ANGLE = Math.PI * (3 - Math.sqrt(5));

const over = (target: Node, property: Track['property'], from: number, to: number, easing = ease.cubicOut): Track => ({
  target,
  property,
  keys: [
    [0, from],
    [SECONDS, to],
  ],
  easing,
});

const late = (share: number) => share ** 2;

/** A flash over a cell, and sparks that leave it. */
export const sparkEffect = (name: UIEffect, { color, count, size, spread, lift, outline }: Sparks): Prefab =>
  new Prefab(name, () => {
    const frame = (
      <node width={CELL} height={CELL}>
        <Chosen color={color} blend="add" />
      </node>
    );
    const sparks = oneTo(count).map(() => <Solid color={color} blend="add" width={size} height={size} />);
    const flights = sparks.flatMap((spark, index) => {
      const [turn, reach] = [index * GOLDEN_ANGLE, Math.sqrt((index + 1) / count)];
      const [x, y] = [Math.cos(turn) * reach, Math.sin(turn) * reach];
      return [
        over(spark, 'x', x * 16, x * spread),
        over(spark, 'y', y * 16, y * spread + lift, lift < 0 ? late : ease.cubicOut),
        over(spark, 'angle', 45, 45 + 180 * x),
        over(spark, 'scale', 1.4, 0.4),
        over(spark, 'opacity', 255, 0, late),
      ];
    });
    const clip = trackClip(name, [over(frame, 'scale', 1, outline), over(frame, 'opacity', 255, 0), ...flights]);
    return (<node>{[frame, ...sparks]}</node>).addComponent(Animation, { clips: [clip] });
  });
