import { Component, element, prefab } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { popIn, Veil } from '@/ui/kit';
import { WHOLE_SCREEN } from '@/activity/panel/Banner';
import { ExplorationCard, type RelicExplorationCard } from './RelicExplorationCard';

/** Shows one card large over the screen, until a touch beside it ends. */
export class CheckCardPanel extends Component {
  card!: RelicExplorationCard;

  show(cardId: number): void {
    this.node.active = true;
    this.card.load(cardId);
    popIn(this.card.node);
    SoundManager.playEffectByID(EffectType.open_2);
  }

  /** Each change in the team hides it, and is heard by that. */
  hide(): void {
    this.node.active = false;
    SoundManager.playEffectByID(EffectType.close_2);
  }
}

export const CardViewer = element(
  prefab(CheckCardPanel, (panel) => (
    <node active={false}>
      <Veil {...WHOLE_SCREEN} onTouchEnd={(touch) => touch.isInside(panel.card.node) || panel.hide()} />
      <ExplorationCard ref={(card) => (panel.card = card)} />
    </node>
  )),
);
