import type { QueueInfo } from '@/starship/messages';

export interface TroopsInfo {
  queueInfo: QueueInfo;
  /** The troops that are being conscripted. */
  amount: number;
}

/** Both may be missing while none are. */
export type SentTroops = Partial<TroopsInfo>;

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
    troopsInfo: SentTroops;
    freeTroopInfo: FreeTroopInfo;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    StartConscription: { request: { value: number }; reply: SentTroops };
    /** Only at a conscription's end. */
    PushTroopsInfo: { push: SentTroops };
    RecruitFreeTroop: { request: undefined; reply: FreeTroopInfo };
    PushFreeTroopInfo: { push: FreeTroopInfo };
  }
}
