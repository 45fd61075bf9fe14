import type { ActivityAchievementType, ActivityState, ActivityType } from '@/runtime/config/CommonEnum';
import type { Collection } from '@/runtime/rules/bodies';

/** The server's record of an activity. */
export interface ActivityInfo {
  activityId: number;
  activityType: ActivityType;
  subType: ActivityAchievementType;
  state: ActivityState;
  startTime: number;
  /** When its running phase ends. It stays until `closeTime`, so that rewards can be taken. */
  suspendTime: number;
  closeTime: number;
}

/** Kind → what the server tells of such an activity. Each kind declares its own. */
export interface ActivityContents {}

export type ActivityKind = keyof ActivityContents;

export type ActivityContent<Kind extends ActivityKind = ActivityKind> = { activityId: number } & ActivityContents[Kind];

/** What is as in a blank one may be missing. */
export type SentContent<Kind extends ActivityKind = ActivityKind> = { activityId: number } & Partial<
  ActivityContents[Kind]
>;

export interface OpenActivity {
  info: ActivityInfo;
  content?: SentContent;
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    PushActivityOpen: { push: OpenActivity };
    PushActivityClose: { push: { value: number } };
    PushActivityTimeInfo: { push: ActivityInfo };
  }
}

declare module '@/player/messages' {
  interface PlayerData {
    /** Without it, those known from before stay. */
    activities?: Collection<OpenActivity>;
  }
}
