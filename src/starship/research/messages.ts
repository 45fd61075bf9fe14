import type { Sent } from '@/runtime/rules/bodies';
import type { QueueInfo } from '@/starship/messages';

export interface TechnologyInfo {
  technologyId: number;
  /** 0 until it is first researched. */
  level: number;
  queueInfo: QueueInfo;
}

/** The queue may be missing while nothing runs. */
export type SentTechnology = Sent<TechnologyInfo, 'queueInfo'>;

declare module '@/player/messages' {
  interface PlayerData {
    technologyInfos?: Record<number, SentTechnology>;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    ResearchTechonlogy: { request: { value: number }; reply: SentTechnology };
    PushTechonlogyChange: { push: SentTechnology };
  }
}
