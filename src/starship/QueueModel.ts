/*
 * Keeps the slot records of the queues and sends the requests to buy a slot, cancel a queue or
 * finish it at once. What is running is not stored here: it is worked out on each read from the
 * facility and technology records of their own models. Replies and pushes become events, some with
 * a tip on the way, and only login data and `PushActorQueueInfo` change the slots.
 */
import type { PlayerData } from '@/player/messages';
import { QueueCompleteWay, QueueSrcType, QueueType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { storeRecord } from '@/runtime/rules/records';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent, onRoute, passOn } from '@/runtime/wiring';
import type { FacilityData } from './FacilityData';
import type { Completion, CompletionRequest, QueueInfo, QueueSlots, SlotPurchase } from './messages';
import type { TechnologyData } from './research/TechnologyData';
import { gemsToSkip, isRunning, nextSlotPrice } from './rules/waits';
import { StarshipText } from './StarshipText';

declare module '@/runtime/Models' {
  interface Models {
    QueueModel: QueueModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    PushActorQueueInfo: QueueSlots;
    /**
     * `BarracksModel` listens to this as well and compares the id with its own queue, so the event
     * must carry the id of the cancelled one.
     */
    CancelQueue: Pick<QueueInfo, 'queueId'>;
    ImmediateCompletionQueue: Completion;
    PushQueuePurchaseInfo: SlotPurchase;
  }
}

/** The slots of all four kinds of queue, and what can be done to a running one. Its owner's push tells of its end. */
export class QueueModel implements IModel {
  /**
   * The purchase routes merely announce; a bought slot counts once `PushActorQueueInfo` has stored
   * it.
   */
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ queues = {} }) => void (this.TotalQueueData = queues)),
    onRoute(RoutoType.PushActorQueueInfo, (slots) => this.store(slots), CustomEvents.PushActorQueueInfo),
    onRoute(RoutoType.BuyQueue, () => undefined, CustomEvents.BuyQueue),
    onRoute(RoutoType.PushQueuePurchaseInfo, announcePurchase, CustomEvents.PushQueuePurchaseInfo),
    onRoute(RoutoType.Cancel, passOn, CustomEvents.CancelQueue),
    onRoute(RoutoType.ImmediateCompletion, announceCompletion, CustomEvents.ImmediateCompletionQueue),
  ];

  /**
   * A kind of queue that the server has not sent is absent, so reads through `getQueueData` can
   * give undefined.
   */
  TotalQueueData: NonNullable<PlayerData['queues']> = {};

  /** The builds on the slot that everybody has, then those on bought slots. */
  get runningBuilds(): FacilityData[] {
    const { Free, Pay } = this.getBuildingFacilityData();
    return [...Free, ...Pay];
  }

  /** The first to end. */
  get nextBuild(): FacilityData | undefined {
    // Sorting in place is harmless, since `runningBuilds` makes a new array on each read. Ends at
    // 500 and 300 give the build that ends at 300; no builds give undefined.
    return this.runningBuilds.sort((a, b) => a.ServerData.queueInfo.endTime - b.ServerData.queueInfo.endTime)[0];
  }

  get idleBuildSlots(): number {
    const held = this.getQueueData(QueueType.FACILITY_QUEUE)?.freeQueueCount ?? 0;
    // Two slots with one build leave 1. The floor at 0 matters when a build runs while its slot
    // record is absent: 0 - 1 would be negative.
    return Math.max(0, held - this.runningBuilds.length);
  }

  getBuildingFacilityData(): { Free: FacilityData[]; Pay: FacilityData[] } {
    // Picks the facilities whose queue is running on a slot of the given source; idle ones are
    // passed over whatever their source says.
    const on = (source: QueueSrcType) =>
      Object.values(ModelMgr.ConsoleModel.TotalFacilityData).filter(
        ({ ServerData: { queueInfo } }) => isRunning(queueInfo) && queueInfo.queueSrcType === source,
      );
    // The names cross over: `INIT` is the slot that everybody has, while `FREE` marks the bought
    // ones and therefore goes to `Pay`.
    return { Free: on(QueueSrcType.INIT), Pay: on(QueueSrcType.FREE) };
  }

  getBuildingTechnologyData(): TechnologyData[] {
    const technologies = Object.values(ModelMgr.TechnologyModel.TotalTechnologyData);
    return technologies.filter(({ ServerData }) => isRunning(ServerData.queueInfo));
  }

  getQueueData(type: QueueType): QueueSlots | undefined {
    return this.TotalQueueData[type];
  }

  getNextUnlockQueueCost(type: QueueType): CommonGoodsInfo | undefined {
    const [row, slots] = [ResTableMgr.row(ResTableNames.queueCfg, type), this.getQueueData(type)];
    // Gives no price when either the table row or the slot record is absent, as both are needed to
    // find the next slot.
    return row && slots && nextSlotPrice(row, slots);
  }

  /** For a build or a research. */
  calculationBlueGemPay(endSeconds: number): number {
    // Expects the moment of the end and subtracts the clock itself; a duration passed here would
    // come out far too short.
    return gemsToSkip(ResTableMgr.rows(ResTableNames.facilityAccelerateCfg), endSeconds - TimeMgr.now());
  }

  /** Asked once: a second tap would buy the next slot, at a price that nobody has seen. */
  onReqMsgBuyQueue(type: QueueType): void {
    askOnce(RoutoType.BuyQueue, { value: type });
  }

  onReqMsgCancel(request: { value: number }): void {
    // The queue is not touched here. Its owner acts once the reply has gone out as `CancelQueue`.
    askOnce(RoutoType.Cancel, request);
  }

  onReqMsgImmediateCompletion({ queueId, useParticle }: CompletionRequest): void {
    // The two fields are picked out, so anything else on the caller's object stays out of the
    // request.
    askOnce(RoutoType.ImmediateCompletion, { queueId, useParticle });
  }

  private store(slots: QueueSlots): QueueSlots {
    storeRecord(this.TotalQueueData, slots.queueType, slots);
    // Returned because the route's event carries the slots.
    return slots;
  }
}

function announcePurchase(purchase: SlotPurchase): SlotPurchase {
  // Only the first cost is named in the tip; with an empty list there is no tip.
  const [paid] = purchase.costRewards;
  const item = paid && ModelMgr.PlayerModel.getItemInfo(paid.type, paid.id);
  if (item && purchase.queueInfo.queueType === QueueType.FACILITY_QUEUE) {
    // Amount and name are joined because the text has a single placeholder: 50 and "Gems" become
    // "50Gems".
    showTip(StarshipText.SlotBought, `${paid.num}${caption(item.name)}`);
  }
  // Returned whether or not a tip was shown, so the event goes out for every kind of queue.
  return purchase;
}

function announceCompletion(completion: Completion): Completion {
  const { way, value, queueInfo } = completion;
  // Only particles get a tip and a sound here; other ways of finishing are passed on silently.
  // `functionId` is read as a facility's id to find the name.
  if (way === QueueCompleteWay.PARTICLE) {
    showTip(StarshipText.ParticlesUsed, value, ModelMgr.ConsoleModel.getFacilityNameByID(queueInfo.functionId));
    SoundManager.playEffectByID(EffectType.build_expedite);
  }
  return completion;
}
