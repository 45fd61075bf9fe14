import type { QueueInfo } from '@/starship/messages';

export interface TechnologyInfo {
  technologyId: number;
  /** 0 until it is first researched. */
  level: number;
  queueInfo: QueueInfo;
}

declare module '@/player/messages' {
  interface PlayerData {
    technologyInfos: Record<number, TechnologyInfo>;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    ResearchTechonlogy: { request: { value: number }; reply: TechnologyInfo };
    PushTechonlogyChange: { push: TechnologyInfo };
  }
}
