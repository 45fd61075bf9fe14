import type { ExploreHelpType, LegionPositionType } from '@/runtime/config/CommonEnum';
import type { Collection } from '@/runtime/rules/bodies';

export interface ExploreTask {
  /** Its `exploreTaskCfg` row. No two tasks of a player share one. */
  id: number;
  /** 0 while it is only offered. */
  finishTime: number;
  /** The end of the offer. */
  deleteTime: number;
}

export interface SupporterBrief {
  uid: number;
  name: string;
  headId: number;
  /** Of a supporter from the legion. */
  legionPosition?: LegionPositionType;
}

export interface Supporter {
  info: SupporterBrief;
  helpType: ExploreHelpType;
  /** The chance that he adds, in ten-thousandths. */
  helperSuccessRate: number;
}

/** Empty for nobody. */
export type SupporterRecord = Supporter | { [Field in keyof Supporter]?: undefined };

export interface FriendCountInfo {
  /** The helps of friends that were used today. */
  friendHelpCount: number;
  friendHelpMaxCount: number;
}

export interface ExploreTaskInfo extends FriendCountInfo {
  tasks: ExploreTask[];
  helper: SupporterRecord;
}

/** A missing supporter is nobody, and missing tasks are none. */
export interface SentExploreTaskInfo extends Partial<FriendCountInfo> {
  tasks?: Collection<ExploreTask>;
  helper?: SupporterRecord;
}

declare module '@/player/messages' {
  interface PlayerData {
    exploreTaskInfo: SentExploreTaskInfo;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    ExploreTask: { request: { taskId: number; droneNum: number }; reply: ExploreTask | undefined };
    /** A new offer. */
    PushExploreTaskChange: { push: ExploreTask | undefined };
    PushExploreTaskInfo: { push: Pick<SentExploreTaskInfo, 'tasks'> | undefined };
    PushExploreTaskDelete: { push: { values: number[] } };

    /** `helper` is a uid; 0 changes nothing. */
    SetExploreHelper: { request: { helper: number; type: ExploreHelpType }; reply: SupporterRecord | undefined };
    PushResmoveTaskHelper: { push: undefined };
    PushSelfFriendHelpCount: { push: FriendCountInfo };
  }
}
