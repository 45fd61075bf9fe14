import { Component, prefab, ScrollView, type Label, type Node, type RichText } from '@/engine';
import { ActivityText } from '@/activity/ActivityText';
import type { ActivityTargetRow } from '@/activity/tables';
import { ActivityState, PlanStatusType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { Frozen } from '@/runtime/rules/records';
import { caption, richCaption } from '@/runtime/text';
import { GoodsRowView, type GoodsRow } from '@/ui/goods';
import { Body, grid, ListRow, PrimaryButton, RedPointView, RichBody, Row, SecondaryButton, type Key } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import type { ActivityPlanItem } from './messages';

export interface PlanEntry {
  ServerData: ActivityPlanItem;
  Config: Frozen<ActivityTargetRow>;
  /** There is no screen to lead to. */
  cantGoto: boolean;
}

const { QUEST_NOT_TAKE_REWARD, QUEST_NOT_ACHIEVE, QUEST_COMPLETE } = PlanStatusType;

/** The rewards that fit beside a task; further ones are scrolled to. */
const REWARDS_IN_VIEW = 4;

/** A task of an activity, with what it pays. */
class ActivityCentreListItem extends Component {
  ground!: ListRow;
  title!: RichText;
  progress!: Label;
  strip!: ScrollView;
  rewards!: GoodsRow;
  BtnGet!: Key;
  BtnGoto!: Key;
  unachieved!: Node;
  taken!: Node;
  private entry: PlanEntry | null = null;

  setData(entry: PlanEntry, index: number): void {
    const { ServerData, Config, cantGoto } = (this.entry = entry);
    const { planStatus, value, configValue } = ServerData;
    const isOpen = planStatus === QUEST_NOT_ACHIEVE;
    if (this.node.dataId !== Config.planId) this.strip.scrollTo({ x: 0 });
    this.node.dataId = Config.planId;
    this.ground.draw(index);
    this.title.text = richCaption(Config.describe);
    this.progress.node.active = Config.isShowProcess === 1;
    this.progress.text = `(${value}/${configValue})`;
    this.BtnGet.node.active = planStatus === QUEST_NOT_TAKE_REWARD;
    // One amber key is enough to say what comes next.
    this.BtnGet.rank = index === 0 ? 'main' : 'second';
    this.BtnGoto.node.active = isOpen && !cantGoto;
    this.BtnGoto.closed =
      ModelMgr.ActivityModel.getActivityDataByID(Config.activityId)?.ServerData.state === ActivityState.OVER;
    this.unachieved.active = isOpen && cantGoto;
    this.taken.active = planStatus === QUEST_COMPLETE;
    this.rewards.showDrop(Config.dropId);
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

const ICON = { size: 68, gap: 8 };
const KEY = { width: 148, height: 64, right: 20 };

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
    <PrimaryButton
      ref={(key) => (item.BtnGet = key)}
      name="BtnGet"
      text={caption(ActivityText.Claim)}
      {...KEY}
      onClick={() => item.onBtnEventGet()}
    >
      <RedPointView plain active />
    </PrimaryButton>
    <SecondaryButton
      ref={(key) => (item.BtnGoto = key)}
      name="BtnGoto"
      text={caption(UIText.Go)}
      {...KEY}
      onClick={() => item.onBtnEventGoto()}
    />
    <node {...KEY}>
      <Body ref={(label) => (item.unachieved = label.node)} text={caption(ActivityText.Unachieved)} tone="muted" />
      <Body ref={(label) => (item.taken = label.node)} text={caption(UIText.Taken)} tone="soft" />
    </node>
  </ListRow>
));
