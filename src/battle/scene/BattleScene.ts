import { Component, type Node, type Sprite } from '@/engine';

/** The layers of a battle, back to front. All have their origin in the middle of the screen. */
export class BattleScene extends Component {
  Bg!: Sprite;
  EffectLayerUnderArmy!: Node;
  Left!: Node;
  Right!: Node;
  EffectLayer!: Node;
  /** Above everything: banners, words and the units' badges. */
  AbartEffectLayer!: Node;
}
