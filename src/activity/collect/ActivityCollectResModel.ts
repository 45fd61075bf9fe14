/*
 * Tracks how many free collections are used and granted in the current double collection. The id
 * of the last added activity is remembered, and every question is answered for that one. Pushes
 * update its content and then announce the change to open views.
 */
import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import { ActivityAchievementType, RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { onEvent, onRoute } from '@/runtime/wiring';
import type { FreeCollections } from './messages';

declare module '@/runtime/Models' {
  interface Models {
    ActivityCollectResModel: ActivityCollectResModel;
  }
}

/** The free collections of the double collection. */
export class ActivityCollectResModel extends IActitvitySubModel<ActivityAchievementType.DOUBLE_COLLECT_RES> {
  readonly activityAchievementType = ActivityAchievementType.DOUBLE_COLLECT_RES;
  protected readonly blank = (): FreeCollections => ({ useFreeTimes: 0, freeTotal: 0 });

  /**
   * A changed red dot is announced too, because the count shown comes from the red point model and
   * not from this content.
   */
  override readonly wiring = [
    onRoute(RoutoType.PushDoubleCollectInfo, (collections) => this.update(collections)),
    onEvent(CustomEvents.ChangeRedDot, () => this.announce(this.activityID)),
  ];

  /**
   * 0 until the first content arrives.
   */
  private activityID = 0;

  override onAddActivityContent(activityId: number): void {
    this.activityID = activityId;
  }

  isActivityStarted(): boolean {
    return ModelMgr.ActivityModel.isActivityStarted(this.activityID);
  }

  getMaxFreeTime(): number {
    return this.collections?.freeTotal ?? 0;
  }

  /**
   * With 5 granted and 2 used, 3 are left. Before the start it is 0, whatever was granted.
   */
  getLeftFreeTime(): number {
    return this.isActivityStarted() ? this.getMaxFreeTime() - (this.collections?.useFreeTimes ?? 0) : 0;
  }

  /**
   * Ignores the activity id, as the server keeps one count for this kind.
   */
  override isShowRedPointByID(): number {
    return ModelMgr.RedPointModel.getServerRedDotCount(RedDotType.COLLECT_ACTIVITY);
  }

  private get collections(): FreeCollections | undefined {
    return this.getActivityContentByID(this.activityID);
  }

  /**
   * Numbers that arrive without content to update are dropped. Otherwise they are merged into the
   * kept object before the announcement, so views read the new ones.
   */
  private update(collections: FreeCollections): void {
    if (!this.collections) return;
    Object.assign(this.collections, collections);
    this.announce(this.activityID);
  }
}
