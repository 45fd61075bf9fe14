import type { Reach } from '@/battle/tables';
import type { BattleCamp } from '@/runtime/config/CommonEnum';
import type { Unit } from './Unit';

const REACHES: Record<Reach, (unit: Unit, centre: Unit) => boolean> = {
  single: (unit, centre) => unit === centre,
  row: (unit, centre) => unit.row === centre.row,
  column: (unit, centre) => unit.column === centre.column,
  camp: () => true,
};

/** Who stands where. Every answer names living units only, in the order of their cells. */
export class Field {
  private readonly units: readonly Unit[];

  constructor(units: readonly Unit[]) {
    this.units = units.toSorted((a, b) => a.fighter.cell - b.fighter.cell);
  }

  get living(): Unit[] {
    return this.units.filter((unit) => unit.isAlive);
  }

  camp(camp: BattleCamp): Unit[] {
    return this.living.filter((unit) => unit.camp === camp);
  }

  enemiesOf({ camp }: Unit): Unit[] {
    return this.living.filter((unit) => unit.camp !== camp);
  }

  /** The units of the centre's own camp within reach of it. */
  around(centre: Unit, reach: Reach): Unit[] {
    return this.camp(centre.camp).filter((unit) => REACHES[reach](unit, centre));
  }

  /** The foremost enemy in the striker's row, else in the nearest row. */
  facing(striker: Unit): Unit | undefined {
    const distance = (unit: Unit) => Math.abs(unit.row - striker.row);
    return this.enemiesOf(striker).toSorted((a, b) => distance(a) - distance(b))[0];
  }

  /** Of the allies who can be healed, the one with the smallest share of troops. */
  neediest(healer: Unit): Unit | undefined {
    const share = (unit: Unit) => unit.troops / unit.troopsMax;
    return this.camp(healer.camp)
      .filter((unit) => unit.canBeHealed)
      .toSorted((a, b) => share(a) - share(b))[0];
  }
}
