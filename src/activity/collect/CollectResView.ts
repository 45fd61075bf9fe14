/*
 * Draws the state of a double collection activity: its banner, its stage with dates and countdown,
 * the free collections left, and the way to the fortress. `refresh` draws all of it, while a timer
 * repeats `drawStage` alone, so that the countdown moves on between refreshes. `canCollect`
 * decides over both the free count and the button.
 */
import { trustMarkup, type Label, type Node, type RichText } from '@/engine';
import { ActivityText } from '@/activity/ActivityText';
import { CommonActivityViewBase } from '@/activity/CommonActivityViewBase';
import type { Banner } from '@/activity/panel/Banner';
import type { ResourceReserveRow } from '@/fortress/tables';
import { FunctionUnlockType, RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored, richCaption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { palette } from '@/ui/kit';
import type { TemplateList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';

/** Tells how the double collection goes, and leads to the fortress. */
export class CollectResView extends CommonActivityViewBase {
  ImgBanner!: Banner;
  stageName!: Label;
  stageTime!: RichText;
  freeTime!: RichText;
  btnGoNode!: Node;
  effects!: TemplateList<Readonly<ResourceReserveRow>>;

  private get canCollect(): boolean {
    return (
      ModelMgr.ActivityModel.isActivityStarted(this.activityId) &&
      ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.RESOURCE_COLLECT)
    );
  }

  protected override onLoad(): void {
    this.effects.fill(ResTableMgr.rows(ResTableNames.resourceReserveCfg));
    this.schedule(() => this.drawStage(), 1);
  }

  protected override onEnable(): void {
    ModelMgr.RedPointModel.setReadRedPoint(RedDotType.COLLECT_ACTIVITY);
  }

  protected override refresh(): void {
    // Without data for the activity the picture id falls back to 0.
    this.ImgBanner.image = ModelMgr.ActivityModel.getActivityDataByID(this.activityId)?.Config.image ?? 0;
    this.freeTime.text = this.canCollect
      ? richCaption(ActivityText.FreeCollectionsLeft, ModelMgr.ActivityCollectResModel.getLeftFreeTime())
      : trustMarkup('');
    this.drawStage();
  }

  onclickBtnGo(): void {
    UIManager.toHomePanel();
    EventMgr.emit(CustomEvents.OpenFortressPanel);
  }

  /** It passes into the next stage by itself. */
  private drawStage(): void {
    const info = ModelMgr.ActivityModel.getActivityDataByID(this.activityId)?.ServerData;
    // The timer also calls this when there is no data for the activity; the labels then keep their
    // last texts.
    if (!info) return;
    // A true answer is taken to mean that the start lies ahead: the countdown then runs to
    // `startTime`, and otherwise to `closeTime`.
    const isAwaited = TimeMgr.isTimestampAvailable(info.startTime);
    const { DoubleCollectAwaited, DoubleCollectRuns, StartsIn } = ActivityText;
    const [name, label, end] = isAwaited
      ? ([DoubleCollectAwaited, StartsIn, info.startTime] as const)
      : ([DoubleCollectRuns, UIText.TimeLeftIs, info.closeTime] as const);
    const days = `${TimeMgr.formatYYMMDD(info.startTime)}~${TimeMgr.formatYYMMDD(info.closeTime)}`;
    this.stageName.text = caption(name);
    this.stageTime.text = trustMarkup(
      [
        colored(`${days}\n`, '#ffffff'),
        colored(caption(label), '#affaff'),
        colored(TimeMgr.getTimedurationStrByTimestamp(end), palette.good),
      ].join(''),
    );
    // Asked again on each run of the timer, so the button appears without a refresh once the
    // activity has started and the function is unlocked.
    this.btnGoNode.active = this.canCollect;
  }
}
