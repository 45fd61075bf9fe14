/*
 * Draws one button of an activity bar: name, icon, glow, red point and the time left. The bar
 * hands it a row through setData, which draws everything once. After that a changed red dot renews
 * only the count, and the countdown redraws the time by itself. A click opens the panel that
 * belongs to the type.
 */
import { component, prefab, Sprite, type Label } from '@/engine';
import { ActivityText } from '@/activity/ActivityText';
import { activityIcon } from '@/activity/looks';
import type { ActivityTypeRow } from '@/activity/tables';
import { ActivityState, ActivityType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { Frozen } from '@/runtime/rules/records';
import { DAY, formatDuration } from '@/runtime/rules/time';
import { RuntimeText } from '@/runtime/RuntimeText';
import { caption } from '@/runtime/text';
import { EffectView, type EffectHolder } from '@/ui/EffectHolder';
import { Amount, Pressable, RedPointView, type RedPoint } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { CountdownComponent } from '@/ui/time';
import { UIEffect } from '@/ui/UIEffect';
import { UIManager } from '@/ui/UIManager';

/**
 * Types missing here play no effect.
 */
const EFFECTS: Partial<Record<ActivityType, UIEffect>> = {
  [ActivityType.WELFARE]: UIEffect.WelfareWaits,
  [ActivityType.DAILY]: UIEffect.EventsWait,
};

/** The button of a type of activities. */
class ActivityBarItem extends Piece {
  RedTips!: RedPoint;
  ImgView!: Sprite;
  LabName!: Label;
  LabTime!: Label;
  EffectParent!: EffectHolder;
  countdown!: CountdownComponent;
  protected override readonly refreshOn = [CustomEvents.ChangeRedDot];
  /**
   * Null until the first setData, and refresh draws nothing until then.
   */
  private type: Frozen<ActivityTypeRow> | null = null;

  /**
   * The row is stored first because refresh reads the type from it. A type without an effect
   * passes null, so a reused button does not keep the glow of its former row.
   */
  setData(row: Frozen<ActivityTypeRow>): void {
    this.type = row;
    this.LabName.text = caption(row.name);
    this.ImgView.frame = activityIcon(row.icon);
    this.countDown(row);
    this.redraw();
    this.EffectParent.keepPlaying(EFFECTS[row.type] ?? null);
  }

  /**
   * Sums the red points of all open activities of the type. Name, icon and end time change only
   * through setData.
   */
  protected override refresh(): void {
    if (this.type) this.RedTips.count = ModelMgr.ActivityModel.isShowRedPointByActivityType(this.type.type);
  }

  /**
   * The beginners' type has a hover panel of its own. The other types share one panel, which
   * learns from activityType what to show. A button without a row acts as the beginners' one.
   */
  onBtnEventShow(): void {
    const activityType = this.type?.type ?? ActivityType.GREEN_HAND;
    if (activityType === ActivityType.GREEN_HAND) UIManager.showHoverPanel(UIPanelType.NovicePrivilegePanel);
    else UIManager.showPanel(UIPanelType.CommonActivityPanel, { activityType });
  }

  /** Towards the next end among what runs. */
  private countDown(row: Frozen<ActivityTypeRow>): void {
    // Activities that are announced or over do not count towards the end time.
    const running = ModelMgr.ActivityModel.getAllActivityDataByType(row.type).filter(
      ({ ServerData }) => ServerData.state === ActivityState.GOING,
    );
    // Only rows with timeDisplay 1 show a time. The others get an empty list, as if nothing ran.
    const ends = row.timeDisplay === 1 ? running.map(({ ServerData }) => ServerData.suspendTime) : [];
    const hide = () => void (this.LabTime.node.active = false);
    // Shown again first, because an earlier countdown may have hidden the label.
    this.LabTime.node.active = true;
    // Of the ends 500 and 300 the button counts down to 300. Math.min of nothing would be
    // Infinity, so an empty list passes 0 instead.
    this.countdown.drawUntil(ends.length > 0 ? Math.min(...ends) : 0, (seconds) => this.drawTime(seconds), {
      ClosedHandle: hide,
      FinishedHandle: hide,
    });
  }

  /**
   * Exactly one day already takes the form with days: 30 hours give days and hours, 20 hours a
   * clock.
   */
  private drawTime(seconds: number): void {
    this.LabTime.text = formatDuration(seconds, caption(seconds < DAY ? RuntimeText.Duration : ActivityText.DaysLeft));
  }
}

/**
 * The countdown sits on the button itself, and its ref sets the field that setData needs.
 */
export const activityBarItemPrefab = prefab(ActivityBarItem, (item) => (
  <Pressable
    width={96}
    height={84}
    with={component(CountdownComponent, { ref: (countdown) => (item.countdown = countdown) })}
    onClick={() => item.onBtnEventShow()}
  >
    <EffectView ref={(effect) => (item.EffectParent = effect)} y={16} />
    <Sprite ref={(sprite) => (item.ImgView = sprite)} y={16} width={56} height={56} />
    <Amount ref={(label) => (item.LabName = label)} tone="soft" bold={false} y={-24} />
    <Amount ref={(label) => (item.LabTime = label)} tone="light" y={-46} />
    <RedPointView ref={(point) => (item.RedTips = point)} right={2} top={-4} />
  </Pressable>
));
