import { QueueState } from '@/runtime/config/ClientEnum';
import { QueueType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { oneTo } from '@/runtime/rules/lists';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { BuildSlot } from './FacilityBuildQueueItem';

/** Every build slot: the busy ones, the idle ones, and those still for sale. */
export class FacilityBuildQueuePanel extends UIPanelBase {
  list!: DataList<BuildSlot>;

  protected override readonly refreshOn = [
    CustomEvents.RefreshFacilityData,
    CustomEvents.PushActorQueueInfo,
    // Gems and particles decide which keys can be pressed.
    CustomEvents.UpdateProperty,
  ];

  protected override refresh(): void {
    const { QueueModel } = ModelMgr;
    const forSale = QueueModel.getQueueData(QueueType.FACILITY_QUEUE)?.buyQueueCount ?? 0;
    this.list.fill([
      ...QueueModel.runningBuilds.map((FacilityData) => ({ State: QueueState.Busy, FacilityData })),
      ...oneTo(QueueModel.idleBuildSlots).map(() => ({ State: QueueState.Idle })),
      ...oneTo(forSale).map(() => ({ State: QueueState.Lock })),
    ]);
  }
}
