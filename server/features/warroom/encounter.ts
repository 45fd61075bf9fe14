import { BattleType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import type { DungeonRecords } from '@/warroom/messages';
import { Road } from '@/warroom/rules/Road';
import type { DungeonRow } from '@/warroom/tables';
import { monsterArmy } from '@server/battle/armies';
import type { OpeningBuff } from '@server/battle/Battle';

/** The road's conditions are all events of the storyline, which this server does not run. */
export const roadOf = ({ dungeonCfg, chapterCfg }: AllTables, records: DungeonRecords): Road =>
  new Road(dungeonCfg, chapterCfg, () => false).follow(records);

/** What awaits whoever enters the dungeon alone. */
export function encounterAt(tables: AllTables, dungeon: DungeonRow) {
  const openingBuffs: OpeningBuff[] = JSON.parse(dungeon.buff);
  return { battleType: BattleType.DONGEON, enemy: monsterArmy(tables, dungeon.monsterArmyId), openingBuffs };
}
