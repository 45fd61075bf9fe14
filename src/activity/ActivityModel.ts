/*
 * Keeps the list of open activities and passes the content of each to the sub-model of its sub
 * type. A login replaces the list, and pushes then add, renew or remove single entries. The
 * sub-models are created in onInit and must be there before the first activity arrives, or its
 * content reaches nobody. Red points take the way back: the model finds the keeper of an activity
 * and asks it for the count.
 */
import type { ActivityAchievementType, ActivityType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel, Models } from '@/runtime/Models';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { listOf, type Collection } from '@/runtime/rules/bodies';
import { sumOf } from '@/runtime/rules/lists';
import type { Frozen } from '@/runtime/rules/records';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent, onRoute } from '@/runtime/wiring';
import { homeSlot } from '@/ui/home/HomePlaces';
import type { IActitvitySubModel } from './IActitvitySubModel';
import type { ActivityInfo, OpenActivity } from './messages';
import type { ActivityRow } from './tables';

/**
 * ServerData changes as the server reports, while Config is the frozen table row of the same id.
 */
export interface ActivityData {
  ServerData: ActivityInfo;
  Config: Frozen<ActivityRow>;
}

declare module '@/runtime/Models' {
  interface Models {
    ActivityModel: ActivityModel;
  }
}

/**
 * A close carries the bare id and SubActivityDataChanged does too, while the other two carry the
 * whole message.
 */
declare module '@/runtime/config/CustomEvents' {
  interface Events {
    PushActivityOpen: OpenActivity;
    PushActivityClose: number;
    PushActivityTimeInfo: ActivityInfo;
    SubActivityDataChanged: number;
  }
}

/**
 * Picks the names in Models whose model extends the sub-model base, so the list below cannot name
 * another kind of model.
 */
type SubModelName = { [Name in keyof Models]: Models[Name] extends IActitvitySubModel ? Name : never }[keyof Models];

/** In the order of creation. */
const SUB_MODELS: readonly SubModelName[] = [
  'ActivityGreenHandModel',
  'ActivityPlanModel',
  'ActivityPersonalCompetitionModel',
  'ActivityRechargeModel',
  'ActivityGoodsModel',
  'ActivityExchangeStoreModel',
  'ActivityGoodsPlanModel',
  'ActivityDailyBuffModel',
  'ActivityRelicExplorationModel',
  'ActivityCollectWordModel',
  'ActivityCollectResModel',
];

/** Which activities there are. What each of them holds is with the sub-model of its kind. */
export class ActivityModel implements IModel {
  /**
   * Opening and renewing name an event as the last argument, and their handlers return the message
   * to send with it. Closing names none, because remove emits the event itself and only when
   * something was open. Role data without activities leaves the list as it is.
   */
  readonly wiring = [
    homeSlot('ActivityBar_normal', 'UI/MainScene/Activity/ActivityBar_normal'),
    homeSlot('ActivityBar_specail', 'UI/MainScene/Activity/ActivityBar_specail'),
    onEvent(CustomEvents.GetRoleData, ({ activities }) => activities && this.replaceAll(activities)),
    onRoute(RoutoType.PushActivityOpen, (opened) => this.add(opened), CustomEvents.PushActivityOpen),
    onRoute(RoutoType.PushActivityClose, ({ value }) => this.remove(value)),
    onRoute(RoutoType.PushActivityTimeInfo, (info) => this.renew(info), CustomEvents.PushActivityTimeInfo),
  ];

  /** By id, and so in the order of ids. */
  private activities: Record<number, ActivityData> = {};
  /**
   * One keeper for each sub type: a second one with the same type would take the place of the
   * first.
   */
  private readonly keepers = new Map<ActivityAchievementType, IActitvitySubModel>();

  onInit(): void {
    for (const name of SUB_MODELS) {
      const keeper = ModelMgr.createSubModel(name);
      this.keepers.set(keeper.activityAchievementType, keeper);
    }
  }

  /**
   * The live record and not a copy. A login puts a new object in its place, so read it afresh
   * instead of holding on to it.
   */
  get ActivityDatas(): Readonly<Record<number, ActivityData>> {
    return this.activities;
  }

  getActivityDataByID(activityId: number): ActivityData | undefined {
    return this.activities[activityId];
  }

  /**
   * Goes by the type the server sent, not by that of the table row.
   */
  getAllActivityDataByType(type: ActivityType): ActivityData[] {
    return Object.values(this.activities).filter((activity) => activity.ServerData.activityType === type);
  }

  /**
   * An activity that is not open has not started either.
   */
  isActivityStarted(activityId: number): boolean {
    const activity = this.activities[activityId];
    return activity !== undefined && !TimeMgr.isTimestampAvailable(activity.ServerData.startTime);
  }

  /**
   * Gives 0 when the activity is not open or when no keeper exists for its sub type.
   */
  isShowRedPointByID(activityId: number): number {
    const activity = this.activities[activityId];
    return (activity && this.keepers.get(activity.Config.subType)?.isShowRedPointByID(activityId)) ?? 0;
  }

  /**
   * Two open activities with 2 waiting things each give 4.
   */
  isShowRedPointByActivityType(type: ActivityType): number {
    return sumOf(this.getAllActivityDataByType(type), ({ Config }) => this.isShowRedPointByID(Config.activityId));
  }

  /**
   * Ids without a table row are dropped before add, which would otherwise still hand their content
   * to a keeper.
   */
  private replaceAll(opened: Collection<OpenActivity>): void {
    this.activities = {};
    for (const each of listOf(opened))
      if (ResTableMgr.row(ResTableNames.activityCfg, each.info.activityId)) this.add(each);
  }

  private add(opened: OpenActivity): OpenActivity {
    // Content may be left out. The keeper then gets the bare id and fills in the rest from its
    // blank.
    const { info, content = { activityId: info.activityId } } = opened;
    const Config = ResTableMgr.row(ResTableNames.activityCfg, info.activityId);
    if (Config) this.activities[info.activityId] = { ServerData: info, Config };
    this.keepers.get(info.subType)?.addActivityContent(content);
    // Returned for the event that the route sends on.
    return opened;
  }

  /**
   * The entry and its content are gone before the event goes out, so a listener that redraws no
   * longer finds them.
   */
  private remove(activityId: number): void {
    const activity = this.activities[activityId];
    if (!activity) return;
    delete this.activities[activityId];
    this.keepers.get(activity.ServerData.subType)?.removeActivityContent(activityId);
    EventMgr.emit(CustomEvents.PushActivityClose, activityId);
  }

  /**
   * Swaps the server's part inside the same entry, so whoever holds the entry sees the new state.
   * An id that is not open is not added, but its message is still returned and announced.
   */
  private renew(info: ActivityInfo): ActivityInfo {
    const activity = this.activities[info.activityId];
    if (activity) activity.ServerData = info;
    return info;
  }
}
