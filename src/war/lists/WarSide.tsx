/*
 * Holds what a camp's side and a legion's side share: the numbers, the mark of the player's own
 * side and the join key. A subclass fills its icon and names, then calls `showMuster` with the
 * strength and the player's standing. `SideFrame` and `SideIcon` build the view and fill the
 * fields through refs, so both must be in place before a side is loaded.
 */
import { Component, Sprite, type Children, type Label, type Node } from '@/engine';
import { caption } from '@/runtime/text';
import { Amount, Fact, Row, SecondaryButton, Sign } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import type { Muster } from '@/war/messages';
import { WarText } from '@/war/WarText';

/**
 * The column heads of `WarTable` use this width too, which keeps them in line with the sides
 * below.
 */
export const SIDE_WIDTH = 328;

/** How the player stands to a side of a war. */
interface Standing {
  isOwn: boolean;
  IsReady: boolean;
  hasJoined: boolean;
}

/** One side in the row of a war: how strong it is so far, and the way to join it. */
export abstract class WarSide extends Component {
  icon!: Sprite;
  LabNumber!: Label;
  LabTroops!: Label;
  ImgSelfFlag!: Node;
  BtnJoinWar!: Node;

  /**
   * Left to the subclasses, since each kind of war has its own request.
   */
  abstract onBtnEventJoinWar(): void;

  /**
   * With 3 members and a limit of 10 the number reads "3/10".
   */
  protected showMuster({ joinMemberNum, troops }: Muster, limit: number, standing: Standing): void {
    const { isOwn, IsReady, hasJoined } = standing;
    this.LabNumber.text = `${joinMemberNum}/${limit}`;
    this.LabTroops.text = String(troops);
    this.ImgSelfFlag.active = isOwn && hasJoined;
    // Flag and key both need the own side but opposite values of `hasJoined`, so they never show
    // together. An own side that is neither joined nor ready shows neither.
    this.BtnJoinWar.active = isOwn && IsReady && !hasJoined;
  }
}

/**
 * Separate from the frame, so that each kind of side can place the icon among its own names.
 */
export const SideIcon = ({ side }: { side: WarSide }) => (
  <Sprite ref={(sprite) => (side.icon = sprite)} width={52} height={52} fit="contain" />
);

/** Its children tell who the side is, above the numbers. */
export const SideFrame = ({ side, joinText, children }: { side: WarSide; joinText: number; children: Children }) => (
  <node width={SIDE_WIDTH} height={144}>
    {children}
    <Fact text={caption(UIText.Participants)} valueRef={(label) => (side.LabNumber = label)} left={16} top={72} />
    <Fact
      text={caption(WarText.Troops)}
      valueRef={(label) => (side.LabTroops = label)}
      maxWidth={88}
      left={16}
      top={104}
    />
    <Row ref={(flag) => (side.ImgSelfFlag = flag)} gap={4} right={24} bottom={28}>
      <Sign sign="check" size={28} tone="warm" />
      <Amount text={caption(WarText.OwnSide)} tone="warm" size={22} />
    </Row>
    <SecondaryButton
      ref={(key) => (side.BtnJoinWar = key.node)}
      text={caption(joinText)}
      textSize={22}
      width={124}
      height={56}
      right={12}
      bottom={14}
      onClick={() => side.onBtnEventJoinWar()}
    />
  </node>
);
