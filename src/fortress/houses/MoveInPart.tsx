/*
 * Lays a marker and a button over one cell and reports the cell's index when the button is
 * pressed. An owner calls offer with the cell and its index; a press hides the layer and emits
 * that index through onMoveIn, while a touch elsewhere just hides it.
 */
import { Component, director, element, prefab, Signal, TouchArea, type Node } from '@/engine';
import { PAD } from '@/fortress/cells';
import { FortressText } from '@/fortress/FortressText';
import { EnterConditions, type FortressEnterConditionView } from '@/fortress/state/FortressEnterConditionView';
import { caption } from '@/runtime/text';
import { Chosen, PrimaryButton } from '@/ui/kit';

const KEY = { width: 132, height: 64 };

/** Marks a free place and offers to move there. A touch anywhere else withdraws the offer. */
export class MoveInPart extends Component {
  marker!: Node;
  key!: Node;
  conditions!: FortressEnterConditionView;
  readonly onMoveIn = new Signal<[index: number]>();
  private index = 0;

  /** The key stands right of the place, or left where the window or a notch ends that. */
  offer(cell: Node, index: number): void {
    const place = cell.toWorld();
    const { x, y } = this.node.toLocal(place);
    const free = director.clearBox;
    // The test uses world coordinates, as the clear box does, while the positions below are local
    // to this node. If half a pad were 80, a place at 900 would need 900 + 80 + 132 = 1112; a box
    // ending at 1100 gives -1, the left side.
    const side = place.x + PAD.width / 2 + KEY.width > free.x + free.width ? -1 : 1;
    this.index = index;
    this.node.active = true;
    this.marker.setPosition(x, y);
    this.key.setPosition(x + (side * (PAD.width + KEY.width)) / 2, y + KEY.height / 2);
  }

  withdraw(): void {
    this.node.active = false;
  }

  onclickEnterBtn(): void {
    // Hiding comes before the signal, so a listener that makes a new offer at once does not have
    // it hidden again. The index survives withdraw.
    this.withdraw();
    this.onMoveIn.emit(this.index);
  }
}

export const MoveInView = element(
  prefab(MoveInPart, (part) => (
    <node fill active={false}>
      <TouchArea ref={({ node }) => node.on('touchend', () => part.withdraw())} name="BtnCancelEnter" fill />
      <node ref={(node) => (part.marker = node)} {...PAD}>
        <Chosen />
        <EnterConditions ref={(view) => (part.conditions = view)} y={-PAD.height / 2 - 8} anchorY={1} />
      </node>
      <PrimaryButton
        ref={({ node }) => (part.key = node)}
        name="BtnMoveIn"
        text={caption(FortressText.MoveIn)}
        {...KEY}
        onClick={() => part.onclickEnterBtn()}
      />
    </node>
  )),
);
