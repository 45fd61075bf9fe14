/*
 * Tells the state bar at the barracks what to show: nothing, idle, or a countdown. The events in
 * refreshOn mark the start and both ends of a conscription, and look derives the answer afresh
 * from the models.
 */
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { isRunning } from '@/starship/rules/waits';
import { StateBar, type BarLook } from '@/ui/home/StateBar';

/** At the barracks: the conscription that runs. */
export class BarracksStateBar extends StateBar {
  protected override readonly refreshOn = [
    CustomEvents.StartConscription,
    CustomEvents.CompleteConscription,
    CustomEvents.CancelPayConscription,
  ];

  /**
   * The lock is checked first, so a locked barracks shows no bar rather than an idle one. A
   * countdown needs the end and also the full length, which is worked out from the amount of
   * troops.
   */
  protected look(): BarLook {
    const { UnlockModel, BarracksModel } = ModelMgr;
    if (!UnlockModel.checkFunctionUnlock(FunctionUnlockType.RECRUIT_SOLDIER)) return 'hidden';
    const { queueInfo, amount } = BarracksModel.TroopsInfo;
    return isRunning(queueInfo)
      ? { endTime: queueInfo.endTime, seconds: BarracksModel.secondsToConscript(amount) }
      : 'idle';
  }
}
