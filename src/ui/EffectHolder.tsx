import { Component, element, prefab, type Animation } from '@/engine';
import { addEffect, loadEffect, type UIEffect } from './UIEffect';

/** Shows one effect of the interface at a time. The one asked for last wins, and each is made only once. */
export class EffectHolder extends Component {
  private readonly made = new Map<UIEffect, Animation>();
  private wanted: UIEffect | null = null;

  /** An effect that doesn't loop hides itself at its end. */
  play(effect: UIEffect): void {
    this.clear();
    this.wanted = effect;
    loadEffect(effect, (source) => {
      if (!source || !this.isValid || this.wanted !== effect) return;
      const animation = this.made.get(effect) ?? addEffect(source, this.node);
      this.made.set(effect, animation);
      animation.node.active = true;
      animation.play(undefined, () => this.clear());
    });
  }

  /** For an effect that loops: one that runs already goes on. */
  keepPlaying(effect: UIEffect | null): void {
    if (effect === this.wanted) return;
    if (effect === null) this.clear();
    else this.play(effect);
  }

  clear(): void {
    this.wanted = null;
    for (const { node } of this.made.values()) node.active = false;
  }
}

export const EffectView = element(prefab(EffectHolder, () => <node />));
