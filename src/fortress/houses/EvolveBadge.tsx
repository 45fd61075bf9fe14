import { NineSlice, type Label, type Props } from '@/engine';
import { fortressFrame } from '@/fortress/cells';
import { Amount } from '@/ui/kit';

/** An insect's level of evolution, as a numeral. */
export const EvolveBadge = ({ labelRef, ...props }: Props<NineSlice> & { labelRef: (label: Label) => void }) => (
  <NineSlice frame={fortressFrame('ui_dengji_di02')} width={40} height={30} {...props}>
    <Amount ref={labelRef} />
  </NineSlice>
);
