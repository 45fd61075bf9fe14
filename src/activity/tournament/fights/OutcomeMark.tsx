/*
 * Draws the picture for a won or lost fight. The ref hands out the node instead of the sprite, so
 * that rows can hide or move the mark.
 */
import { Sprite, type Node, type Props, type Ref } from '@/engine';

/**
 * The keys are also the outcomes that the mark accepts.
 */
const FRAMES = { win: 'DailyActivity_icon_shengli', fail: 'DailyActivity_icon_shibai' };

/** Says that a fight was won or lost. */
export const OutcomeMark = ({
  ref,
  outcome,
  size = 56,
  ...props
}: Omit<Props<Sprite>, 'ref'> & Ref<Node> & { outcome: keyof typeof FRAMES; size?: number }) => (
  <Sprite
    ref={(mark) => ref?.(mark.node)}
    frame={`DailyActivity/${FRAMES[outcome]}`}
    width={size}
    height={size}
    {...props}
  />
);
