export interface ServerSeasonRow {
  typeId: number;
  /** The picture id of a frame of the atlas `denglu`. */
  icon: number;
  /** A text id. */
  describe: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    serverSeasonCfg: ServerSeasonRow;
  }
}
