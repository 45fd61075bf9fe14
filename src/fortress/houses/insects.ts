import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';

/** The rows that tell of an insect among the houses; nothing unless all of them exist. */
export function insectRows(aboriginesId: number) {
  const group = ResTableMgr.row(ResTableNames.fortressAboriginesGroupCfg, aboriginesId);
  const army = ResTableMgr.row(ResTableNames.monsterArmyCfg, group?.monsterArmyId);
  const legion = ResTableMgr.row(ResTableNames.npcLegionCfg, group?.npcLegionId);
  return group && army && legion && { group, army, legion, frame: `Fortress/${group.picture}` };
}
