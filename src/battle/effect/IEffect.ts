import type { EffectRecord } from '@/battle/messages';
import type { EffectLook } from '@/battle/rules/effectKinds';
import type { SceneBattleLogicSingle } from '@/battle/scene/SceneBattleLogicSingle';
import { WHOLE_UNIT, type Spot } from '@/battle/single/field';
import type { ArmyLogic } from '@/battle/unit/ArmyLogic';
import { Animation, call, delay, fadeIn, Node, tween, type Motion, type Point } from '@/engine';
import { BattleEffectResParentType } from '@/runtime/config/ClientEnum';
import { BattlEffectType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { log } from '@/runtime/log';
import { NodeDisableChecker } from '@/ui/tools/NodeDisableChecker';
import { unitOfEffect } from './unitOfEffect';

export type EffectKind = new (...parts: ConstructorParameters<typeof IEffect>) => IEffect;

/** Where one node of an effect plays, in the space of the effect layer. */
export interface Course {
  source: ArmyLogic;
  target: ArmyLogic;
  /** At the source, moved by the row's offset. */
  start: Point;
  aim: Point;
  /** From the unit's anchor to the figure that this node belongs to. */
  figure: Point;
  /** Below 1 where so many nodes play at once that art of full size would melt into one blot. */
  size: number;
}

/** An effect for a whole unit aims at its chest, not at the ground. */
const AIM_HEIGHT = 30;
const CROWD = { nodes: 5, size: 0.5 };

/** Plays one record: its art, then its values, then its sub-effects, each exactly once. A kind adds the motion. */
export abstract class IEffect {
  /** Whose figures get a node each, where the row asks for that. */
  protected readonly figuresOf?: 'source' | 'target';
  /** The values land when the effect is built instead of at its end. */
  protected readonly appliesAtBuild: boolean = false;
  private readonly node: Node;
  private isRecovered = false;
  private isApplied = false;
  private hasTriggered = false;

  constructor(
    private readonly battle: SceneBattleLogicSingle,
    protected readonly record: EffectRecord,
    protected readonly look: EffectLook,
    private readonly art: Node | null,
    private readonly playSubEffects: () => void,
  ) {
    // Without art a bare node keeps the time.
    this.node = art ?? new Node();
  }

  /** Puts a node where it begins, and returns its motion. */
  protected abstract onInit(node: Node, course: Course): Motion;

  play(): void {
    const { battle, record, look } = this;
    const hit = record.battleffectType === BattlEffectType.COMMON_EFFECT ? record : undefined;
    const target = battle.getPlayerMgr().getLogicBySpriteId(unitOfEffect(record));
    const source = hit ? battle.getPlayerMgr().getLogicBySpriteId(hit.srcSpriteId) : target;
    if (record.isDodge || !source || !target) return this.cutShort();

    const valuesAfter = look.delayCalculate / 1000;
    const subEffectsAfter = (hit?.animationTime ?? 0) / 1000;
    if (valuesAfter > 0) battle.layers.scheduleOnce(() => this.effectWorking(), valuesAfter);
    if (subEffectsAfter > 0) battle.layers.scheduleOnce(() => this.triggerSubEffectList(), subEffectsAfter);
    this.runNodes(source, target, hit ? source.facing : 1, () => {
      this.recoverEffect();
      if (valuesAfter <= 0) this.effectWorking();
      if (subEffectsAfter <= 0) this.triggerSubEffectList();
    });
    this.watchNode();
    if (this.appliesAtBuild && valuesAfter <= 0) this.effectWorking();
  }

  /** Seconds; 0 without art. */
  protected get clipDuration(): number {
    return this.node.getComponent(Animation)?.clips[0]?.duration ?? 0;
  }

  private runNodes(source: ArmyLogic, target: ArmyLogic, offsetFacing: number, onEnd: () => void): void {
    const { look, battle } = this;
    const layer = battle.layers.EffectLayer;
    const perFigure = look.resParentType === BattleEffectResParentType.Soldier && this.figuresOf;
    // Where no figure stands, the effect plays once on the unit: the blow that ends it is seen too.
    const [first = WHOLE_UNIT, ...others] = perFigure ? { source, target }[perFigure].getStandingSpots() : [];
    const [x = 0, y = 0] = look.effectOffset.map(Number);
    const start = source.pointIn(layer, { x: x * offsetFacing, y });
    const aim = target.pointIn(layer, { x: 0, y: perFigure ? 0 : AIM_HEIGHT });
    const course = { source, target, start, aim, size: others.length + 1 < CROWD.nodes ? 1 : CROWD.size };

    const run = (node: Node, figure: Spot, end: () => void) => {
      layer.addChild(node).getComponent(Animation)?.play();
      target.dye(node);
      const wait = (this.record.animationDelayTime ?? 0) / 1000;
      if (wait > 0) node.opacity = 0;
      tween(node, delay(wait), fadeIn(0), this.onInit(node, { ...course, figure }), call(end));
    };
    run(this.node, first, onEnd);

    const pool = battle.getEffectPoolMgr();
    for (const figure of others) {
      pool.getSkillEffect(look.effectRes, (node) => {
        if (!node) return;
        node.zIndex = figure.zIndex;
        run(node, figure, () => pool.recoverEffect(node));
      });
    }
  }

  private watchNode(): void {
    const checker = this.node.getComponent(NodeDisableChecker) ?? this.node.addComponent(NodeDisableChecker);
    checker.setDisableCallback(() => {
      if (this.isRecovered || !this.battle.layers.isValid) return;
      log.error(`The effect "${this.look.effectRes}" was switched off before its end`);
      this.cutShort();
    });
  }

  private cutShort(): void {
    this.recoverEffect();
    this.effectWorking();
    this.triggerSubEffectList();
  }

  private recoverEffect(): void {
    this.isRecovered = true;
    if (this.art) this.battle.getEffectPoolMgr().recoverEffect(this.art);
    else this.node.destroy();
  }

  private effectWorking(): void {
    if (this.isApplied) return;
    this.isApplied = true;
    const { record } = this;
    if (record.isDodge) record.isMissByClient = true;
    else if (record.isPsionicDef) record.isDefByClient = true;
    else if (record.isImmune) record.isImmuneByClient = true;
    EventMgr.emit(CustomEvents.EffectWorking, record);
  }

  /** The effect has finished when its sub-effects have. */
  private triggerSubEffectList(): void {
    if (this.hasTriggered) return;
    this.hasTriggered = true;
    this.playSubEffects();
  }
}
