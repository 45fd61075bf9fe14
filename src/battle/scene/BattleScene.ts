import { Component, fadeOut, tween, type Node, type Sprite } from '@/engine';

const CLEAR_SECONDS = 0.2;

/** The layers of a battle, back to front. All have their origin in the middle of the screen. */
export class BattleScene extends Component {
  Bg!: Sprite;
  /** Holds all that follow. */
  field!: Node;
  EffectLayerUnderArmy!: Node;
  Left!: Node;
  Right!: Node;
  EffectLayer!: Node;
  /** Above everything: banners, words and the units' badges. */
  AbartEffectLayer!: Node;

  /** Leaves only the landscape, so that nothing moves behind the result's texts. */
  clearField(): void {
    tween(this.field, fadeOut(CLEAR_SECONDS));
  }
}
