/*
 * Turns two armies and a seed into a full battle record. Each fighter is wrapped in a `Unit`;
 * `Battle` plays the opening and then the rounds on these shared units, and the losses are read
 * from them afterwards. The reading must therefore wait until the last round is drawn. Losses are
 * worked out for each unit, summed for each camp, and the attacker's sum decides the stars.
 */
import type { ActorInfoMap, BattleRecord, CampInfo, TroopsResult } from '@/battle/messages';
import { ActorKey, BattleCamp, type BattleType, WinLevel } from '@/runtime/config/CommonEnum';
import { Dice } from '@/runtime/rules/Dice';
import { sumOf } from '@/runtime/rules/lists';
import type { Army, ArmyOwner } from './armies';
import { Battle, type OpeningBuff } from './Battle';
import { Field } from './Field';
import { Rulebook, type RuleTables } from './Rulebook';
import { Unit } from './Unit';

export const MAX_STARS = 5;

export interface BattleSetup {
  /** The attacker. */
  left: Army;
  right: Army;
  battleType: BattleType;
  /** Becomes the `battleUuid`. */
  seed: number;
  openingBuffs?: readonly OpeningBuff[];
}

/** What a battle cost one fighter. */
export interface Casualties extends TroopsResult {
  heroId: number;
}

export interface BattleOutcome extends Pick<BattleRecord, 'battleReport' | 'atkTroopsResult' | 'defTroopsResult'> {
  /**
   * One entry for each fighter, in the order of the army.
   */
  casualties: Record<BattleCamp, Casualties[]>;
}

export const actorInfoOf = ({ uid, name, level }: ArmyOwner): ActorInfoMap => ({
  [ActorKey.UID]: uid,
  [ActorKey.NAME]: name,
  [ActorKey.LEVEL]: level,
});

function campInfo({ owner }: Army, units: readonly Unit[], isAttacker: boolean): CampInfo {
  return {
    actorInfoMap: actorInfoOf(owner),
    isAttacker,
    spriteInfoList: units.map((unit) => unit.toSpriteInfo()),
  };
}

export function casualtiesOf({ fighter, troops }: Unit, deadRate: number): Casualties {
  // A unit that began below its maximum can be healed beyond its starting troops, from 500 to 750
  // for instance. That counts as no loss, not as a negative one.
  const lost = Math.max(fighter.troops - troops, 0);
  // Only the dead are rounded and the wounded are the remainder, so the two always add up to the
  // loss: 5 lost at a rate of 0.3 give 2 dead and 3 wounded.
  const deadSoldier = Math.round(lost * deadRate);
  return { heroId: fighter.hero.heroId, totalSoldier: fighter.troops, hurtSoldier: lost - deadSoldier, deadSoldier };
}

export function troopsResult(casualties: readonly Casualties[]): TroopsResult {
  return {
    totalSoldier: sumOf(casualties, (each) => each.totalSoldier),
    hurtSoldier: sumOf(casualties, (each) => each.hurtSoldier),
    deadSoldier: sumOf(casualties, (each) => each.deadSoldier),
  };
}

function stars({ totalSoldier, hurtSoldier, deadSoldier }: TroopsResult): number {
  // Half the troops left give 1 + floor(2.5) = 3 stars. An army without losses would reach 6,
  // hence the cap. The total must be above 0.
  return Math.min(1 + Math.floor((MAX_STARS * (totalSoldier - hurtSoldier - deadSoldier)) / totalSoldier), MAX_STARS);
}

/** Works a battle out. The same setup gives the same outcome, byte for byte, and the armies stay as they are. */
export function generateBattle(tables: RuleTables, setup: BattleSetup): BattleOutcome {
  const { left, right, battleType, seed, openingBuffs = [] } = setup;
  const attackers = left.fighters.map((fighter) => new Unit(fighter, BattleCamp.LEFT));
  const defenders = right.fighters.map((fighter) => new Unit(fighter, BattleCamp.RIGHT));
  const battle = new Battle(new Rulebook(tables), new Field([...attackers, ...defenders]), new Dice(seed));
  const beforeList = battle.open(openingBuffs);
  // Spreading plays the battle to its end. The result, the casualties and the camps below are read
  // only after this.
  const roundList = [...battle.rounds()];

  const casualties = {
    [BattleCamp.LEFT]: attackers.map((unit) => casualtiesOf(unit, left.deadRate)),
    [BattleCamp.RIGHT]: defenders.map((unit) => casualtiesOf(unit, right.deadRate)),
  };
  const atkTroopsResult = troopsResult(casualties[BattleCamp.LEFT]);
  return {
    battleReport: {
      battleType,
      battleUuid: seed,
      result: battle.result,
      campInfos: [campInfo(left, attackers, true), campInfo(right, defenders, false)],
      starCount: battle.result === WinLevel.LEFT_VICTORY ? stars(atkTroopsResult) : 0,
      beforeList,
      roundList,
    },
    atkTroopsResult,
    defTroopsResult: troopsResult(casualties[BattleCamp.RIGHT]),
    casualties,
  };
}
