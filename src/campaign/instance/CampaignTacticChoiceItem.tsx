/*
 * One row of the tactic choice, with a box to tick. setData fills in the tactic but leaves the
 * tick alone; the tick's look and lock are set by setToggleComponnetState, which
 * CampaignTacticChoicePanel calls on its items after filling its lists and in onItemToggled.
 */
import type { TacticInfo } from '@/campaign/messages';
import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { caption } from '@/runtime/text';
import { Choice, Night, Paragraph, Well } from '@/ui/kit';
import { tacticLook } from './looks';
import { TacticFaceView, type TacticFace } from './TacticFace';

/** A tactic that is ticked to be given up. */
export class CampaignTacticChoiceItem extends Component {
  box!: Choice;
  tick!: Sprite;
  tickedGround!: Node;
  face!: TacticFace;
  description!: Label;
  /**
   * Identifies the tactic when the panel collects the unticked rows to send as kept.
   */
  uid = 0;

  setData(tactic: TacticInfo): void {
    this.uid = tactic.uid;
    this.face.show(tactic);
    this.description.text = caption(tacticLook(tactic.id)?.text);
  }

  /** One that is ticked can always be unticked. */
  setToggleComponnetState(open: boolean): void {
    // The panel passes open while more than MAX_TACTICS are unticked. With one too many, the first
    // tick makes open false and locks the other rows, but the ticked one can still be released.
    this.box.interactable = open || this.box.isChecked;
    this.tickedGround.active = this.box.isChecked;
    this.tick.frame = this.box.isChecked ? 'Kit/check-on' : 'Kit/check';
  }
}

export const choiceItemPrefab = (onToggled: () => void) =>
  prefab(CampaignTacticChoiceItem, (item) => (
    <Choice ref={(box) => (item.box = box)} width={440} height={144} onClick={onToggled}>
      <Well fill />
      <TacticFaceView ref={(face) => (item.face = face)} left={0} />
      <Paragraph ref={(label) => (item.description = label)} size={20} lineHeight={1.35} width={224} left={156} />
      <Night ref={({ node }) => (item.tickedGround = node)} share={0.55} />
      <Sprite ref={(tick) => (item.tick = tick)} width={28} height={28} right={16} />
    </Choice>
  ));
