import { unitOfEffect } from '@/battle/effect/unitOfEffect';
import type { ActionRecord, EffectRecord, SkillActionRecord } from '@/battle/messages';
import type { SceneBattleLogicSingle } from '@/battle/scene/SceneBattleLogicSingle';
import type { ArmyLogic } from '@/battle/unit/ArmyLogic';
import { TimeMgr } from '@/runtime/TimeMgr';

/** How far the view goes from all who stand to those whom it is about, and how dark it gets around them. */
interface Take {
  closeness: number;
  darkness: number;
  /** When and how fast the view follows the action, in seconds. */
  after: number;
  seconds: number;
}

/** Slowly enough for the last number to be read on the way. */
const next = { after: 0.1, seconds: 0.55 };
const sudden = { after: 0, seconds: 0.2 };
const TAKES = {
  rest: { closeness: 0, darkness: 0, after: 0.2, seconds: 1.2 },
  blow: { closeness: 0.22, darkness: 0.4, ...next },
  /** The banner hangs for a moment only. */
  banner: { closeness: 0.5, darkness: 0.75, after: 0, seconds: 0.35 },
  skill: { closeness: 0.5, darkness: 0.75, ...next },
  criticalHit: { closeness: 0.5, darkness: 0.75, ...sudden },
  lastBlow: { closeness: 1, darkness: 0.75, ...sudden },
};
/** For double speed: the view then starts and stops as gently as at normal speed. */
const calmed = (take: Take): Take => ({ ...take, closeness: take.closeness / 2, seconds: take.seconds * 1.4 });
/** The share of a unit from which a blow is felt. */
const HEAVY = 0.2;

/** The sprite ids of all whom the effects reach, and those that follow from them. */
const reachedBy = (effects: readonly EffectRecord[] = []): number[] =>
  effects.flatMap((effect) => [unitOfEffect(effect), ...reachedBy(effect.effectList)]);

const spotsOf = (units: readonly ArmyLogic[]) => units.map((unit) => unit.spot);

/** Shows a single battle as a film would: close to what happens, and the rest in the dark. Nothing waits for it. */
export class Filming {
  private current: Take = TAKES.rest;
  /** Whom the present action is about. */
  private subjects: readonly ArmyLogic[] = [];

  constructor(private readonly battle: SceneBattleLogicSingle) {}

  /** A skill begins with the two whom its banner is about, however many it reaches. */
  announce({ spriteId, targetSpriteId }: SkillActionRecord): void {
    this.take(TAKES.banner, this.unitsOf(spriteId, targetSpriteId));
  }

  follow({ spriteId, effectList }: ActionRecord, isSkill = false): void {
    this.take(isSkill ? TAKES.skill : TAKES.blow, this.unitsOf(spriteId, ...reachedBy(effectList)));
  }

  /** Between the rounds, and in the end the winners. */
  showAll(): void {
    this.take(TAKES.rest, []);
  }

  /** `loss` is the share of the unit that a blow has taken. */
  feel(unit: ArmyLogic, loss: number, isCrit: boolean): void {
    if (this.battle.scene.isBattleEndState()) return;
    const { camera, slowMotion } = this.battle.layers;
    if (!this.getStanding().some((other) => other.isRightCamp === unit.isRightCamp)) {
      this.take(TAKES.lastBlow, [unit]);
      return slowMotion.run();
    }
    if (isCrit) this.take(TAKES.criticalHit, this.subjects);
    const hasFallen = unit.attr.getTroopsRatio() === 0;
    if (hasFallen || loss >= HEAVY) camera.jolt(hasFallen ? 1 : loss);
  }

  /** The view finishes its way until then: halted halfway, it would jerk. */
  private take(take: Take, units: readonly ArmyLogic[]): void {
    this.current = take;
    this.subjects = units;
    this.battle.layers.scheduleOnce(this.begin, take.after);
  }

  /** After a skip the action under way goes on behind the result, unseen. */
  private readonly begin = () => {
    if (this.battle.scene.isBattleEndState()) return;
    // The last blow slows time itself.
    const isFast = TimeMgr.getTimeScale() === 2 && this.current !== TAKES.lastBlow;
    const { closeness, darkness, seconds } = isFast ? calmed(this.current) : this.current;
    const { camera, limelight } = this.battle.layers;
    const subjects = spotsOf(this.subjects);
    camera.show({ standing: spotsOf(this.getStanding()), subjects, closeness }, seconds);
    limelight.shineOn(subjects, darkness, seconds);
  };

  private unitsOf(...ids: number[]): ArmyLogic[] {
    return [...new Set(ids)].flatMap((id) => this.battle.getPlayerMgr().getLogicBySpriteId(id) ?? []);
  }

  private getStanding(): ArmyLogic[] {
    return this.battle.getPlayerMgr().getStanding();
  }
}
