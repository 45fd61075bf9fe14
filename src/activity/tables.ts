/** An event of the server-wide storyline. */
export interface StrategyEventRow {
  eventId: number;
  eventName: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    strategyEventCfg: StrategyEventRow;
  }
}
