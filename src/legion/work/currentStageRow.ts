import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { LegionTaskRow } from './tables';

export const currentStageRow = (): LegionTaskRow | undefined =>
  ResTableMgr.row(ResTableNames.legionTaskCfg, ModelMgr.LegionModel.getLegionTaskInfo()?.currentStage);
