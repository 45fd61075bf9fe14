/*
 * Answers whether a condition holds, given either as a kind with its parameters or as the id of a
 * row in `unlockCfg`. The id form looks up the row and hands its kind and parameters to the kind
 * form, which picks a test from one table and runs it. The tests read the models at the moment of
 * the call and nothing is kept here, so callers must ask again after a change.
 */
import { UnlockConditionType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { log } from '@/runtime/log';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';

type Condition = (first: number, second: number, extra?: number) => boolean;

const always = () => true;

/**
 * Without a map item, or with one the world model has no data for, the chain gives undefined,
 * which equals no camp number.
 */
const belongsTo = (mapItemId: number | undefined, camp: number) =>
  mapItemId !== undefined && ModelMgr.WorldModel.getMapItemDataByID(mapItemId)?.ServerData.mapCampType === camp;

/**
 * An undefined level fails even when the least level asked for is 0.
 */
const reaches = (level: number | undefined, least: number) => level !== undefined && level >= least;

const CONDITIONS: Partial<Record<number, Condition>> = {
  [UnlockConditionType.NONE]: always,
  [UnlockConditionType.DUNGEON_PASS]: (dungeonId) => ModelMgr.WarRoomModel.isCompleteDungeon(dungeonId),
  [UnlockConditionType.ZERG_ARMY_KILL]: always,
  [UnlockConditionType.RESOURCE_COLLECT]: always,
  [UnlockConditionType.FACILITY_LEVEL]: (id, level) =>
    reaches(ModelMgr.ConsoleModel.getFacilityDataByID(id)?.ServerData.level, level),
  [UnlockConditionType.MILITARY_RANK]: (rankId) => ModelMgr.MilitaryRankModel.getMilitaryRankLevel() >= rankId,
  [UnlockConditionType.HERO_GOT]: always,
  [UnlockConditionType.STRATEGY_CLOSED]: (id) =>
    ModelMgr.StrategyModel.getAllUnlockEvents().some(({ eventId }) => eventId === id),
  [UnlockConditionType.PROMPT_RECRUIT_OVER]: (prompt) =>
    ModelMgr.RecruitModel.RecruitInfo.promptClosed.includes(prompt),
  // The camp is the first parameter here and the caller's `extra` names the map item; the next
  // entry takes the map item first and the camp second.
  [UnlockConditionType.LIGATURE_BELONG]: (camp, _, mapItemId) => belongsTo(mapItemId, camp),
  [UnlockConditionType.FORTRESS_BELONG]: belongsTo,
  [UnlockConditionType.LEGION_LEVEL]: always,
  [UnlockConditionType.LEGION_OCCUPY_FORTRESS]: always,
};

/** `extra` is the map item that a condition on a line of the world map asks about. */
export function checkUnlock(kind: number, parameters: readonly (number | string)[], extra?: number): boolean {
  // Parameters may be strings, so "3" is compared as 3. A kind that is not in the table counts as
  // locked.
  return CONDITIONS[kind]?.(Number(parameters[0]), Number(parameters[1]), extra) ?? false;
}

export function checkUnlockByUnlockID(unlockId: number, extra?: number): boolean {
  const row = ResTableMgr.row(ResTableNames.unlockCfg, unlockId);
  if (!row) log.error(`There is no unlock condition ${unlockId}`);
  // An id without a row is logged above and then counts as locked.
  return row !== undefined && checkUnlock(row.unlockCondition, row.parameter, extra);
}
