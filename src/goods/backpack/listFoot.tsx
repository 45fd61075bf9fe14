/*
 * Two stateless views for the foot of a goods list, a filter key and a capacity line. Each hands
 * the part that changes to its owner through a ref.
 */
import type { Node, Ref, RichText } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { Chosen, Fact, grid, QuietButton, RichBody, type Key } from '@/ui/kit';
import { WidgetText } from '@/ui/WidgetText';
import { BackpackText } from './BackpackText';

// What stands beneath the side tabs of a list of goods.

export const FilterKey = ({ markRef, ...props }: Ref<Key> & { markRef(mark: Node): void; onClick(): void }) => (
  <QuietButton
    sign="filter"
    text={caption(WidgetText.Filter)}
    sound={EffectType.None}
    width={grid.sideTab}
    left={0}
    bottom={56}
    {...props}
  >
    <Chosen ref={(mark) => markRef(mark.node)} name="FilterMark" active={false} />
  </QuietButton>
);

/**
 * Only the caption is set here. The numbers stay blank until the owner writes them through `ref`.
 */
export const CapacityLine = ({ ref }: Ref<RichText>) => (
  <Fact name="Capacity" left={0} bottom={8} text={caption(BackpackText.Capacity)}>
    <RichBody ref={ref} />
  </Fact>
);
