import {
  component,
  Layout,
  NineSlice,
  Solid,
  Sprite,
  TouchArea,
  type Node,
  type NodeProps,
  type Props,
  type Ref,
} from '@/engine';
import { palette } from './palette';

export type BoxProps = NodeProps & Ref<Node>;

/** The popup's shadow lies this far outside its box. */
const SHADOW = 32;

const surface = (frame: string, defaults?: Props<NineSlice>) => (props: Props<NineSlice>) => (
  <NineSlice frame={`Kit/${frame}`} {...defaults} {...props} />
);

/** Holds things. A plate never lies in a plate. */
export const Plate = surface('plate');
/** Groups things inside a plate. */
export const Well = surface('well');
/** The ground of a name on a picture. */
export const Tag = surface('tag', { height: 52 });
/** The ground of a toast. */
export const ToastGround = surface('toast');
export const Divider = surface('line', { height: 2 });
/** The light around a chosen cell or card; a child of it. */
export const Chosen = surface('cell-on', { left: -4, right: -4, top: -4, bottom: -4 });

export const Ribbon = ({ warm, ...props }: Props<NineSlice> & { warm?: boolean }) => (
  <NineSlice frame={warm ? 'Kit/ribbon-warm' : 'Kit/ribbon'} height={52} {...props} />
);

/** The ground of whatever lies over a screen. */
export const PopupGround = () => (
  <NineSlice frame="Kit/popup" left={-SHADOW} right={-SHADOW} top={-SHADOW} bottom={-SHADOW} />
);

/** Tip, menu or dialog. It keeps touches from what lies beneath. */
export const Popup = ({ children, ...props }: BoxProps) => (
  <node {...props}>
    <PopupGround />
    <TouchArea fill />
    {children}
  </node>
);

/** Darkens a picture towards one side, where text lies. */
export const Shade = ({ side, ...props }: Props<Sprite> & { side: 'top' | 'bottom' | 'left' | 'right' }) => (
  <Sprite frame={`Kit/shade-${side}`} bleeds {...props} />
);

/** Night over the whole parent. */
export const Night = ({ share = 1, ...props }: Props<Solid> & { share?: number }) => (
  <Solid fill color={palette.night} opacity={255 * share} {...props} />
);

/** What lies behind a hover panel. It keeps touches from the screen beneath. */
export const Veil = ({ children, ...props }: Props<TouchArea>) => (
  <TouchArea fill {...props}>
    <Night share={0.72} />
    {children}
  </TouchArea>
);

/** A picture that fills its parent in any window. */
export const Backdrop = (props: Props<Sprite>) => <Sprite fill fit="cover" {...props} />;

const line =
  (direction: Layout['direction']) =>
  ({
    ref,
    gap = 8,
    lineGap,
    paddingX,
    paddingY,
    align,
    justify,
    with: others = [],
    ...props
  }: Omit<Props<Layout>, 'ref'> & Ref<Node>) => (
    <node
      ref={ref}
      with={[component(Layout, { direction, gap, lineGap, paddingX, paddingY, align, justify }), others].flat()}
      {...props}
    />
  );

// Layouts whose `ref` is the node, since that is what a screen fills or hides.
export const Row = line('row');
export const Column = line('column');
export const Grid = line('grid');
