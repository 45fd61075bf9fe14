/*
 * Tells the state bar at the research room what to show. look asks the models in a fixed order,
 * and the first state that applies wins: locked, running, all done, idle.
 */
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { researchSpanOf } from '@/starship/research/TechnologyData';
import { StateBar, type BarLook } from '@/ui/home/StateBar';

/** At the research room: the research that runs. */
export class TechnologyStateBar extends StateBar {
  protected override readonly refreshOn = [CustomEvents.StartLevelupTechnology, CustomEvents.RefreshTechnologyData];

  protected look(): BarLook {
    if (!ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.TECHNOLOGY)) return 'hidden';
    // An empty list leaves running undefined. Of several entries the first is shown.
    const [running] = ModelMgr.QueueModel.getBuildingTechnologyData();
    if (running) return researchSpanOf(running);
    return ModelMgr.TechnologyModel.isAllMaxLevel() ? 'allDone' : 'idle';
  }
}
