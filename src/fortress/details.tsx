/*
 * Supplies the common parts of the panels that open from a fortress cell: the frame with portrait,
 * fact column and keys, the coloured fact texts, the price in orders, and the protection
 * countdown. The frame and the simple lines keep no state; they hand their nodes back through
 * refs, and the panel fills them. ProtectionLine has behaviour of its own: its view builds the
 * clock, text and info key, and the panel calls show with an end time.
 */
import {
  Component,
  element,
  prefab,
  Sprite,
  trustMarkup,
  type Children,
  type Label,
  type Markup,
  type Node,
  type Props,
  type RichText,
} from '@/engine';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, captionTitle, codeText, colored, richCaption } from '@/runtime/text';
import {
  Amount,
  Caption,
  Column,
  grid,
  HoverFrame,
  KeyLine,
  palette,
  RichBody,
  Row,
  SignButton,
  Well,
  type BoxProps,
} from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import type { UIText } from '@/ui/UIText';
import { Deadline } from './Deadline';
import { FortressText } from './FortressText';

// What the panels that open from a cell share.

export const WHITE = '#ffffff';
const CAPTION_COLOR = '#aff9ff';
/**
 * The picture inside is 16 smaller each way, 192, and the column of facts starts one margin after
 * this width.
 */
const PORTRAIT = 208;
const TOP = grid.popupHead;

/** A caption, and its value in parts of their own colours. */
export const fact = (title: FortressText | UIText, ...parts: Markup[]): Markup =>
  trustMarkup(colored(caption(title), CAPTION_COLOR) + parts.join(''));

/**
 * The name is shown as it comes, so a caller whose commander has no legion passes its own words
 * for that.
 */
export const legionFact = (code: string, name: string): Markup =>
  fact(FortressText.LegionIs, colored(codeText(code), '#18d7f4'), colored(name, WHITE));

/**
 * Read from the player's model at each call. A text made from it stays as it was until its panel
 * draws again.
 */
export const ordersOwned = (): number => ModelMgr.PlayerModel.getActorResource(ResourceId.MILITARY_ORDERS).cur;

/**
 * Shows the price alone, unlike the owned/cost form of the resource panel. Owning exactly the cost
 * is enough: with 10 orders a price of 10 is in the normal colour and 11 in the alert colour.
 */
export const ordersCost = (cost: number): Markup => colored(cost, ordersOwned() >= cost ? '#70f6ff' : palette.alert);

/**
 * The panel is asked for nothing but close, so any object with that method will do.
 */
interface DetailFrameProps extends Pick<BoxProps, 'height' | 'with'> {
  panel: { close(): void };
  title?: string;
  titleRef?: (label: Label) => void;
  iconRef: (sprite: Sprite) => void;
  /** Lies on the portrait. */
  badges?: Children;
  /** Stands between the portrait and the keys. */
  below?: Children;
  keys: Children;
  /** The lines beside the portrait. */
  children: Children;
}

/**
 * What isn't named here, such as title, titleRef and height, is spread after the defaults. A
 * height given by a panel therefore replaces 424.
 */
export const DetailFrame = ({ panel, iconRef, badges, below, keys, children, ...frame }: DetailFrameProps) => (
  <HoverFrame width={680} height={424} onClose={() => panel.close()} {...frame}>
    <Well left={grid.padding} top={TOP} width={PORTRAIT} height={PORTRAIT}>
      <Sprite ref={iconRef} width={PORTRAIT - 16} height={PORTRAIT - 16} fit="contain" />
      {badges}
    </Well>
    <Column left={grid.padding + PORTRAIT + grid.margin} right={grid.padding} top={TOP + 8} gap={14} align="start">
      {children}
    </Column>
    {below}
    <KeyLine>{keys}</KeyLine>
  </HoverFrame>
);

/** In the corner of the portrait. */
export const LevelMark = (props: Props<Label>) => <Amount size={24} right={12} bottom={8} {...props} />;

/**
 * The props are spread last, so a line may override the size. LevelMark works the same way for
 * size and position.
 */
export const FactLine = (props: Props<RichText>) => <RichBody size={24} {...props} />;

/** The orders that a fight takes. */
export const CostLine = ({ textRef, ref }: { textRef: (text: RichText) => void; ref?: (node: Node) => void }) => (
  <Row ref={ref} name="Cost" gap={8}>
    <Caption text={caption(FortressText.Cost)} size={24} />
    <Sprite frame={frames.getSpriteFrameOfCostItem(ResourceId.MILITARY_ORDERS)} width={36} height={36} fit="contain" />
    <FactLine ref={textRef} bold />
  </Row>
);

/** How long somebody is protected, and a key that tells what that means. */
export class ProtectionLine extends Component {
  clock!: Deadline;
  text!: RichText;

  /** Hidden for 0. */
  show(endTime: number): void {
    // The clock is given 0 as well, so that a line used again isn't left following an earlier end
    // time.
    this.node.active = endTime > 0;
    this.clock.follow(endTime, (left) => (this.text.text = fact(FortressText.ProtectionIs, colored(left, '#62d955'))));
  }

  explain(button: Node): void {
    const [Title, Content] = [captionTitle(FortressText.AboutProtection), richCaption(FortressText.AboutProtection)];
    // The tip is drawn by whoever handles the event, outside this line, so the position has to be
    // in world coordinates.
    const WorldPosition = button.toWorld({ x: button.width / 2, y: 0 });
    EventMgr.emit(CustomEvents.ShowItemTips, { Title, Content, WorldPosition });
  }
}

export const ProtectionView = element(
  prefab(ProtectionLine, (line) => {
    // The node is kept in a variable because its own click handler passes it to explain, which
    // places the tip by it. The handler runs after the assignment, so the reference to itself
    // holds.
    const key: Node = (
      <SignButton
        name="BtnProtection"
        sign="info"
        tone="soft"
        size={28}
        height={32}
        minTouchSize={64}
        onClick={() => line.explain(key)}
      />
    );
    return (
      <Row name="Protection" gap={0} active={false}>
        <Deadline ref={(clock) => (line.clock = clock)} />
        <FactLine ref={(text) => (line.text = text)} />
        {key}
      </Row>
    );
  }),
);
