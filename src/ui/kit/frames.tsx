import {
  component,
  ScrollView,
  TouchArea,
  type Children,
  type Label,
  type Node,
  type Props,
  type Ref,
  type Sprite,
} from '@/engine';
import { BackButton, CloseButton } from './buttons';
import { Entrance } from './motions';
import { grid } from './palette';
import { ScrollThumb } from './ScrollThumb';
import { Backdrop, Night, Plate, Popup, Row, Shade, Veil, type BoxProps } from './surfaces';
import { DialogTitle, Title } from './texts';

interface Titled {
  title?: string;
  titleRef?: Ref<Label>['ref'];
  /** Stands right after the title, such as a help button. */
  besideTitle?: Children;
}

interface HoverFrameProps extends BoxProps, Titled {
  /** Without it the frame has no close button. */
  onClose?: () => void;
  veilRef?: Ref<Node>['ref'];
  /** A room to stand in, in place of the veiled screen beneath. */
  picture?: string;
}

/** A hover panel: the veil over the screen and one popup (480, 640 or 960 wide), which takes the other attributes. */
export const HoverFrame = ({
  title,
  titleRef,
  besideTitle,
  onClose,
  veilRef,
  picture,
  with: others = [],
  children,
  ...box
}: HoverFrameProps) => (
  <node fill>
    <Veil ref={(veil) => veilRef?.(veil.node)} />
    {picture !== undefined && [<Night />, <Backdrop picture={picture} />]}
    <Popup with={[component(Entrance, { kind: 'pop' }), others].flat()} {...box}>
      <Row left={grid.padding} top={12} height={64} gap={0}>
        <DialogTitle ref={titleRef} text={title} />
        {besideTitle}
      </Row>
      {children}
      {onClose && <CloseButton onClick={onClose} />}
    </Popup>
  </node>
);

export interface FullFrameProps extends Titled {
  /** The room's picture, such as "Places/room-hangar". A screen whose `stage` fills it needs none. */
  picture?: string;
  /** For a panel whose picture depends on its argument. */
  pictureRef?: Ref<Sprite>['ref'];
  /** Without it the screen has no way back. */
  onBack?: () => void;
  /** Lies over the head, such as the resource bar; place it by insets. */
  head?: Children;
  /** Stands free between the room and the content, such as a hero. */
  stage?: Children;
  /** Lies over the whole screen, such as a filter. */
  overlay?: Children;
  /** Placed in the area below the head and inside the margins. */
  children?: Children;
}

/** A full panel: its room, its head and the area of its content. */
export const FullFrame = ({
  picture,
  pictureRef,
  title,
  titleRef,
  onBack,
  besideTitle,
  head,
  stage,
  overlay,
  children,
}: FullFrameProps) => (
  <TouchArea fill>
    <Night />
    {(picture ?? pictureRef) !== undefined && [<Backdrop ref={pictureRef} picture={picture} />, <Night share={0.5} />]}
    <node fill with={component(Entrance)}>
      {stage}
      <Shade side="top" left={0} right={0} top={0} height={96} />
      <node name="Content" left={grid.margin} right={grid.margin} top={grid.head} bottom={grid.margin}>
        {children}
      </node>
      {onBack && <BackButton onClick={onBack} />}
      <Row left={onBack ? 88 : grid.margin} top={12} height={64} gap={0}>
        <Title ref={titleRef} text={title} />
        {besideTitle}
      </Row>
      {head}
    </node>
    {overlay}
  </TouchArea>
);

/** The plate at the right edge of a full panel's content. Without a height it reaches the foot. */
export const Details = ({ height, children, ...props }: BoxProps) => (
  <node
    width={grid.details}
    right={0}
    top={0}
    {...(height === undefined ? { bottom: 0 } : { height })}
    with={component(Entrance, { kind: 'slide' })}
    {...props}
  >
    <Plate fill />
    {children}
  </node>
);

/** A vertical scroll view with its thumb. Its one child is the content. */
export const ScrollArea = ({ with: others = [], ...props }: Props<ScrollView>) => (
  <ScrollView with={[component(ScrollThumb), others].flat()} {...props} />
);
