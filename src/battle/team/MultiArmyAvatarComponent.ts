import { addFootShadow, loadFigure, restingPaceOf } from '@/battle/unit/figureArt';
import { ViewComponent } from '@/battle/unit/ViewComponent';
import type { Animation, Prefab } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { onEvent, whileAlive } from '@/runtime/wiring';
import { drawUpSoldiers } from './drawUpSoldiers';
import type { MultiArmyLogic } from './MultiArmyLogic';

export type SoldierClip = '_stand' | '_walk' | '_atk1' | '_hit';

/** By the number of soldiers. */
const SHADOW_SCALES: Record<number, number> = { 2: 0.9, 4: 0.7, 8: 0.6, 13: 0.5 };
/** After its clip a fallen soldier lies this long. */
const LYING_SECONDS = 0.5;

/** Draws the soldiers of a squad's unit. They act together; one who has fallen never comes back. */
export class MultiArmyAvatarComponent extends ViewComponent<MultiArmyLogic> {
  private model = '';
  /** The next to fall comes first. */
  private standing: Animation[] | null = null;

  protected OnInit(): void {
    whileAlive(
      this,
      onEvent(CustomEvents.MultiBattleHpChanged, ({ spriteId }) => {
        if (spriteId === this.Logic.getSpriteId()) this.refreshByHp();
      }),
    );
    this.model = this.Logic.attr.getFigureName('multiModel', !this.Logic.isLeft);
    loadFigure(this.model, (figure) => this.isValid && this.createSoldiers(figure));
  }

  isAvatarResLoaded(): boolean {
    return this.standing !== null;
  }

  /** Returns the clip's seconds: 0 where nobody plays it. After a clip that ends, the soldiers rest. */
  play(clip: SoldierClip): number {
    const name = this.model + clip;
    this.standing?.forEach((soldier, index) => {
      soldier.speed = clip === '_stand' ? restingPaceOf(index) : 1;
      soldier.play(name, () => clip !== '_stand' && this.play('_stand'));
    });
    return this.standing?.[0]?.clip(name)?.duration ?? 0;
  }

  private createSoldiers(figure: Prefab): void {
    const { attr, isLeft } = this.Logic;
    const count = attr.getModelNum();
    this.standing = drawUpSoldiers(this.node, figure, { model: this.model, count, isLeft });
    // Those who fell in an earlier duel do not fall a second time.
    for (const { node } of this.takeTheFallen()) node.destroy();
    for (const { node } of this.standing) addFootShadow(node, SHADOW_SCALES[count] ?? 1);
    this.Logic.setResLoaded();
  }

  private refreshByHp(): void {
    for (const soldier of this.takeTheFallen()) {
      soldier.speed = 1;
      soldier.play(`${this.model}_die`, () => soldier.scheduleOnce(() => soldier.node.destroy(), LYING_SECONDS));
    }
  }

  private takeTheFallen(): Animation[] {
    return this.standing?.splice(0, this.standing.length - this.Logic.attr.getAliveSoldierCount()) ?? [];
  }
}
