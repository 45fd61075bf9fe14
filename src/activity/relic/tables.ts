import type { ExpeditionEventType } from '@/runtime/config/CommonEnum';

export interface ExpeditionEventRow {
  eventId: number;
  eventType: ExpeditionEventType;
  /** Text ids: the line of the report, and the name of the insect or the find. */
  description: number;
  monsterName: number;
  starGot: number;
  starCost: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    expeditionEventCfg: ExpeditionEventRow;
  }
}
