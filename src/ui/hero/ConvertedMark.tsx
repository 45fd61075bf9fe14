import { caption } from '@/runtime/text';
import { Amount, Night, type BoxProps } from '@/ui/kit';
import { WidgetText } from '@/ui/WidgetText';

/** Lies over a hero whom the player had already, and who was turned into something else. Hidden at first. */
export const ConvertedMark = (props: BoxProps) => (
  <node fill active={false} {...props}>
    <Night share={0.6} />
    <Amount text={caption(WidgetText.HeroConverted)} />
  </node>
);
