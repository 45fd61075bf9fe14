import type { FightWordData } from '@/battle/ActionUtil';
import { call, Component, delay, fadeIn, fadeOut, moveBy, parallel, scaleTo, tween, type Node } from '@/engine';
import { FightWordType } from '@/runtime/config/ClientEnum';
import { FightWord } from './FightWord';

const START_SCALE = 0.8;
const STACK_STEP = 30;
/** Clear of the number that comes with it. */
const SHIELD_BREAK_HEIGHT = 34;

const effectMotion = () => [
  parallel(scaleTo(0.4, 1), fadeIn(0.4)),
  delay(0.5),
  parallel(fadeOut(0.3), moveBy(0.3, { x: 0, y: 10 })),
];

const numberMotion = () => [
  parallel(scaleTo(0.2, 1), moveBy(0.2, { x: 40, y: 20 })),
  scaleTo(0.2, 1.2),
  scaleTo(0.3, 1),
  parallel(fadeOut(0.3), moveBy(0.3, { x: 0, y: 40 })),
];

/** The point from which a unit's words rise: numbers drift off, effect words stack. */
export class FightWordPoint extends Component {
  /** The steps of the stack that hold a word. */
  private readonly taken = new Set<number>();

  float(word: Node, data: FightWordData, onGone: () => void): void {
    this.node.addChild(word).requireComponent(FightWord).refresh(data);
    word.scale = START_SCALE;
    if (data.type === FightWordType.Effect) {
      let step = 0;
      while (this.taken.has(step)) step++;
      this.taken.add(step);
      word.y = STACK_STEP * step;
      word.opacity = 0;
      tween(
        word,
        ...effectMotion(),
        call(() => this.taken.delete(step)),
        call(onGone),
      );
    } else {
      word.y = data.shieldBreak ? SHIELD_BREAK_HEIGHT : 0;
      tween(word, ...numberMotion(), call(onGone));
    }
  }
}
