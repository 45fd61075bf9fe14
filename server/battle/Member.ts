import type { BattleMember, MemberKillInfo, UnitTroops } from '@/battle/team/messages';
import { PropType, type BattleCamp } from '@/runtime/config/CommonEnum';
import type { Army } from './armies';
import { actorInfoOf, casualtiesOf, troopsResult, type Casualties } from './generateBattle';
import { Unit } from './Unit';

/** An army in the course of a team battle. It takes nothing but its troops from one duel into the next. */
export class Member {
  /** All in a row: whoever does not win is out. */
  wins = 0;
  /** The enemy's troops that it has put out of action. */
  kills = 0;
  lastDuelUuid?: number;
  private readonly units: Unit[];

  constructor(
    readonly army: Army,
    readonly camp: BattleCamp,
    /** Unique in the battle, like `number`, from which its sprite ids follow. */
    readonly uid: number,
    private readonly number: number,
  ) {
    this.units = army.fighters.map((fighter) => new Unit(fighter, camp));
  }

  get casualties(): Casualties[] {
    return this.units.map((unit) => casualtiesOf(unit, this.army.deadRate));
  }

  /** New units for a duel, with the troops that are left. */
  muster(): Unit[] {
    return this.units.map(({ fighter, troops }) => new Unit({ ...fighter, troops }, this.camp));
  }

  /** Takes over the troops of the mustered units. Returns the loss of those that have shrunk. */
  follow(mustered: readonly Unit[]): number {
    let loss = 0;
    this.units.forEach((unit, index) => {
      const troops = mustered[index]?.troops ?? 0;
      loss += Math.max(unit.troops - troops, 0);
      unit.troops = troops;
    });
    return loss;
  }

  toUnitTroops(): UnitTroops[] {
    return this.units.map((unit) => ({ [PropType.SPRITE_ID]: this.spriteIdOf(unit), [PropType.TROOPS]: unit.troops }));
  }

  /** As it entered the battle. */
  toBattleMember(): BattleMember {
    return {
      actorInfoMap: actorInfoOf({ ...this.army.owner, uid: this.uid }),
      spriteInfoList: this.units.map((unit) => ({
        ...unit.toSpriteInfo(),
        [PropType.SPRITE_ID]: this.spriteIdOf(unit),
      })),
    };
  }

  toKillInfo(): MemberKillInfo {
    const troops = troopsResult(this.casualties);
    return {
      ...troops,
      actualDeadSoldier: troops.deadSoldier,
      deadRate: this.army.deadRate,
      troopMap: Object.fromEntries(this.units.map((unit) => [unit.fighter.cell, unit.troops])),
      winCount: this.wins,
    };
  }

  private spriteIdOf(unit: Unit): number {
    return this.number * 100 + unit.fighter.cell;
  }
}
