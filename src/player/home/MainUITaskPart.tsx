/*
 * Draws the suggested main plan as one pressable line and acts on it when pressed. Refresh and
 * press both ask suggestedPlan for the current state, so they follow the same rule: a claimable
 * plan is claimed, another one leads to its panel. The arrival animation is started from outside
 * through playAnim, which MainUI calls when it is displayed again after a plan change.
 */
import {
  Animation,
  component,
  ease,
  element,
  prefab,
  trackClip,
  type NineSlice,
  type Node,
  type RichText,
} from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { richCaption } from '@/runtime/text';
import { Pressable, RedPointView, Ribbon, RichBody, Sign, type RedPoint } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { HomeText } from './HomeText';

/**
 * Gives the plan's config with isClaimable added, or the model's empty result when nothing is
 * suggested. It is a fresh copy on each call, so the config itself is not changed and a press does
 * not depend on what was last drawn.
 */
function suggestedPlan() {
  const plan = ModelMgr.TaskModel.getSuggestMainPlanCfg();
  return plan && { ...plan, isClaimable: ModelMgr.TaskModel.isTargetMainPlanRewarding(plan.planId) };
}

/** The line that names the next main plan, and leads to it or claims its reward. */
export class MainUITaskPart extends Piece {
  ground!: NineSlice;
  text!: RichText;
  SuggestMainPlanRedpoint!: RedPoint;
  NotRewardingIcon!: Node;
  AnimSuggestMainPlan!: Animation;
  protected override readonly refreshOn = [CustomEvents.SuggestMainPlanRefreshed, CustomEvents.RoleDataTaken];

  protected override refresh(): void {
    const plan = suggestedPlan();
    this.node.dataId = plan?.planId ?? null;
    this.text.text = plan
      ? ModelMgr.TaskModel.getTargetMainPlanProgressDesc(plan.planId)
      : richCaption(HomeText.NoPlan);
    // Claimable gives the warm ribbon, a red point of 1 and no campaign icon. Without a plan
    // isClaimable is undefined, which gives the same look as a plan still in progress: plain
    // ribbon, count 0, icon shown.
    this.ground.frame = plan?.isClaimable ? 'Kit/ribbon-warm' : 'Kit/ribbon';
    this.SuggestMainPlanRedpoint.count = plan?.isClaimable ? 1 : 0;
    this.NotRewardingIcon.active = !plan?.isClaimable;
  }

  playAnim(): void {
    this.AnimSuggestMainPlan.play();
  }

  onBtnEventSuggestMainPlan(): void {
    const plan = suggestedPlan();
    // Claiming comes first, so a finished plan does not send the player to its panel again. With
    // no plan, the press does nothing.
    if (plan?.isClaimable) ModelMgr.TaskModel.reqMainPlanReward(plan.planId);
    else if (plan) ModelMgr.TaskModel.onGotoPanel(plan.skipId);
  }
}

// prettier-ignore
const arrival = trackClip('AnimSuggestMainPlan', [
  { property: 'x', keys: [[0, -48], [0.4, 0]], easing: ease.cubicOut },
  { property: 'opacity', keys: [[0, 0], [0.3, 255], [0.5, 140], [0.7, 255]] },
]);

export const PlanLine = element(
  prefab(MainUITaskPart, (line) => (
    <Pressable width={420} height={52} onClick={() => line.onBtnEventSuggestMainPlan()}>
      <Ribbon
        ref={(ground) => (line.ground = ground)}
        width={420}
        with={component(Animation, { clips: [arrival], ref: (animation) => (line.AnimSuggestMainPlan = animation) })}
      >
        <node left={20} width={28} height={28}>
          <Sign
            ref={(icon) => (line.NotRewardingIcon = icon.node)}
            name="NotRewardingIcon"
            sign="campaign"
            size={26}
            tone="light"
          />
          <RedPointView
            ref={(point) => (line.SuggestMainPlanRedpoint = point)}
            name="SuggestMainPlanRedpoint"
            plain
            right={0}
            top={0}
          />
        </node>
        <RichBody ref={(text) => (line.text = text)} left={58} maxWidth={350} />
      </Ribbon>
    </Pressable>
  )),
);
