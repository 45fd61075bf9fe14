import type { ActivityAchievementType } from '@/runtime/config/CommonEnum';

export interface NovicePrivilegeInfo {
  /** A `propertyCfg` id → how much the privilege adds. */
  props: Record<number, number>;
}

declare module '@/activity/messages' {
  interface ActivityContents {
    [ActivityAchievementType.GREEN_HAND]: NovicePrivilegeInfo;
  }
}
