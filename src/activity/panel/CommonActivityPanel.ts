/*
 * Shows the open activities of one type as tabs, with one view for each kind among them. `refresh`
 * rebuilds the tabs and passes a place to `choose`, which records the activity and lets `show`
 * bring up its view or `load` fetch it. Events about a single activity take a shorter way: `renew`
 * touches only its tab and view, while `forget` drops it and refreshes. `chosen` ties these
 * together, also for loads that end late.
 */
import type { Label, Node, ScrollView, ToggleGroup } from '@/engine';
import type { ActivityData } from '@/activity/ActivityModel';
import { CommonActivityViewBase } from '@/activity/CommonActivityViewBase';
import { tabsOf } from '@/activity/looks';
import type { ActivityAchievementType, ActivityType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { log } from '@/runtime/log';
import { ResCache } from '@/runtime/assets/ResCache';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { TemplateList } from '@/ui/list';
import type { PropertyUI } from '@/ui/resources/PropertyUI';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { CommonToggleTitle } from './CommonToggleTitle';

interface ActivitiesOf {
  activityType: ActivityType;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.CommonActivityPanel]: ActivitiesOf;
  }
}

/** The activities of one type, a tab each. Those of one kind share a view, which is loaded when it is first needed. */
export class CommonActivityPanel extends UIPanelBase<ActivitiesOf> {
  title!: Label;
  resources!: PropertyUI;
  tabs!: TemplateList<ActivityData>;
  tabsView!: ScrollView;
  group!: ToggleGroup;
  /** The views, of which one is active. */
  stage!: Node;
  spinner!: Node;

  protected override readonly refreshOn = [CustomEvents.RoleDataTaken];
  protected override readonly wiring = [
    onEvent(CustomEvents.SubActivityDataChanged, (activityId) => this.renew(activityId)),
    onEvent(CustomEvents.PushActivityOpen, ({ info }) => this.renew(info.activityId)),
    onEvent(CustomEvents.PushActivityTimeInfo, ({ activityId }) => this.renew(activityId)),
    onEvent(CustomEvents.PushActivityClose, (activityId) => this.forget(activityId)),
  ];

  private activities: ActivityData[] = [];
  private chosen: ActivityData | null = null;
  /**
   * A view stays here once loaded, and is handed another activity id when a different activity of
   * its kind is chosen.
   */
  private readonly views = new Map<ActivityAchievementType, CommonActivityViewBase>();

  protected override onShow({ activityType }: ActivitiesOf): void {
    this.title.text = caption(ResTableMgr.row(ResTableNames.activityType, activityType)?.name);
    this.resources.refreshItemShow('CommonActivityPanel', activityType);
  }

  protected override refresh(): void {
    this.activities = tabsOf(this.cachedParms.activityType);
    this.tabs.fill(this.activities);
    // Finds the chosen activity again by its config row, since its place may have changed. If it
    // is gone, -1 becomes 0 and the first tab is taken.
    const place = this.activities.findIndex(({ Config }) => Config === this.chosen?.Config);
    this.choose(Math.max(0, place));
  }

  /** The tab at that place, or the way out where none is left. */
  choose(place: number): void {
    const activity = this.activities[place];
    if (!activity) return this.close();
    const isAnother = activity.Config !== this.chosen?.Config;
    const tab = this.tabs.node.children[place];
    // Only a change of activity moves the tabs, so a refresh does not scroll them away from the
    // player.
    if (isAnother && tab) this.tabsView.glideToMiddle(tab);
    this.group.selectedIndex = place;
    // Set before `show`, because the end of a load looks here for what is wanted.
    this.chosen = activity;
    this.show(activity);
  }

  private show({ Config }: ActivityData): void {
    const chosen = this.views.get(Config.subType);
    // With no view loaded yet, this turns all of them off and leaves the stage to the spinner.
    for (const view of this.views.values()) view.node.active = view === chosen;
    this.spinner.active = chosen === undefined;
    if (chosen) chosen.show(Config.activityId);
    else this.load(Config);
  }

  private load({ subType, viewPath }: ActivityData['Config']): void {
    ResCache.LoadPrefab(`./Prefabs/UI/MainScene/Activity/${viewPath}`, (error, prefab) => {
      if (error) log.error(error);
      // The panel may have been destroyed while the prefab was loading.
      if (!this.isValid) return;
      // Judged when the load ends, not when it began: the player may have moved to another kind,
      // whose spinner must then stay.
      const isAwaited = this.chosen?.Config.subType === subType;
      if (isAwaited) this.spinner.active = false;
      // Leaving a kind and coming back can start a second load before the first ends. The first to
      // arrive is kept.
      if (!prefab || this.views.has(subType)) return;
      const { node } = prefab.instantiate();
      // Added while inactive, so that a view nobody waits for does not appear over the chosen one.
      node.active = false;
      this.views.set(subType, this.stage.addChild(node).requireComponent(CommonActivityViewBase));
      if (isAwaited && this.chosen) this.show(this.chosen);
    });
  }

  private renew(activityId: number): void {
    const titles = this.tabs.node.getComponentsInChildren(CommonToggleTitle);
    titles.find((title) => title.activityId === activityId)?.refreshRedPointState();
    const { chosen } = this;
    // While the view is still loading there is nothing to draw; `load` shows the activity when it
    // is done.
    if (chosen?.Config.activityId === activityId) this.views.get(chosen.Config.subType)?.show(activityId);
  }

  private forget(activityId: number): void {
    // Closings of other types reach this panel too, and must not disturb it.
    if (!this.activities.some(({ Config }) => Config.activityId === activityId)) return;
    // Cleared whichever activity has ended, so `refresh` starts again at the first tab, or closes
    // the panel if none is left.
    this.chosen = null;
    this.refresh();
  }
}
