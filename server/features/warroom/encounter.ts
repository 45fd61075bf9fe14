import { BattleType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import type { DungeonRecords } from '@/warroom/messages';
import { Road } from '@/warroom/rules/Road';
import type { DungeonRow } from '@/warroom/tables';
import { monsterArmy } from '@server/battle/armies';
import type { OpeningBuff } from '@server/battle/Battle';
import type { Step } from '@server/core';
import { hasOpened } from '@server/features/strategy/storyline';

/** The way of a person or a bot. All its conditions are events of the storyline. */
export function roadOf(step: Step, records: DungeonRecords): Road {
  const { dungeonCfg, chapterCfg, unlockCfg } = step.tables;
  const isMet = (unlockId: number) => hasOpened(step, Number(unlockCfg[unlockId]?.parameter[0]));
  return new Road(dungeonCfg, chapterCfg, isMet).follow(records);
}

/** What awaits whoever enters the dungeon alone. */
export function encounterAt(tables: AllTables, dungeon: DungeonRow) {
  const openingBuffs: OpeningBuff[] = JSON.parse(dungeon.buff);
  return { battleType: BattleType.DONGEON, enemy: monsterArmy(tables, dungeon.monsterArmyId), openingBuffs };
}
