import { Animation, Component, element, prefab, type Node } from '@/engine';
import { ResCache } from '@/runtime/ResCache';

/** Shows one effect of the interface at a time. The one asked for last wins, and each is made only once. */
export class EffectHolder extends Component {
  private readonly made = new Map<string, Node>();
  private wanted: string | null = null;

  /** An effect that doesn't loop hides itself at its end. */
  play(name: string): void {
    this.clear();
    this.wanted = name;
    ResCache.LoadPrefab(`./Prefabs/UIEffect/${name}`, (_error, effect) => {
      if (!effect || !this.isValid || this.wanted !== name) return;
      const node = this.made.get(name) ?? this.node.addChild(effect.instantiate().node);
      this.made.set(name, node);
      node.active = true;
      node.requireComponent(Animation).play(undefined, () => this.clear());
    });
  }

  clear(): void {
    this.wanted = null;
    for (const node of this.made.values()) node.active = false;
  }
}

export const EffectView = element(prefab(EffectHolder, () => <node />));
