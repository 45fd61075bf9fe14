/*
 * Holds the exploration tasks, the present supporter and the friends' help counts, and keeps them
 * in step with the server. `fill` sets all three from the role data, and the routes in `wiring`
 * then change them one at a time. The two request methods only send: the state changes when the
 * reply or a push arrives. List and supporter changes come with an event on which the panels
 * redraw.
 */
import { FunctionUnlockType, RedDotType, type ExploreHelpType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { listOf } from '@/runtime/rules/bodies';
import { ResetObjAll } from '@/runtime/rules/records';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { onEvent, onRoute } from '@/runtime/wiring';
import { isUnderWay } from '@/starship/rules/exploration';
import { homeRedPoint } from '@/ui/home/HomePlaces';
import type { ExploreTask, FriendCountInfo, SentExploreTaskInfo, SupporterRecord } from './messages';

declare module '@/runtime/Models' {
  interface Models {
    DiscoveryModel: DiscoveryModel;
  }
}

const { DiscoveryListChange, RefreshSelectDatas } = CustomEvents;

/** The drones' tasks, offered and running, and who supports the next one. */
export class DiscoveryModel implements IModel {
  /**
   * `PushExploreTaskChange` appends one task, while `PushExploreTaskInfo` replaces the whole list.
   * `onStarted` emits its event itself, because a reply that matches no task must change nothing.
   */
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ exploreTaskInfo }) => this.fill(exploreTaskInfo)),
    soundOnRoute(RoutoType.ExploreTask, { accepted: EffectType.explore_strat, refused: EffectType.fail_tip }),
    onRoute(RoutoType.ExploreTask, (task) => this.onStarted(task)),
    onRoute(
      RoutoType.PushExploreTaskChange,
      (task) => void (this.TaskDatas = listOf([...this.TaskDatas, task])),
      DiscoveryListChange,
    ),
    onRoute(RoutoType.PushExploreTaskInfo, (info) => void (this.TaskDatas = listOf(info?.tasks)), DiscoveryListChange),
    onRoute(RoutoType.PushExploreTaskDelete, ({ values }) => this.remove(values), DiscoveryListChange),
    onRoute(RoutoType.SetExploreHelper, (helper = {}) => void (this.HelpDatas = helper), RefreshSelectDatas),
    onRoute(RoutoType.PushResmoveTaskHelper, () => void (this.HelpDatas = {}), RefreshSelectDatas),
    onRoute(RoutoType.PushSelfFriendHelpCount, (counts) => (this.FriendCountInfo = counts)),
    homeRedPoint('DiscoveryRedPoint', () => this.getTotalRedPointNum(), CustomEvents.UpdateFunctionUnlock),
  ];

  /** In the order in which they came. */
  TaskDatas: ExploreTask[] = [];
  /**
   * Nobody is an empty object and not null, so readers can go straight to `info?.uid`.
   */
  HelpDatas: SupporterRecord = {};
  FriendCountInfo: FriendCountInfo = { friendHelpCount: 0, friendHelpMaxCount: 0 };

  get maxDoingCount(): number {
    return Number(ResTableMgr.GetConstValueByKey('ExploreTaskQueueMax'));
  }

  canDoTask(): boolean {
    // Offers do not count. With a maximum of 2, one running task still allows a start and two do
    // not.
    return this.TaskDatas.filter(isUnderWay).length < this.maxDoingCount;
  }

  isHelper(uid: number, type: ExploreHelpType): boolean {
    // Without a supporter `info` is undefined, which equals no uid, so the answer is false.
    return this.HelpDatas.info?.uid === uid && this.HelpDatas.helpType === type;
  }

  getTotalRedPointNum(): number {
    const isOpen = ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.EXPLORE);
    // While the function is locked the count is 0, whatever the server reported.
    return isOpen ? ModelMgr.RedPointModel.getServerRedDotCount(RedDotType.DRONE_EXPLORE) : 0;
  }

  reqDiscoveryIdCanDoing(droneNum: number, taskId: number): void {
    askOnce(RoutoType.ExploreTask, { taskId, droneNum });
  }

  reqSetExploreHelpe(helper: number, type: ExploreHelpType): void {
    askOnce(RoutoType.SetExploreHelper, { helper, type });
  }

  private fill({ tasks, helper = {}, ...counts }: SentExploreTaskInfo): void {
    this.TaskDatas = listOf(tasks);
    this.HelpDatas = helper;
    // The zeros come first so that sent counts replace them, and a count left out stays 0.
    this.FriendCountInfo = { friendHelpCount: 0, friendHelpMaxCount: 0, ...counts };
  }

  private onStarted(task: ExploreTask | undefined): void {
    // An empty reply gives an undefined id, which matches no task.
    const offer = this.TaskDatas.find(({ id }) => id === task?.id);
    if (!task || !offer) return;
    // The object already in the list is updated, so the task keeps its place in `TaskDatas`.
    ResetObjAll(offer, task);
    EventMgr.emit(DiscoveryListChange);
  }

  private remove(ids: readonly number[]): void {
    // Ids that are not in the list are ignored.
    this.TaskDatas = this.TaskDatas.filter(({ id }) => !ids.includes(id));
  }
}
