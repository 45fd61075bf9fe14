import type { FightWordData } from '@/battle/ActionUtil';
import { Component, type Label, type Node, type Sprite } from '@/engine';
import { FightWordType } from '@/runtime/config/ClientEnum';
import { WHITE } from '@/runtime/looks';

const SIZE = { onGround: 16, free: 22 };
/** All words rise from one point, but are drawn in lanes: effects at the feet, numbers above, a broken shield on top. */
const LANES = { effect: { y: -52, size: 1 }, number: { y: 52, size: 1.35 }, shield: { y: 64, size: 0.85 } };

/** A floating word or number. */
export class FightWord extends Component {
  /** Holds the next two. */
  lane!: Node;
  content!: Label;
  bgIcon!: Sprite;
  /** How much larger than its data says this prefab shows a word. */
  magnification = 1;

  refresh({ context, color = WHITE, bgName, size, type, shieldBreak }: FightWordData): void {
    const lane = type === FightWordType.Effect ? LANES.effect : LANES[shieldBreak ? 'shield' : 'number'];
    this.lane.y = lane.y;
    this.content.size = Math.round((size ?? (bgName ? SIZE.onGround : SIZE.free)) * this.magnification * lane.size);
    this.content.color = color;
    this.content.text = context;
    this.bgIcon.frame = bgName ? `BattleUI/${bgName}` : '';
  }
}
