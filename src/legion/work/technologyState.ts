import type { LegionTechnologyData } from '@/legion/model/LegionState';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';

/** `locked` has no level yet; `limited` has some, and waits for the legion's to rise. */
export type TechnologyState = 'locked' | 'limited' | 'full' | 'upgradable' | 'tooDear';

export function stateOf({ ServerData, LegionTechCfg, LegionTechUpCfg }: LegionTechnologyData): TechnologyState {
  const { level = 0, fund = 0 } = ModelMgr.LegionModel.MyLegionData ?? {};
  if (level < LegionTechUpCfg.nextLevelNeedLegionLevel) return ServerData.level === 0 ? 'locked' : 'limited';
  if (ServerData.level >= LegionTechCfg.maxLv) return 'full';
  return fund >= LegionTechUpCfg.nextLevelNeedLegionFund ? 'upgradable' : 'tooDear';
}

export const frameOf = ({ LegionTechCfg }: LegionTechnologyData): string =>
  `Technology/${ResTableMgr.GetResourceNameByID(LegionTechCfg.icon)}`;
