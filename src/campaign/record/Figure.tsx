import type { Label, Ref, Size } from '@/engine';
import { caption } from '@/runtime/text';
import { Body, Caption } from '@/ui/kit';

/** A caption at the left end of a line, and its value at the right. */
export const Figure = ({ text, ref, ...size }: Ref<Label> & Size & { text: number }) => (
  <node {...size}>
    <Caption text={caption(text)} left={0} />
    <Body ref={ref} name="value" right={0} />
  </node>
);
