/*
 * Shows the name and dates of an activity, and below them either the time left or a note. `show`
 * writes the texts and starts the countdown, whose ticks call `drawTime`; that method alone
 * chooses between the two.
 */
import { Component, element, prefab, type Label, type Node } from '@/engine';
import type { ActivityData } from '@/activity/ActivityModel';
import { ActivityText } from '@/activity/ActivityText';
import { datesOf } from '@/activity/looks';
import { ActivityState } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { Body, Column, OUTLINE, palette, Row, Tag, Title } from '@/ui/kit';
import { CountdownView, type CountdownLabel } from '@/ui/time';
import { UIText } from '@/ui/UIText';

/** The name of an activity, the days on which it runs, and the time that is left. */
export class ActivityHead extends Component {
  LabName!: Label;
  LabDate!: Label;
  timePart!: Node;
  timeLeft!: CountdownLabel;
  /** In place of the time: that it is yet to start, or over. */
  note!: Label;
  /**
   * Remembered from `show`, because a tick brings only the seconds and not the state.
   */
  private isGoing = false;

  show({ Config, ServerData: info }: ActivityData): void {
    this.isGoing = info.state === ActivityState.GOING;
    this.LabName.text = caption(Config.name);
    this.LabDate.text = datesOf(info);
    // Written for a running activity too, so that the right words are ready when its time runs
    // out.
    this.note.text = caption(info.state === ActivityState.NOT_START ? ActivityText.StartsSoon : ActivityText.Over);
    // Counts to the end of the running phase, not to `closeTime`. It comes last, so that its ticks
    // find the new state.
    this.timeLeft.countTo(info.suspendTime);
  }

  drawTime(secondsLeft: number): void {
    // A running activity at 0 seconds turns to the note at once, without waiting for a new state.
    // One yet to start shows the note however many seconds are left.
    this.timePart.active = this.isGoing && secondsLeft > 0;
    this.note.node.active = !this.timePart.active;
  }
}

export const ActivityHeadView = element(
  prefab(ActivityHead, (head) => (
    <Column align="start" left={0} top={0} gap={6}>
      <Title ref={(label) => (head.LabName = label)} size={56} />
      <Body ref={(label) => (head.LabDate = label)} outline={OUTLINE} />
      <node height={32}>
        <Row ref={(part) => (head.timePart = part)} left={0}>
          <Tag left={-12} right={-12} top={-4} bottom={-4} />
          <Body text={caption(UIText.TimeLeftIs)} tone="glow" outline={OUTLINE} />
          <CountdownView
            ref={(time) => (head.timeLeft = time)}
            color={palette.good}
            outline={OUTLINE}
            onTick={(seconds) => head.drawTime(seconds)}
          />
        </Row>
        <Body ref={(label) => (head.note = label)} tone="warm" left={0} outline={OUTLINE} />
      </node>
    </Column>
  )),
);
