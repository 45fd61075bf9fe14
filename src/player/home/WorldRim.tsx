import { Solid } from '@/engine';
import { palette, Shade, type BoxProps } from '@/ui/kit';

/** How deep the home screen's signs and words reach in from each edge. */
const DEPTH = { top: 72, bottom: 112, left: 104, right: 104 };
const FALLOFF = 64;
/** The dark goes on beyond the screen's edge, so that it also fills what a notch takes. */
const BEYOND = 400;
const DARK = { color: palette.night, opacity: 224 };

const ACROSS = { left: 0, right: 0 };
const UPRIGHT = { top: 0, bottom: 0 };

const Edge = ({ side }: { side: keyof typeof DEPTH }) => {
  const strip = (from: number, size: number) =>
    side === 'top' || side === 'bottom'
      ? { ...ACROSS, [side]: from, height: size }
      : { ...UPRIGHT, [side]: from, width: size };
  return (
    <node fill>
      <Solid {...DARK} {...strip(-BEYOND, BEYOND + DEPTH[side])} />
      <Shade side={side} opacity={236} {...strip(DEPTH[side], FALLOFF)} />
    </node>
  );
};

/** The map runs out into the dark before it reaches the signs around it, so that its names never mix with theirs. */
export const WorldRim = (props: BoxProps) => (
  <node fill {...props}>
    <Edge side="top" />
    <Edge side="bottom" />
    <Edge side="left" />
    <Edge side="right" />
  </node>
);
