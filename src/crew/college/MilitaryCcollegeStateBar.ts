import { isTraining } from '@/crew/rules/training';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { StateBar, type BarLook } from '@/ui/home/StateBar';

/** On the training room: the training that ends first. */
export class MilitaryCcollegeStateBar extends StateBar {
  protected override readonly refreshOn = [CustomEvents.MCEventPushHeroTrainInfo];

  protected look(): BarLook {
    if (!ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.HERO_TRAIN)) return 'hidden';
    const [first] = Object.values(ModelMgr.MilitaryCcollegeModel.HeroTrainInfos)
      .filter(isTraining)
      .map(({ queueInfo }) => queueInfo)
      .sort((a, b) => a.endTime - b.endTime);
    return first ? { endTime: first.endTime, seconds: (first.endTime - first.startTime) / 1000 } : 'idle';
  }
}
