import type { TriggerGuideType } from '@/runtime/config/ClientEnum';

export interface GuideGroupRow {
  guideGroupId: number;
  condition: TriggerGuideType;
  /** By `condition`: the `AccurateGuideType` awaited, or the `ActorStaticsType` that must equal 1. */
  value: number;
  /** The groups that come before and after it; 0 for none. */
  frontId: number;
  followId: number;
  /** The number of steps. */
  guideNum: number;
  /** When it is saved as finished: 0 never, 1 at its start, 2 at its end. */
  saveType: 0 | 1 | 2;
  /** 1 shows the skip button. */
  skip: 0 | 1;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    guideCfg: GuideGroupRow;
  }
}
