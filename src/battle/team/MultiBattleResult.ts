import { BattleText } from '@/battle/BattleText';
import { Component, type Label } from '@/engine';
import { caption } from '@/runtime/text';

/** The marker that rises over the winner of a duel. */
export class MultiBattleResult extends Component {
  label!: Label;

  refresh(winCount: number): void {
    this.label.text = `${caption(BattleText.Streak)}${winCount}`;
  }
}
