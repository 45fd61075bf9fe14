import type { SkillActionRecord } from '@/battle/messages';
import type { Audience, SkillExtra, SkillRow } from '@/battle/tables';
import { BuffShowAttrType } from '@/runtime/config/ClientEnum';
import { ActionType, HurtType } from '@/runtime/config/CommonEnum';
import type { Dice } from '@/runtime/rules/Dice';
import { rollBlow, rollHealing } from './blows';
import type { Field } from './Field';
import type { Outcomes } from './Outcomes';
import type { Rulebook } from './Rulebook';
import type { Unit } from './Unit';

/** What a skill needs of the battle it is used in. */
export interface Arena {
  readonly rules: Rulebook;
  readonly field: Field;
  readonly dice: Dice;
  readonly outcomes: Outcomes;
  readonly round: number;
}

/** One use of a skill. */
export class Cast {
  private readonly struck = new Set<Unit>();
  private healed: Unit[] = [];

  constructor(
    private readonly arena: Arena,
    private readonly caster: Unit,
    private readonly skill: SkillRow,
  ) {}

  /** Strikes `enemy`, unless the caster is a healer with somebody to heal. */
  perform(enemy: Unit): SkillActionRecord {
    const { field, outcomes } = this.arena;
    const patient = this.caster.fighter.hero.atkType === HurtType.ASSIST ? field.neediest(this.caster) : undefined;
    if (patient) this.heal(patient);
    else this.strike(enemy);
    this.applyExtras();

    const effectList = outcomes.take();
    const preludeId = patient ? 0 : this.skill.preludeEffectId;
    const prelude = preludeId ? outcomes.visual(preludeId, this.caster, enemy) : undefined;
    return this.action(patient ?? enemy, true, prelude ? [{ ...prelude, effectList }] : effectList);
  }

  fail(enemy: Unit): SkillActionRecord {
    return this.action(enemy, false, []);
  }

  applyExtras(): void {
    for (const extra of this.skill.extras) {
      for (const unit of this.audience(extra.to)) this.applyExtra(extra, unit);
    }
  }

  private strike(enemy: Unit): void {
    const { caster, skill } = this;
    const { rules, field, dice, outcomes, round } = this.arena;
    const targets = field.around(enemy, skill.reach);
    const share = skill.power / targets.length / skill.blows;
    for (const target of targets) {
      const factor = share * rules.restraint(caster.fighter.soldier.type, target.fighter.soldier.type);
      for (let count = 0; count < skill.blows && target.isAlive; count++) {
        const blow = rollBlow(caster, target, round, factor, dice);
        outcomes.hurt(skill.hitEffectId, caster, target, blow);
        if (blow.loss > 0) this.struck.add(target);
      }
    }
  }

  private heal(patient: Unit): void {
    const { caster, skill } = this;
    const { field, dice, outcomes } = this.arena;
    this.healed = field.around(patient, skill.reach).filter((unit) => unit.canBeHealed);
    const amount = rollHealing(caster, skill.power / this.healed.length, dice);
    for (const unit of this.healed) outcomes.heal(skill.healEffectId, caster, unit, amount);
  }

  private audience(audience: Audience): Unit[] {
    const { field } = this.arena;
    switch (audience) {
      case 'struck':
        return [...this.struck].filter((unit) => unit.isAlive);
      case 'healed':
        return this.healed;
      case 'self':
        return [this.caster];
      case 'allies':
        return field.camp(this.caster.camp);
      case 'enemies':
        return field.enemiesOf(this.caster);
      default:
        return field.around(this.caster, audience);
    }
  }

  private applyExtra(extra: SkillExtra, unit: Unit): void {
    const { outcomes } = this.arena;
    const buffsOf = (sign: BuffShowAttrType) =>
      // What lasts the whole battle is a trait of the troops or a rule of the place, and stays.
      unit.buffs.filter(({ row }) => row.buffShowAttrType === sign && row.cycleCount > 0);
    switch (extra.kind) {
      case 'buff':
        return outcomes.addBuff(unit, extra.buffId);
      case 'energy':
        return outcomes.showEnergy(extra.effectId, unit, unit.charge(extra.amount));
      case 'dispel':
        return outcomes.removeBuffs(unit, buffsOf(BuffShowAttrType.Positive), extra.effectId);
      case 'cleanse':
        return outcomes.removeBuffs(unit, buffsOf(BuffShowAttrType.Negative), extra.effectId);
      case 'order':
        return outcomes.order(extra.effectId, unit);
      case 'again':
      case 'word':
        return outcomes.word(extra.effectId, unit);
    }
  }

  private action(target: Unit, success: boolean, effectList: SkillActionRecord['effectList']): SkillActionRecord {
    return {
      actionType: ActionType.SKILL_EFFECT,
      spriteId: this.caster.id,
      skillId: this.skill.skillId,
      targetSpriteId: target.id,
      success,
      effectList,
    };
  }
}
