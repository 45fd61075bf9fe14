import { CampColoured } from '@/battle/effect/CampColoured';
import type { EffectRecord, HitRecord, SpriteInfo } from '@/battle/messages';
import type { SceneBattleLogicSingle } from '@/battle/scene/SceneBattleLogicSingle';
import { getAllSoldierPosBySoldierNum, WHOLE_UNIT, type Spot } from '@/battle/single/field';
import type { BuffRow } from '@/battle/tables';
import { Animation, call, delay, shifted, Sprite, tween, type Node, type Point } from '@/engine';
import { BattlEffectType, PropType } from '@/runtime/config/CommonEnum';
import { palette } from '@/ui/kit';
import { ArmyAttrComponent } from './ArmyAttrComponent';
import type { ArmyView } from './ArmyView';
import { BuffLogicComponent } from './BuffLogicComponent';
import { EntityLogicBase } from './EntityLogicBase';
import { EntityType } from './EntityTypeDefine';
import { scorchedGround } from './figureArt';

/** The explosion in which a unit ends. */
export const END_ART = ['bigExplosion', 'deathDust'];
const OVER_FIGURES = 20;

/** A hero with his soldiers in a single battle. It takes the effects that reach it and tells its view. */
export class ArmyLogic extends EntityLogicBase<ArmyView> {
  readonly entityType: EntityType = EntityType.EntityArmy;
  readonly attr: ArmyAttrComponent;
  readonly buffs = new BuffLogicComponent();
  private latestLoss = 0;

  constructor(
    info: SpriteInfo,
    readonly isRightCamp: boolean,
    readonly battle: SceneBattleLogicSingle,
  ) {
    super(info);
    this.attr = new ArmyAttrComponent(info);
  }

  /** The sign of x towards the enemy. */
  get facing(): 1 | -1 {
    return this.isRightCamp ? -1 : 1;
  }

  get campColour(): string {
    return this.isRightCamp ? palette.enemy : palette.light;
  }

  protected initView(view: ArmyView): void {
    view.Init(this);
  }

  isAvatarResLoaded(): boolean {
    return this.GetView()?.avatarComponent.isAvatarResLoaded() ?? false;
  }

  /** From the unit's anchor to each figure as the screen shows it, the last to fall first. */
  getFigureSpots(): Spot[] {
    const formation = getAllSoldierPosBySoldierNum(this.attr.getModelNum());
    return formation.map((spot) => ({ ...spot, x: spot.x * this.facing })).reverse();
  }

  getStandingSpots(): Spot[] {
    return this.getFigureSpots().slice(0, this.attr.getAliveSoldierCount());
  }

  /** The unit's anchor in a layer of the scene, moved by an offset. */
  pointIn(layer: Node, offset: Point): Point {
    return shifted(layer.toLocal(this.GetView()?.getViewWorldPos() ?? layer.toWorld()), offset);
  }

  /** The unit's place on the field. */
  get spot(): Point {
    return this.pointIn(this.battle.layers.EffectLayer, WHOLE_UNIT);
  }

  /** Hangs a node into a layer of the scene, at a spot of this unit. */
  place(node: Node, layer: Node, spot: Spot = WHOLE_UNIT): void {
    node.position = this.pointIn(layer, spot);
    node.zIndex = spot.zIndex;
    layer.addChild(node);
    this.dye(node);
  }

  /** Plays an effect once, at a spot of this unit. `onPlayed` comes whether or not it could be shown. */
  playArt(name: string, spot: Spot, onPlayed?: () => void): void {
    const pool = this.battle.getEffectPoolMgr();
    pool.getSkillEffect(name, (node) => {
      if (!node) return onPlayed?.();
      this.place(node, this.battle.layers.EffectLayer, spot);
      const animation = node.getComponent(Animation);
      animation?.play();
      const end = () => {
        pool.recoverEffect(node);
        onPlayed?.();
      };
      tween(node, delay(animation?.clips[0]?.duration ?? 0), call(end));
    });
  }

  /** Gives shields and the like the colour of this unit's camp. Other art stays as it is. */
  dye(art: Node): void {
    if (art.getComponent(CampColoured)) art.requireComponent(Sprite).color = this.campColour;
  }

  effectWorking(record: EffectRecord): void {
    const view = this.GetView();
    switch (record.battleffectType) {
      case BattlEffectType.COMMON_EFFECT:
        this.takeHit(record);
        return view?.showFightWords(record);
      case BattlEffectType.ENERGY_RECOVERY_EFFECT:
        this.attr.effectWorking(record.effectValueMap);
        return view?.showFightWords_Energy(record.spriteKeyMap);
      case BattlEffectType.ADD_BUFF_EFFECT:
        this.buffs.addBuff(record.buff);
        break;
      case BattlEffectType.REMOVE_BUFF_EFFECT:
        this.buffs.removeBuffs(record.removebuffUids);
        this.attr.effectWorking(record.spriteKeyMap);
        break;
      case BattlEffectType.BUFF_LEVEL_UP_EFFECT:
      case BattlEffectType.BUFF_OVERRIDE_EFFECT:
        this.buffs.removeBuffs([record.removebuffUid]);
        this.buffs.addBuff(record.buff);
        break;
      default:
        return;
    }
    view?.buffViewComponent.refreshBuffShow(this.buffs.getBuffInfoList());
  }

  /** The share of the unit that a hit takes. The mere blast of a shell carries no values: it follows the shell's. */
  lossBy(hit: EffectRecord): number {
    const change = 'targeterId' in hit && hit.effectValueMap?.[PropType.TROOPS];
    return change ? Math.abs(this.attr.shareOf(change)) : this.latestLoss;
  }

  private takeHit({ targetPropMap, isCrit = false }: HitRecord): void {
    const before = this.attr.getTroopsRatio();
    this.attr.effectWorking(targetPropMap);
    const left = this.attr.getTroopsRatio();
    this.latestLoss = before - left;
    if (this.latestLoss <= 0) return;
    if (left > 0) this.GetView()?.avatarComponent.recoil(this.latestLoss);
    else this.blowUp();
    this.battle.filming.feel(this, this.latestLoss, isCrit);
  }

  private blowUp(): void {
    for (const name of END_ART) this.playArt(name, { ...WHOLE_UNIT, zIndex: OVER_FIGURES });
    this.place(scorchedGround(), this.battle.layers.EffectLayerUnderArmy);
  }

  showBuffAddWord(buff: BuffRow): void {
    this.GetView()?.showFightWordsByBuff(buff);
  }
}
