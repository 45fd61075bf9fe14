import type { MarqueeTemplateId } from '@/runtime/config/CommonEnum';

export interface MarqueeInfo {
  type: MarqueeTemplateId;
  /** By the names of the template's placeholders. They show as they stand. */
  values: Record<string, string | number>;
}

export interface LeftSystemMsgInfo {
  /** A `leftSystemMsgCfg` id. */
  id: number | string;
  /** Ids and amounts, as the row's type has them. */
  paramList: number[];
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    PushMarquee: { push: MarqueeInfo };
    PushLeftSystemMsg: { push: LeftSystemMsgInfo };
  }
}
