/*
 * Translates between the field's percentages and real battles. `setupOf` scales both armies to
 * what an Assault asks for and turns its wear into a death rate, and `tollOf` reduces the battle's
 * outcome to the shares that the field takes off.
 */
import { FULL } from '@/campaign/rules/field';
import { BattleCamp, BattleType, PropType, WinLevel } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { monsterArmy, type Army } from '@server/battle/armies';
import type { BattleOutcome, BattleSetup } from '@server/battle/generateBattle';
import type { Assault, Toll } from './Battlefield';

/**
 * Rounds up, so that a small remnant still fields someone: 1 percent of 50 is 1.
 */
const percentOf = (amount: number, percent: number) => Math.ceil((amount * percent) / FULL);

/**
 * Size changes troops and their maximum, `troop` only those present: 1000 at size 135 and half
 * strength become 675 of 1350. The fighters are copied, so the army passed in keeps its numbers.
 */
const resized = (army: Army, troop: number, size = FULL): Army => ({
  ...army,
  fighters: army.fighters.map((fighter) => ({
    ...fighter,
    troops: percentOf(percentOf(fighter.troops, size), troop),
    props: { ...fighter.props, [PropType.TROOPS_MAX]: percentOf(fighter.props[PropType.TROOPS_MAX] ?? 0, size) },
  })),
});

/** The battle for a block. Its dead are those whom the instance loses. */
export const setupOf = (tables: AllTables, own: Army, assault: Assault): Omit<BattleSetup, 'seed'> => ({
  battleType: BattleType.CAMPAIGN_INSTANCE,
  left: { ...resized(own, assault.ownTroop), deadRate: assault.wear / FULL },
  right: resized(monsterArmy(tables, assault.unit.monsterArmyId), assault.enemyTroop, assault.enemySize),
  openingBuffs: assault.buffIds.map((buffId) => ({ camp: BattleCamp.LEFT, buffId })),
});

export const tollOf = ({
  battleReport,
  atkTroopsResult,
  defTroopsResult,
}: Omit<BattleOutcome, 'casualties'>): Toll => ({
  won: battleReport.result === WinLevel.LEFT_VICTORY,
  own: atkTroopsResult.deadSoldier / atkTroopsResult.totalSoldier,
  enemy: defTroopsResult.deadSoldier / defTroopsResult.totalSoldier,
});
