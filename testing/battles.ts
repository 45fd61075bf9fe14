/*
 * Builds two armies from short descriptions, lets the server's generator fight them out, and
 * returns the outcome as a record that the client's battle code can take. A number stands for a
 * monster army from the tables, while a list is turned into heroes with full troops at the given
 * level.
 */
import type { BattleRecord } from '@/battle/messages';
import { heroProps } from '@/crew/rules/heroProps';
import { BattleType, PropType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { monsterArmy, playerArmy, type Army } from '@server/battle/armies';
import { generateBattle } from '@server/battle/generateBattle';
import { required } from '@server/battle/Rulebook';

/** A `monsterArmyCfg` id, or hero ids by cell with 0 for an empty one. */
export type ArmySpec = number | readonly number[];

export interface SampleSetup {
  left: ArmySpec;
  right: ArmySpec;
  /** Of the heroes; monsters have their own. */
  level?: number;
  battleType?: BattleType;
  seed?: number;
}

function armyOf(tables: AllTables, spec: ArmySpec, owner: Army['owner']): Army {
  if (typeof spec === 'number') return monsterArmy(tables, spec);
  const { level } = owner;
  const conversion = required(tables.constValueCfg.CommandConversionArmy, 'CommandConversionArmy').value;
  // Empty cells are dropped here, as there is no hero to look up for a 0.
  const heroes = spec.filter(Boolean).map((heroId) => {
    const hero = required(tables.heroCfg[heroId], `hero ${heroId}`);
    const soldier = required(tables.soldiersCfg[hero.soldierId], `soldier ${hero.soldierId}`);
    const mainProps = heroProps({ hero, soldier, level }, conversion);
    return [heroId, { heroId, level, mainProps, troops: mainProps[PropType.TROOPS_MAX] }];
  });
  // Cells count from 1 and keep their zeros: `[0, 12]` gives `{ 1: 0, 2: 12 }`, so hero 12 stays
  // in the second cell.
  const cells = Object.fromEntries(spec.map((heroId, index) => [index + 1, heroId]));
  return playerArmy(tables, owner, cells, Object.fromEntries(heroes));
}

/** A battle of two armies at full strength, without a server and without rewards. */
export function sampleBattle(tables: AllTables, setup: SampleSetup): BattleRecord {
  const { level = 20, battleType = BattleType.DONGEON, seed = 1 } = setup;
  const { battleReport, atkTroopsResult, defTroopsResult } = generateBattle(tables, {
    left: armyOf(tables, setup.left, { uid: 1, name: '长夜号', level }),
    right: armyOf(tables, setup.right, { uid: 2, name: '陪练舰队', level }),
    battleType,
    seed,
  });
  const dungeons = Object.values(tables.dungeonCfg);
  // Finds the dungeon whose monsters stand on the right. A list of heroes equals no id, so the
  // first dungeon of the table is used for it.
  const dungeon = dungeons.find(({ monsterArmyId }) => monsterArmyId === setup.right) ?? dungeons[0];
  const dungeonId = dungeon?.dungeonId;
  return { battleReport, atkTroopsResult, defTroopsResult, heroRewardInfos: [], rewards: [], dungeonId };
}
