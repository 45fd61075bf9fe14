import type { FightWordData } from '@/battle/ActionUtil';
import { Component, type Label, type Sprite } from '@/engine';
import { WHITE } from '@/runtime/looks';

const SIZE = { onGround: 16, free: 22 };

/** A floating word or number. */
export class FightWord extends Component {
  content!: Label;
  bgIcon!: Sprite;
  /** How much larger than its data says this prefab shows a word. */
  magnification = 1;

  refresh({ context, color = WHITE, bgName, size }: FightWordData): void {
    this.content.size = Math.round((size ?? (bgName ? SIZE.onGround : SIZE.free)) * this.magnification);
    this.content.color = color;
    this.content.text = context;
    this.bgIcon.frame = bgName ? `BattleUI/${bgName}` : '';
  }
}
