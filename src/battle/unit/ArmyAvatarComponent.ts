import { getSoldierDamageBuffData } from '@/battle/ActionUtil';
import type { SkillAnim } from '@/battle/events';
import { getAllSoldierPosBySoldierNum } from '@/battle/single/field';
import { Animation, changeTo, delay, ease, fadeOut, stopTweens, tween, type Node, type Prefab } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { onEvent, whileAlive } from '@/runtime/wiring';
import type { ArmyLogic } from './ArmyLogic';
import { DamageSmoke } from './DamageSmoke';
import { Figure } from './Figure';
import { addFootShadow, loadFigure, restingPaceOf } from './figureArt';
import { ViewComponent } from './ViewComponent';

const STEP_FORWARD = 34;
const RECOIL = { way: 110, most: 40 };
const VANISH_SECONDS = 0.25;

/** Draws a unit's troops as a formation of figures, which act together and fall one by one. */
export class ArmyAvatarComponent extends ViewComponent<ArmyLogic> {
  avatarParentNode!: Node;
  private figures: Figure[] | null = null;
  private smoke: DamageSmoke | null = null;
  /** Milliseconds by clip postfix, of the unit's own skills. */
  private readonly waits = new Map<string, number>();

  protected OnInit(): void {
    this.smoke = new DamageSmoke(this.Logic.battle.getEffectPoolMgr());
    this.noteWaits();
    whileAlive(
      this,
      onEvent(CustomEvents.ToReadyState, () => this.act('_ready')),
      onEvent(CustomEvents.PlaySkillAnim, (skill) => this.OnPlaySkillAnim(skill)),
      this.onOwnTroopsChanged(() => this.refreshByHp()),
    );
    const model = this.Logic.attr.getFigureName('model', this.Logic.isRightCamp);
    loadFigure(model, (prefab) => this.isValid && this.createFigures(prefab, model));
  }

  isAvatarResLoaded(): boolean {
    return this.figures !== null;
  }

  private noteWaits(): void {
    const hero = this.Logic.attr.heroCfg;
    const skillOf = (id?: number) => ResTableMgr.row(ResTableNames.skillCfg, id);
    // Of two skills with one postfix the later counts here: the attack goes before the first skill, that before the second.
    for (const skill of [hero?.skillId2, hero?.skillId1, hero?.atkSkillId].map(skillOf)) {
      if (skill) this.waits.set(skill.actionPostfix, skill.delayTriggerEffect);
    }
  }

  private createFigures(prefab: Prefab, model: string): void {
    const count = this.Logic.attr.getModelNum();
    const shadowScale = ModelMgr.PlayerModel.getShadowScaleBySoldierNum(count);
    this.figures = getAllSoldierPosBySoldierNum(count).map((spot, index) => {
      const node = Object.assign(prefab.instantiate().node, spot);
      addFootShadow(node, shadowScale);
      const figure = new Figure(node.requireComponent(Animation), model, restingPaceOf(index));
      this.avatarParentNode.addChild(node);
      return figure;
    });
    this.refreshByHp();
    if (this.Logic.attr.getAliveSoldierCount() === 0) this.node.opacity = 0;
  }

  /** `loss` is the share of the unit that a blow takes. */
  recoil(loss: number): void {
    stopTweens(this.avatarParentNode);
    tween(
      this.avatarParentNode,
      changeTo('x', 0.05, -Math.min(RECOIL.most, RECOIL.way * loss), ease.cubicOut),
      changeTo('x', 0.3, 0, ease.sineInOut),
    );
  }

  private refreshByHp(): void {
    const { figures } = this;
    const { attr } = this.Logic;
    if (!figures) return;
    const standing = attr.getAliveSoldierCount();
    if (standing > 0) {
      stopTweens(this.node);
      this.node.opacity = 255;
    }
    figures.forEach((figure, index) => {
      if (index >= figures.length - standing) figure.takeHit();
      else figure.fall(() => figure === figures.at(-1) && tween(this.node, fadeOut(VANISH_SECONDS)));
    });
    if (!attr.soldierCfg) return;
    const smoke = getSoldierDamageBuffData(attr.soldierCfg.lifeForms, figures.length, attr.getTroopsRatio());
    this.smoke?.show(smoke.curDamageEffectName, figures[smoke.curDamageIndex]?.node);
  }

  private OnPlaySkillAnim({ actor, spriteId, skillCfg, directionType }: SkillAnim): void {
    if (spriteId !== this.Logic.getSpriteId()) return;
    const { actionPostfix, atkSound } = skillCfg;
    const wait = this.waits.get(actionPostfix);
    const clip = actionPostfix + directionType;
    const duration = (actionPostfix && wait !== undefined && this.figures?.[0]?.durationOf(clip)) || 0;
    if (duration > 0) {
      this.act(clip);
      this.stepForward(duration);
      this.Logic.battle.getActionMgr().playSoundByIdAndDelayCfg(atkSound);
    }
    this.scheduleOnce(() => EventMgr.emit(CustomEvents.TriggerEffectList, actor), wait ? wait / 1000 : duration);
  }

  private act(postfix: string): void {
    for (const figure of this.figures ?? []) figure.act(postfix);
  }

  /** Shows whose turn it is, also where the blow itself has nothing that flies. */
  private stepForward(seconds: number): void {
    stopTweens(this.avatarParentNode);
    tween(
      this.avatarParentNode,
      changeTo('x', seconds * 0.25, STEP_FORWARD, ease.cubicOut),
      delay(seconds * 0.5),
      changeTo('x', seconds * 0.35, 0, ease.sineInOut),
    );
  }
}
