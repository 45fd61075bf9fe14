/*
 * Finds the table rows for skills, effects, buffs and troop restraint. Skills, effects and first
 * buff levels go through `required`, with a label that names the row.
 */
import type { BuffRow, EffectRow, SkillRow } from '@/battle/tables';
import type { SoldierType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { required } from '@/runtime/rules/records';

export type RuleTables = Pick<AllTables, 'skillCfg' | 'effectCfg' | 'buffCfg' | 'armsRestrainCfg'>;

/** The rows that a battle is fought by. */
export class Rulebook {
  constructor(private readonly tables: RuleTables) {}

  skill(skillId: number): SkillRow {
    return required(this.tables.skillCfg[skillId], `skill ${skillId}`);
  }

  effect(effectId: number): EffectRow {
    return required(this.tables.effectCfg[effectId], `effect ${effectId}`);
  }

  buff(buffId: number): BuffRow {
    return required(this.buffAt(buffId, 1), `buff ${buffId}`);
  }

  /**
   * Undefined is an ordinary answer here: `Outcomes.addBuff` asks for the next level and reads it
   * as the top being reached.
   */
  buffAt(buffId: number, level: number): BuffRow | undefined {
    return this.tables.buffCfg.find((row) => row.buffId === buffId && row.level === level);
  }

  /**
   * The order of the two types matters; a pair without a row counts as 1.
   */
  restraint(striker: SoldierType, target: SoldierType): number {
    return this.tables.armsRestrainCfg.find((row) => row.type1 === striker && row.type2 === target)?.armsRestrain ?? 1;
  }
}
