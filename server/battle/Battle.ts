import type { ActionRecord, RoundInfo } from '@/battle/messages';
import { ENERGY_FULL_EFFECT } from '@/battle/rules/effectKinds';
import { ActionType, BattleCamp, PropType, type SoldierType, WinLevel } from '@/runtime/config/CommonEnum';
import { CELLS } from '@/runtime/rules/cells';
import type { Dice } from '@/runtime/rules/Dice';
import { type Arena, Cast } from './Cast';
import type { Field } from './Field';
import { Outcomes } from './Outcomes';
import type { Rulebook } from './Rulebook';
import type { Unit } from './Unit';

export const MAX_ROUNDS = 20;

/** A rule of the place: a buff that one camp, or one kind of its troops, starts with. */
export interface OpeningBuff {
  camp: BattleCamp;
  buffId: number;
  troops?: SoldierType;
  /** In a team battle: for this member alone. */
  uid?: number;
}

/** The course of a battle: the opening, then round after round until a camp has no troops left. */
export class Battle implements Arena {
  readonly outcomes: Outcomes;
  round = 0;

  constructor(
    readonly rules: Rulebook,
    readonly field: Field,
    readonly dice: Dice,
  ) {
    this.outcomes = new Outcomes(rules);
  }

  get result(): WinLevel {
    const stands = (camp: BattleCamp) => this.field.camp(camp).length > 0;
    if (stands(BattleCamp.LEFT) === stands(BattleCamp.RIGHT)) return WinLevel.DRAW;
    return stands(BattleCamp.LEFT) ? WinLevel.LEFT_VICTORY : WinLevel.LEFT_FAIL;
  }

  /** The rules of the place and all second skills, in one action: nobody can skip the opening, so it is brief. */
  open(openingBuffs: readonly OpeningBuff[]): ActionRecord[] {
    for (const { camp, buffId, troops } of openingBuffs) {
      const units = this.field.camp(camp).filter(({ fighter }) => !troops || fighter.soldier.type === troops);
      for (const unit of units) this.outcomes.addBuff(unit, buffId);
    }
    for (const unit of this.field.living) {
      const { skillId2 } = unit.fighter.hero;
      if (skillId2) new Cast(this, unit, this.rules.skill(skillId2)).applyExtras();
    }
    return this.close(ActionType.BUFF_CYCLE, this.field.living[0]);
  }

  /** Fights a round whenever the next is asked for. */
  *rounds(): Generator<RoundInfo> {
    while (this.round < MAX_ROUNDS && this.goesOn) {
      this.round++;
      const actionList = CELLS.flatMap((cell) => this.inDrawnOrder(cell).flatMap((unit) => this.turn(unit)));
      if (this.goesOn) actionList.push(...this.recoverEnergy());
      yield { actionList };
    }
  }

  private get goesOn(): boolean {
    return this.field.camp(BattleCamp.LEFT).length > 0 && this.field.camp(BattleCamp.RIGHT).length > 0;
  }

  private inDrawnOrder(cell: number): Unit[] {
    const units = this.field.living.filter((unit) => unit.fighter.cell === cell);
    return units.length > 1 && this.dice.next() < 0.5 ? units.toReversed() : units;
  }

  private turn(unit: Unit): ActionRecord[] {
    const enemy = this.field.facing(unit);
    if (!unit.isAlive || !enemy) return [];
    const cycle = this.cycleBuffs(unit);
    if (!unit.isAlive) return cycle;

    const { atkSkillId, skillId1 } = unit.fighter.hero;
    const use = (skillId: number) => new Cast(this, unit, this.rules.skill(skillId));
    if (unit.has('stun')) return [...cycle, use(atkSkillId).fail(enemy)];
    if (!skillId1 || !unit.isCharged) return [...cycle, use(atkSkillId).perform(enemy)];
    unit.energy = 0;
    const cast = use(skillId1).perform(enemy);
    const next = this.rules.skill(skillId1).extras.some(({ kind }) => kind === 'again') && this.field.facing(unit);
    return next ? [...cycle, cast, use(atkSkillId).perform(next)] : [...cycle, cast];
  }

  /** Ends the buffs whose time is up and lets the others do their harm. */
  private cycleBuffs(unit: Unit): ActionRecord[] {
    const ended = unit.buffs.filter((buff) => buff.turnsLeft === 0);
    this.outcomes.removeBuffs(unit, ended);
    const immunity = unit.buffOf('immune');
    const hindrance = unit.buffOf('stun') ?? unit.buffOf('isolate');
    if (immunity && unit.has('harm')) this.outcomes.word(immunity.row.cycleEffectId, unit);
    const harmful = immunity ? [] : unit.buffs.filter(({ row }) => row.rule === 'harm');
    for (const { row } of harmful) {
      const loss = Math.ceil(row.amount * unit.troopsMax);
      if (unit.isAlive) this.outcomes.hurt(row.cycleEffectId, unit, unit, { loss, flags: {} });
    }
    if (hindrance && unit.isAlive) this.outcomes.word(hindrance.row.cycleEffectId, unit);
    for (const buff of unit.buffs) buff.turnsLeft--;
    const buffUuid = (harmful[0] ?? ended[0] ?? hindrance ?? immunity)?.uid;
    return this.close(ActionType.BUFF_CYCLE, unit).map((action) => ({ ...action, buffUuid }));
  }

  private recoverEnergy(): ActionRecord[] {
    for (const unit of this.field.living) {
      const gain = unit.charge(unit.prop(PropType.ENERGY_RECOVERY));
      if (unit.isCharged) this.outcomes.showEnergy(ENERGY_FULL_EFFECT, unit, gain);
    }
    return this.close(ActionType.ENERGY_RECOVERY, this.field.living[0]);
  }

  /** The outcomes so far as one action, or as none where nothing has happened. */
  private close<Type extends ActionType>(actionType: Type, unit: Unit | undefined) {
    const effectList = this.outcomes.take();
    return unit && effectList.length > 0 ? [{ actionType, spriteId: unit.id, effectList }] : [];
  }
}
