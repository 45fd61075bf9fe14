import type { BattleRecord } from '@/battle/messages';
import type { TeamBattleRecord } from '@/battle/team/messages';
import { BattleType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { monsterArmy, plainArmy, type Army, type ArmyOwner } from '@server/battle/armies';
import { exhibitionRecord } from '@server/battle/exhibitionRecord';
import { generateBattle } from '@server/battle/generateBattle';
import { generateTeamBattle } from '@server/battle/generateTeamBattle';

/** A `monsterArmyCfg` id, or hero ids by cell with 0 for an empty one. */
export type ArmySpec = number | readonly number[];

interface SampleSetup {
  left: ArmySpec;
  right: ArmySpec;
  /** Of the heroes; monsters have their own. */
  level?: number;
  battleType?: BattleType;
  seed?: number;
}

const armyOf = (tables: AllTables, spec: ArmySpec, owner: ArmyOwner): Army =>
  typeof spec === 'number' ? monsterArmy(tables, spec) : plainArmy(tables, owner, spec);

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
  const dungeon = dungeons.find(({ monsterArmyId }) => monsterArmyId === setup.right) ?? dungeons[0];
  const dungeonId = dungeon?.dungeonId;
  return { battleReport, atkTroopsResult, defTroopsResult, heroRewardInfos: [], rewards: [], dungeonId };
}

export interface SampleTeamSetup extends Omit<SampleSetup, 'left' | 'right'> {
  left: readonly ArmySpec[];
  right: readonly ArmySpec[];
  /** Of the left camp's first member. The others count on from it, and those of the right camp from a hundred above. */
  firstUid?: number;
}

/** A battle of two teams at full strength, without a server and without rewards. */
export function sampleTeamBattle(tables: AllTables, setup: SampleTeamSetup): TeamBattleRecord {
  const { level = 20, battleType = BattleType.DUNGEON_TEAM, seed = 1, firstUid = 1 } = setup;
  const team = (name: string, specs: readonly ArmySpec[], uid: number) => ({
    name,
    armies: specs.map((spec, index) => armyOf(tables, spec, { uid: uid + index, name: `${name}${index + 1}`, level })),
  });
  const [left, right] = [team('长夜队', setup.left, firstUid), team('陪练队', setup.right, firstUid + 100)];
  const legion = ({ name, armies }: typeof left) => ({ legionName: name, badge: 0, battleMemberNum: armies.length });
  return {
    ...exhibitionRecord(generateTeamBattle(tables, { left, right, battleType, seed })),
    ...(battleType === BattleType.LEGION && { battleLegions: [legion(left), legion(right)] }),
  };
}
