import type { SpriteInfo } from '@/battle/messages';
import type { BuffRow, BuffRule } from '@/battle/tables';
import { type BattleCamp, PropType } from '@/runtime/config/CommonEnum';
import { columnOfCell, rowOfCell } from '@/runtime/rules/cells';
import { sumOf } from '@/runtime/rules/lists';
import type { Fighter } from './armies';

/** However many buffs weaken a unit, this share of its attack and defence stays. */
const WEAKEST = 0.1;

export interface Buff {
  uid: number;
  row: BuffRow;
  turnsLeft: number;
  /** The loss that a shield can still take. */
  shield: number;
}

/** A fighter in the course of one battle. */
export class Unit {
  troops: number;
  energy: number;
  buffs: Buff[] = [];

  constructor(
    readonly fighter: Fighter,
    readonly camp: BattleCamp,
  ) {
    this.troops = fighter.troops;
    this.energy = Math.floor(this.prop(PropType.ENERGY_MAX) / 2);
  }

  get id(): number {
    return (this.camp + 1) * 100 + this.fighter.cell;
  }

  get row(): number {
    return rowOfCell(this.fighter.cell);
  }

  get column(): number {
    return columnOfCell(this.fighter.cell);
  }

  get isAlive(): boolean {
    return this.troops > 0;
  }

  get troopsMax(): number {
    return this.prop(PropType.TROOPS_MAX);
  }

  /** The troops that count for a blow: a battered unit still has half its strength. */
  get strength(): number {
    return (this.troops + this.troopsMax) / 2;
  }

  get isCharged(): boolean {
    return this.energy >= this.prop(PropType.ENERGY_MAX);
  }

  get canBeHealed(): boolean {
    return this.troops < this.troopsMax && !this.has('isolate');
  }

  get shield(): number {
    return sumOf(this.buffs, (buff) => buff.shield);
  }

  prop(type: PropType): number {
    return this.fighter.props[type] ?? 0;
  }

  buffOf(rule: BuffRule): Buff | undefined {
    return this.buffs.find((buff) => buff.row.rule === rule);
  }

  has(rule: BuffRule): boolean {
    return this.buffOf(rule) !== undefined;
  }

  /** A property as the buffs of one rule raise or lower it. */
  buffed(type: PropType, rule: BuffRule): number {
    const change = sumOf(this.buffs, ({ row }) => (row.rule === rule ? row.amount : 0));
    return this.prop(type) * Math.max(1 + change, WEAKEST);
  }

  /** Takes a loss, on the shields first. */
  suffer(loss: number): { absorbed: number; lost: number } {
    let rest = loss;
    for (const buff of this.buffs) {
      const taken = Math.min(buff.shield, rest);
      buff.shield -= taken;
      rest -= taken;
    }
    const lost = Math.min(rest, this.troops);
    this.troops -= lost;
    return { absorbed: loss - rest, lost };
  }

  /** Returns how many troops came back. */
  heal(amount: number): number {
    const healed = Math.min(amount, this.troopsMax - this.troops);
    this.troops += healed;
    return healed;
  }

  /** Returns by how much the energy really changed. */
  charge(amount: number): number {
    const before = this.energy;
    this.energy = Math.min(Math.max(before + amount, 0), this.prop(PropType.ENERGY_MAX));
    return this.energy - before;
  }

  /** The unit as it entered the battle. */
  toSpriteInfo(): SpriteInfo {
    const { spriteType, cell, hero, soldier, level, troops } = this.fighter;
    return {
      [PropType.SPRITE_ID]: this.id,
      [PropType.SPRITE_TYPE]: spriteType,
      [PropType.GRID_INDEX]: cell,
      [PropType.HERO_ID]: hero.heroId,
      [PropType.SOLDIER_ID]: soldier.soldierId,
      [PropType.HERO_LEVEL]: level,
      [PropType.TROOPS]: troops,
      [PropType.TROOPS_MAX]: this.troopsMax,
    };
  }
}
