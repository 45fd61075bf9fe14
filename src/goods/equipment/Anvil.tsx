/*
 * Draws the piece to be strengthened above an anvil and acts out the result of a try. `show` sets
 * the picture, the coloured lights and the row of level marks from the piece and the room's level;
 * `strike` plays the clip that belongs to an outcome. The clips find their nodes by the names
 * `Piece` and `Arcs`, so those names in the view and in the tracks must change together.
 */
import {
  Animation,
  Component,
  component,
  ease,
  element,
  prefab,
  Solid,
  Sprite,
  trackClip,
  type Label,
  type Node,
  type Track,
} from '@/engine';
import { goodsOf, pieceRow } from '@/goods/backpack/entries';
import { StrengthenShowType } from '@/goods/backpack/strengthenResult';
import type { EquipInfo } from '@/goods/messages';
import { oneTo } from '@/runtime/rules/lists';
import { caption } from '@/runtime/text';
import { EffectView, type EffectHolder } from '@/ui/EffectHolder';
import { goodsLook } from '@/ui/goods';
import { Amount, OUTLINE, palette, Row, sway } from '@/ui/kit';
import { EquipText } from './EquipText';

/**
 * Marks are built once, and `show` hides those beyond the piece's limit. A limit above 10 would
 * still show only 10.
 */
const MOST_LEVELS = 10;
/** Where the piece hovers, and where the picture has the tip of its right arm. */
const PIECE_Y = 40;
/**
 * Measured for the right arm; `Arc` mirrors it for the left.
 */
const NOZZLE = { x: 78, y: 168 };

// prettier-ignore
const WELDING: Track = { target: 'Arcs', property: 'opacity', keys: [[0, 255], [0.08, 120], [0.14, 255], [0.4, 0]] };

/** The piece swells, shudders, or drops onto the plate. */
// prettier-ignore
const BLOWS = {
  [StrengthenShowType.Rose]: trackClip('rose', [
    WELDING,
    { target: 'Piece', property: 'scale', keys: [[0, 1], [0.12, 1.25], [0.55, 1]], easing: ease.cubicOut },
  ]),
  [StrengthenShowType.Stayed]: trackClip('stayed', [
    WELDING,
    { target: 'Piece', property: 'x', keys: [[0, 0], [0.05, -12], [0.13, 10], [0.21, -6], [0.29, 3], [0.36, 0]] },
  ]),
  [StrengthenShowType.Fell]: trackClip('fell', [
    WELDING,
    { target: 'Piece', property: 'y', keys: [[0, 0], [0.14, -48], [0.34, -44], [0.58, 0]], easing: ease.sineInOut },
    { target: 'Piece', property: 'angle', keys: [[0, 0], [0.14, -24], [0.34, -20], [0.58, 0]], easing: ease.sineInOut },
  ]),
};

/** The chosen piece in the light of its quality, over a mark for each level: reached, within reach, or beyond it. */
export class Anvil extends Component {
  picture!: Sprite;
  readonly lights: Sprite[] = [];
  marks!: Node;
  reach!: Label;
  effect!: EffectHolder;
  animation!: Animation;

  /**
   * With a limit of 5, level 2 and a room of level 3, marks 0 and 1 are light, mark 2 is muted, 3
   * and 4 are steel, and the other five are hidden. A piece without a row has limit 0 and shows no
   * marks.
   */
  show(piece: EquipInfo, roomLevel: number): void {
    const { frame, nameColor } = goodsLook(goodsOf(piece));
    const limit = pieceRow(piece)?.strengthenLimit ?? 0;
    this.picture.frame = frame;
    for (const light of this.lights) light.color = nameColor;
    this.marks.getComponentsInChildren(Solid).forEach((mark, index) => {
      mark.node.active = index < limit;
      mark.color = index < piece.strengthenLevel ? palette.light : index < roomLevel ? palette.muted : palette.steel;
    });
    // The note appears only while the room, not the piece, is what holds the level back.
    this.reach.text = roomLevel < limit ? caption(EquipText.RoomAllows, roomLevel) : '';
  }

  /**
   * Clips are played by name, which works because the view registers all of `BLOWS` with the
   * animation. A new outcome needs an entry there.
   */
  strike(outcome: StrengthenShowType): void {
    this.animation.play(BLOWS[outcome].name);
  }
}

/**
 * `side` is -1 or 1 and mirrors both place and tilt: the left arc stands at x -78 with angle 32,
 * the right at 78 with -32.
 */
const Arc = ({ side }: { side: number }) => (
  <node x={side * NOZZLE.x} y={NOZZLE.y} angle={side * -32}>
    <Sprite frame="Lights/beam" width={40} height={190} y={-70} color={palette.glow} blend="add" />
    <Sprite frame="Lights/spark" width={120} height={120} blend="add" />
  </node>
);

/**
 * The swaying belongs to a node around `Piece`, so the clips can move the piece itself from 0 and
 * back while the hovering goes on between 36 and 46. `Arcs` starts at opacity 0, where the welding
 * track also ends, so the arcs are unseen between strikes.
 */
export const AnvilView = element(
  prefab(Anvil, (anvil) => {
    // Collects the three sprites that take the colour of the piece's quality. The dark glow at the
    // back is not among them and keeps its own.
    const light = (sprite: Sprite) => anvil.lights.push(sprite);
    return (
      <node
        width={360}
        height={440}
        with={component(Animation, { ref: (animation) => (anvil.animation = animation), clips: Object.values(BLOWS) })}
      >
        <Sprite frame="Lights/glow" width={640} height={640} y={PIECE_Y} color={palette.night} />
        <Sprite ref={light} frame="Lights/glow" width={480} height={480} y={PIECE_Y} opacity={150} blend="add" />
        <Sprite ref={light} frame="Lights/halo" width={280} height={280} y={PIECE_Y} opacity={110} blend="add" />
        <Sprite picture="Places/anvil" fill />
        <Sprite ref={light} frame="Lights/glow" width={300} height={130} y={-80} opacity={170} blend="add" />
        <node with={sway('y', 4, PIECE_Y - 4, PIECE_Y + 6)}>
          <Sprite ref={(picture) => (anvil.picture = picture)} name="Piece" width={210} height={210} fit="contain" />
        </node>
        <node name="Arcs" opacity={0}>
          <Arc side={-1} />
          <Arc side={1} />
        </node>
        <EffectView ref={(effect) => (anvil.effect = effect)} y={PIECE_Y} scale={2.6} />
        <Row ref={(marks) => (anvil.marks = marks)} gap={6} bottom={-8}>
          {oneTo(MOST_LEVELS).map(() => (
            <Solid width={24} height={10} />
          ))}
        </Row>
        <Amount ref={(label) => (anvil.reach = label)} tone="soft" bold={false} outline={OUTLINE} bottom={-42} />
      </node>
    );
  }),
);
