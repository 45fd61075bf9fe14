/*
 * Fills the side tab of an activity with its name, icon and number of waiting things. The number
 * can be renewed alone, by the id kept from `setData`, so the panel need not fill its tabs again.
 */
import { Component, prefab } from '@/engine';
import type { ActivityData } from '@/activity/ActivityModel';
import { activityIcon } from '@/activity/looks';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { SideTab, type Tab } from '@/ui/kit';

export const TAB_WIDTH = 208;

/** The tab of an activity. */
export class CommonToggleTitle extends Component {
  tab!: Tab;
  activityId = 0;

  setData({ Config }: ActivityData): void {
    // Has to come before the red point is refreshed, which looks up this id.
    this.activityId = Config.activityId;
    this.tab.text = caption(Config.name);
    this.tab.icon = activityIcon(Config.icon);
    this.refreshRedPointState();
  }

  refreshRedPointState(): void {
    this.tab.redPoint.count = ModelMgr.ActivityModel.isShowRedPointByID(this.activityId);
  }
}

/**
 * The tab's own sound is off, because `onToggle` plays the switch sound.
 */
export const toggleTitlePrefab = prefab(CommonToggleTitle, (title) => (
  <SideTab
    ref={(tab) => (title.tab = tab)}
    width={TAB_WIDTH}
    sound={EffectType.None}
    onToggle={() => SoundManager.playEffectByID(EffectType.switch)}
  />
));
