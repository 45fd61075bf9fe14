import type { Goal } from '@/player/goals';
import type { ActivityAchievementType, ActivityType } from '@/runtime/config/CommonEnum';

/** A button of the home screen. */
export interface ActivityTypeRow {
  type: ActivityType;
  displayOrder: number;
  name: number;
  icon: number;
  /** 0 for the bar of special activities. */
  isRightAnchor: 0 | 1;
  /** 1 counts down on the button. */
  timeDisplay: 0 | 1;
}

export interface ActivityRow {
  activityId: number;
  activityType: ActivityType;
  subType: ActivityAchievementType;
  displayOrder: number;
  name: number;
  icon: number;
  /** The banner; 0 for none. */
  image: number;
  /** The view's prefab, below the activities' folder; empty for a panel of its own. */
  viewPath: string;
  taskName: number;
  /** What a growth fund sells. */
  goodsId: number;
}

/** A task of an activity. */
export interface ActivityTargetRow {
  planId: number;
  activityId: number;
  parameters: readonly number[];
  dropId: number;
  describe: number;
  /** A `skipCfg` id as text; empty for none. */
  skipId: string;
  isShowProcess: 0 | 1;
  isShowBtnGoto: 0 | 1;
  /** For the server alone. The recharge targets have none: they count what was paid. */
  goal?: Goal;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    activityType: ActivityTypeRow;
    activityCfg: ActivityRow;
    activityTargetCfg: ActivityTargetRow;
  }
}
