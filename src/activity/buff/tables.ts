/** What a day brings to everybody. */
export interface ActivityBuffRow {
  activityBuffId: number;
  /** `propertyCfg` ids. The view shows the first. */
  propertyId: readonly number[];
  /** Text ids: what is said before it starts, and while it runs. */
  description: number;
  foreshow: number;
  image: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    activityBuffCfg: ActivityBuffRow;
  }
}
