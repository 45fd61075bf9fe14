import type { QueueInfo } from '@/starship/messages';

export interface TroopsInfo {
  queueInfo: QueueInfo;
  /** The troops that are being conscripted. */
  amount: number;
}

export interface FreeTroopInfo {
  /** The troops taken today. */
  freeTroopGot: number;
  /** From when the next batch can be taken. */
  freeTroopTime: number;
  /** The troops of one batch. */
  allocate: number;
  /** The batches that are left today, and those of a whole day. */
  count: number;
  maxCount: number;
}

declare module '@/player/messages' {
  interface PlayerData {
    troopsInfo: TroopsInfo;
    freeTroopInfo: FreeTroopInfo;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    StartConscription: { request: { value: number }; reply: TroopsInfo };
    /** Only at a conscription's end. */
    PushTroopsInfo: { push: TroopsInfo };
    RecruitFreeTroop: { request: undefined; reply: FreeTroopInfo };
    PushFreeTroopInfo: { push: FreeTroopInfo };
  }
}
