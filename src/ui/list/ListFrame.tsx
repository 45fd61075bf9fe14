import type { Children } from '@/engine';
import { grid, HoverFrame, KeyLine } from '@/ui/kit';
import { ScrollList, type ScrollListProps } from './lists';

interface ListFrameProps<T> extends Omit<ScrollListProps<T>, 'width' | 'height'> {
  title: string;
  width: number;
  height: number;
  onClose: () => void;
  /** For the panel's foot. */
  keys?: Children;
  /** Whatever stands beside the list. */
  children?: Children;
}

/** A hover panel that is one list, which takes the other attributes. */
export const ListFrame = <T,>({ title, width, height, onClose, keys, children, ...list }: ListFrameProps<T>) => (
  <HoverFrame title={title} width={width} height={height} onClose={onClose}>
    <ScrollList
      space={2}
      left={grid.padding}
      right={grid.padding}
      top={grid.popupHead}
      bottom={keys ? grid.aboveKeys : grid.margin}
      {...list}
    />
    {keys && <KeyLine>{keys}</KeyLine>}
    {children}
  </HoverFrame>
);
