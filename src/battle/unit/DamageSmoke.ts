import type { EffectPoolMgr } from '@/battle/effect/EffectPoolMgr';
import { Animation, type Node } from '@/engine';

const HEIGHT = 24;

/** The one smoke of a unit, on the figure that falls next. */
export class DamageSmoke {
  private wanted?: { name: string; figure: Node };
  private shown?: Node;

  constructor(private readonly pool: EffectPoolMgr) {}

  /** Without a name or a figure the smoke goes away. */
  show(name: string, figure: Node | undefined): void {
    if (name === this.wanted?.name && figure === this.wanted.figure) return;
    if (this.shown) this.pool.recoverEffect(this.shown);
    this.shown = undefined;
    const wanted = (this.wanted = figure && { name, figure });
    if (!wanted) return;
    this.pool.getSkillEffect(name, (smoke) => {
      if (!smoke) return;
      if (wanted !== this.wanted) return this.pool.recoverEffect(smoke);
      this.shown = wanted.figure.addChild(smoke);
      smoke.y = HEIGHT;
      smoke.getComponent(Animation)?.play();
    });
  }
}
