/*
 * Sums up the build queue on the bridge's bar and opens the list of slots on a tap. look chooses
 * between countdown, idle and all done for the inherited bar, while refresh adds the slot count
 * and the lamps on top. Both read QueueModel, so they agree within one refresh.
 */
import type { Label, Node } from '@/engine';
import { QueueType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { buildSpanOf } from '@/starship/FacilityData';
import { StateBar, type BarLook } from '@/ui/home/StateBar';
import { UIManager } from '@/ui/UIManager';

/** On the bridge: the build that ends first, or a lamp for each idle slot. */
export class ConsoleStateBar extends StateBar {
  LabBtnText!: Label;
  ImgQueueArr: Node[] = [];

  protected override readonly refreshOn = [
    CustomEvents.StartLevelupFacility,
    CustomEvents.RefreshFacilityData,
    CustomEvents.PushActorQueueInfo,
  ];

  onBtnEventFacilityBuildQueuePanel(): void {
    UIManager.showHoverPanel(UIPanelType.FacilityBuildQueuePanel);
  }

  /**
   * A running build wins over the other states; allDone appears when nothing runs and no level is
   * left to build.
   */
  protected look(): BarLook {
    const { nextBuild } = ModelMgr.QueueModel;
    if (nextBuild) return buildSpanOf(nextBuild);
    return ModelMgr.ConsoleModel.isAllMaxLevel() ? 'allDone' : 'idle';
  }

  protected override refresh(): void {
    super.refresh();
    const { QueueModel } = ModelMgr;
    // Without queue data no slot is held, and the lamps stay dark. With two held and one build
    // running the label reads 1/2 and lamps 0 and 1 are on.
    const held = QueueModel.getQueueData(QueueType.FACILITY_QUEUE)?.freeQueueCount ?? 0;
    this.LabBtnText.text = `${QueueModel.runningBuilds.length}/${held}`;
    this.ImgQueueArr.forEach((lamp, index) => (lamp.active = index < held));
  }
}
