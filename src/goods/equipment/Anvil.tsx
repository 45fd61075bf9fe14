import { Component, element, prefab, Solid, Sprite, type Label, type Node } from '@/engine';
import { goodsOf, pieceRow } from '@/goods/backpack/entries';
import type { EquipInfo } from '@/goods/messages';
import { oneTo } from '@/runtime/rules/lists';
import { caption } from '@/runtime/text';
import { EffectView, type EffectHolder } from '@/ui/EffectHolder';
import { goodsLook } from '@/ui/goods';
import { Amount, palette, Row } from '@/ui/kit';
import { EquipText } from './EquipText';

const MOST_LEVELS = 10;

/** The chosen piece, large, over a mark for each level: reached, within the room's reach, or beyond it. */
export class Anvil extends Component {
  picture!: Sprite;
  glow!: Sprite;
  marks!: Node;
  reach!: Label;
  effect!: EffectHolder;

  show(piece: EquipInfo, roomLevel: number): void {
    const { frame, nameColor } = goodsLook(goodsOf(piece));
    const limit = pieceRow(piece)?.strengthenLimit ?? 0;
    this.picture.frame = frame;
    this.glow.color = nameColor;
    this.marks.getComponentsInChildren(Solid).forEach((mark, index) => {
      mark.node.active = index < limit;
      mark.color = index < piece.strengthenLevel ? palette.light : index < roomLevel ? palette.soft : palette.edge;
    });
    this.reach.text = roomLevel < limit ? caption(EquipText.RoomAllows, roomLevel) : '';
  }
}

export const AnvilView = element(
  prefab(Anvil, (anvil) => (
    <node width={340} height={380}>
      <Sprite ref={(glow) => (anvil.glow = glow)} frame="Kit/tile" width={300} height={130} y={-40} />
      <Sprite ref={(picture) => (anvil.picture = picture)} width={220} height={220} y={60} fit="contain" />
      <EffectView ref={(effect) => (anvil.effect = effect)} y={60} scale={2.4} />
      <Row ref={(marks) => (anvil.marks = marks)} gap={6} bottom={44}>
        {oneTo(MOST_LEVELS).map(() => (
          <Solid width={24} height={10} />
        ))}
      </Row>
      <Amount ref={(label) => (anvil.reach = label)} tone="soft" bold={false} bottom={4} />
    </node>
  )),
);
