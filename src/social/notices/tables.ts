import type { LeftSystemMsgIDType } from '@/runtime/config/CommonEnum';

export interface MarqueeTemplateRow {
  id: number;
  /** Its text has named placeholders. */
  textId: number;
}

export interface LeftSystemMsgRow {
  id: number;
  type: LeftSystemMsgIDType;
  /** A text id. */
  text: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    marqueeTemplateCfg: MarqueeTemplateRow;
    leftSystemMsgCfg: LeftSystemMsgRow;
  }
}
