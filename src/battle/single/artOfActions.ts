import type { ActionRecord, EffectRecord } from '@/battle/messages';
import { END_ART } from '@/battle/unit/ArmyLogic';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { BANNER_PREFAB } from './SkillAction';

function artOfEffect(record: EffectRecord): (string | undefined)[] {
  const buff = 'buff' in record ? ResTableMgr.GetBuffCfgByBuffIdAndLv(record.buff.buffId, record.buff.buffLevel) : null;
  const row = ResTableMgr.row(ResTableNames.effectCfg, record.effectId);
  return [row?.effectRes, buff?.artEffect, ...(record.effectList ?? []).flatMap(artOfEffect)];
}

function artOfAction(action: ActionRecord): (string | undefined)[] {
  const skill = 'skillId' in action ? ResTableMgr.row(ResTableNames.skillCfg, action.skillId) : undefined;
  return [skill?.effectStart, skill?.effectFaild, ...(action.effectList ?? []).flatMap(artOfEffect)];
}

/** The names of the effect prefabs that the actions will ask for, in the order of their first use. */
export const artOfActions = (actions: readonly ActionRecord[]): Set<string> =>
  new Set([BANNER_PREFAB, ...END_ART, ...actions.flatMap(artOfAction).flatMap((name) => name || [])]);
