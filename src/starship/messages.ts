import type { FacilityType, QueueCompleteWay, QueueSrcType, QueueType } from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import type { Some } from '@/runtime/rules/records';

/** A timed job: a build, a research, a conscription or a training. It lies inside the record of what it works on. */
export interface QueueInfo {
  /** Never given twice. */
  queueId: number;
  queueType: QueueType;
  /** The kind of slot that it takes up. */
  queueSrcType: QueueSrcType;
  /** What it works on: for a build, the facility. */
  functionId: number;
  startTime: number;
  /** 0 while nothing runs. */
  endTime: number;
}

/** The player's slots of one kind of queue. */
export interface QueueSlots {
  queueType: QueueType;
  /** Held, be they busy or not. */
  freeQueueCount: number;
  /** Still for sale. */
  buyQueueCount: number;
}

export interface FacilityInfo {
  facilityId: FacilityType;
  /** 0 until it is built. */
  level: number;
  queueInfo: QueueInfo;
}

/** The queue may be missing while nothing runs. */
export type SentFacility = Sent<FacilityInfo, 'queueInfo'>;

export interface UpgradeRequest {
  facilityId: FacilityType;
  /** Buys the next slot first, unless one is idle. */
  buyQueue: boolean;
}

export interface CompletionRequest {
  queueId: number;
  /** Else blue gems. Only builds take particles. */
  useParticle: boolean;
}

export interface Completion {
  way: QueueCompleteWay;
  /** What was paid. */
  value: number;
  queueInfo: QueueInfo;
}

export interface SlotPurchase {
  queueInfo: Pick<QueueInfo, 'queueType'>;
  costRewards: Pick<CommonGoodsInfo, 'type' | 'id' | 'num'>[];
}

declare module '@/player/messages' {
  interface PlayerData {
    facilityInfos: Record<number, SentFacility>;
    queues?: Some<QueueType, QueueSlots>;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    Upgrade: { request: UpgradeRequest; reply: SentFacility };
    PushFacilityInfo: { push: SentFacility };

    BuyQueue: { request: { value: QueueType }; reply: undefined };
    PushQueuePurchaseInfo: { push: SlotPurchase };
    PushActorQueueInfo: { push: QueueSlots };
    Cancel: { request: { value: number }; reply: Pick<QueueInfo, 'queueId'> };
    ImmediateCompletion: { request: CompletionRequest; reply: Completion };
  }
}
