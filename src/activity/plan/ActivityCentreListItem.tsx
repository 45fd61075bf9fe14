/*
 * Draws one task row of an activity's list: its text, its count, a strip of rewards and the keys
 * to act on it. The prefab's refs put the nodes on the component, and setData fills them from an
 * entry that it also keeps in a field. The two key handlers act on that kept entry, so they do
 * nothing before the first setData. Taking a reward goes out through ActivityPlanModel and going
 * to a screen through TaskModel; neither handler redraws the row.
 */
import { Component, prefab, ScrollView, type Label, type Node, type RichText } from '@/engine';
import { ActivityText } from '@/activity/ActivityText';
import type { ActivityTargetRow } from '@/activity/tables';
import { ActivityState, PlanStatusType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { Frozen } from '@/runtime/rules/records';
import { caption, richCaption } from '@/runtime/text';
import { TaskKeysView, type TaskKeys } from '@/ui/controls';
import { GoodsRowView, type GoodsRow } from '@/ui/goods';
import { Body, grid, ListRow, RichBody, Row } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import type { ActivityPlanItem } from './messages';

export interface PlanEntry {
  ServerData: ActivityPlanItem;
  Config: Frozen<ActivityTargetRow>;
  /** There is no screen to lead to. */
  cantGoto: boolean;
}

const { QUEST_NOT_ACHIEVE, QUEST_COMPLETE } = PlanStatusType;

/** The rewards that fit beside a task; further ones are scrolled to. */
const REWARDS_IN_VIEW = 4;

/** A task of an activity, with what it pays. */
class ActivityCentreListItem extends Component {
  ground!: ListRow;
  title!: RichText;
  progress!: Label;
  strip!: ScrollView;
  rewards!: GoodsRow;
  keys!: TaskKeys;
  unachieved!: Node;
  taken!: Node;
  private entry: PlanEntry | null = null;

  setData(entry: PlanEntry, index: number): void {
    const { ServerData, Config, cantGoto } = (this.entry = entry);
    const { planStatus, value, configValue } = ServerData;
    const isOpen = planStatus === QUEST_NOT_ACHIEVE;
    // The node remembers in dataId which plan it last drew. A redraw of the same task thus leaves
    // the player's sideways scroll alone, while a row reused for another task starts at its first
    // reward. The comparison has to come before dataId is overwritten.
    if (this.node.dataId !== Config.planId) this.strip.scrollTo({ x: 0 });
    this.node.dataId = Config.planId;
    this.ground.draw(index);
    this.title.text = richCaption(Config.describe);
    this.progress.node.active = Config.isShowProcess === 1;
    this.progress.text = `(${value}/${configValue})`;
    const activity = ModelMgr.ActivityModel.getActivityDataByID(Config.activityId);
    // An activity that is not found gives undefined here, which compares as not over.
    this.keys.show(planStatus, index, activity?.ServerData.state === ActivityState.OVER);
    // Comes after keys.show, so that an entry without a screen ends with the go key hidden
    // whatever show has decided.
    if (cantGoto) this.keys.goKey.node.active = false;
    this.unachieved.active = isOpen && cantGoto;
    this.taken.active = planStatus === QUEST_COMPLETE;
    this.rewards.showDrop(Config.dropId);
    // Read after showDrop, because the count must be that of the drop just drawn. Four icons fill
    // the strip exactly, so it can be scrolled from the fifth on.
    this.strip.enabled = this.rewards.icons.length > REWARDS_IN_VIEW;
  }

  onBtnEventGet(): void {
    if (!this.entry) return;
    const { activityId, planId } = this.entry.Config;
    ModelMgr.ActivityPlanModel.reqTakeActivityPlanReward(activityId, planId);
  }

  onBtnEventGoto(): void {
    if (this.entry) ModelMgr.TaskModel.onGotoPanel(this.entry.Config.skipId);
  }
}

/**
 * Serves both the goods row and the width of the strip: four icons of 68 with three gaps of 8
 * between them give 4 * 76 - 8 = 296.
 */
const ICON = { size: 68, gap: 8 };

export const activityTaskPrefab = prefab(ActivityCentreListItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={88}>
    <Row left={grid.margin} gap={12}>
      <RichBody ref={(title) => (item.title = title)} size={24} />
      <Body ref={(label) => (item.progress = label)} tone="soft" />
    </Row>
    <ScrollView
      ref={(strip) => (item.strip = strip)}
      name="Rewards"
      direction="horizontal"
      right={188}
      width={REWARDS_IN_VIEW * (ICON.size + ICON.gap) - ICON.gap}
      height={ICON.size}
    >
      <GoodsRowView ref={(rewards) => (item.rewards = rewards)} {...ICON} />
    </ScrollView>
    <TaskKeysView
      ref={(keys) => (item.keys = keys)}
      onGo={() => item.onBtnEventGoto()}
      onTake={() => item.onBtnEventGet()}
    >
      <Body ref={(label) => (item.unachieved = label.node)} text={caption(ActivityText.Unachieved)} tone="muted" />
      <Body ref={(label) => (item.taken = label.node)} text={caption(UIText.Taken)} tone="soft" />
    </TaskKeysView>
  </ListRow>
));
