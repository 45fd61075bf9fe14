import type { Children, Ref } from '@/engine';
import { HeroFigureView } from '@/ui/hero/HeroFigure';
import { FullFrame, grid, Paragraph, Plate, type FullFrameProps } from '@/ui/kit';
import { ScrollList, type RowKind, type ShortScrollContent } from '@/ui/list';
import { SHELF_CARD } from './ShelfCard';

const CLERK_WIDTH = 320;
const CARD_GAP = 12;

interface StoreFrameProps<T> extends Omit<FullFrameProps, 'stage'> {
  /** A hero's id, and what he says. */
  clerk: number;
  greeting: string;
  card: RowKind<T>;
  shelfRef: Ref<ShortScrollContent<T>>['ref'];
  /** One line over the shelf. */
  children?: Children;
}

/** A full panel with a clerk at the left and his goods beside him. */
export const StoreFrame = <T,>({ clerk, greeting, card, shelfRef, children, ...frame }: StoreFrameProps<T>) => (
  <FullFrame
    {...frame}
    stage={
      // His picture cuts off an arm, which only the edge of the screen hides. So he stays there beside a notch too.
      <node width={CLERK_WIDTH + 2 * grid.margin} height={660} left={0} bottom={0} bleeds>
        <HeroFigureView ref={(figure) => figure.show(clerk)} width={CLERK_WIDTH} height={660} />
      </node>
    }
  >
    <Plate left={0} bottom={0} width={CLERK_WIDTH} height={128}>
      <Paragraph text={greeting} left={20} right={20} />
    </Plate>
    {children}
    <ScrollList<T>
      ref={shelfRef}
      name="Offer"
      row={card}
      left={CLERK_WIDTH + grid.margin}
      right={0}
      top={children ? 50 : 0}
      bottom={0}
      multiLine="fit"
      stretchFrom={SHELF_CARD.width}
      multiLineSpace={CARD_GAP}
      space={CARD_GAP}
    />
  </FullFrame>
);
