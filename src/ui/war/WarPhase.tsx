/*
 * Shows the phase of a war with a countdown and, on request, a bar that fills as the phase runs
 * out. `show` picks the phase from the war's two end times, takes the look from a table and gives
 * the countdown component one callback to draw and one for the end. The end is announced as a
 * global event, which `askAgainAfterCountdowns` turns into a delayed question by a list. The
 * view's refs fill the component's fields, so it must be built before `show` is called.
 */
import { Component, component, element, NineSlice, prefab, ProgressBar, Sprite, type Label } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent, type Wire } from '@/runtime/wiring';
import { Body, Row, TimeLeft } from '@/ui/kit';
import { CountdownComponent } from '@/ui/time';
import { frames } from '@/ui/tools/frames';
import { UIText } from '@/ui/UIText';
import type { WarTimes } from '@/war/messages';

/**
 * The keys are the phase names and also the keys of `PhaseLengths`, so a phase added here needs a
 * length wherever lengths are built.
 */
const LegionWarCountdownUIInfo = {
  Wait: {
    Text: UIText.WarWaits,
    Color: '#dde979',
    View: 'WorldMap_icon_xuanzhan_zhong',
    PBBg: 'Common_ui_jindutiao_bghp',
    PBBar: 'Common_ui_jindutiao',
  },
  Ready: {
    Text: UIText.WarGathers,
    Color: '#ff6446',
    View: 'WorldMap_icon_zhanzheng_zhunbei',
    PBBg: 'Common_icon_zhishijiantou_02_1',
    PBBar: 'Common_icon_zhishijiantou_02',
  },
};

/** The whole length of each phase, in milliseconds. */
export type PhaseLengths = Record<keyof typeof LegionWarCountdownUIInfo, number>;

const ASK_AGAIN_AFTER = 1;

/** The phase that a war is in, and how long it still lasts. Give it a width for the bar. */
export class WarPhase extends Component {
  ImgState!: Sprite;
  LabState!: Label;
  LabTime!: Label;
  ProgressBar!: ProgressBar;
  track!: NineSlice;
  filling!: NineSlice;
  countdown!: CountdownComponent;

  /** With `lengths` a bar fills up. A war in neither phase shows nothing. */
  show({ waitEndTime, countDownEndTime }: WarTimes, lengths?: PhaseLengths): void {
    // A `waitEndTime` above zero wins even if the other time is set too; otherwise
    // `countDownEndTime` decides.
    const [phase, endTime] =
      waitEndTime > 0 ? (['Wait', waitEndTime] as const) : (['Ready', countDownEndTime] as const);
    // This stands before the early return, so the countdown is also reset when the view is reused
    // for a war in neither phase.
    this.countdown.reset();
    this.node.active = endTime > 0;
    if (!this.node.active) return;

    const look = LegionWarCountdownUIInfo[phase];
    this.ImgState.frame = `WorldMap/${look.View}`;
    this.LabState.text = caption(look.Text);
    this.LabState.color = look.Color;
    this.track.frame = frames.getSpriteFrameOfCommonUIAtlas(look.PBBg);
    this.filling.frame = frames.getSpriteFrameOfCommonUIAtlas(look.PBBar);
    this.ProgressBar.node.active = lengths !== undefined;

    const draw = (seconds: number) => {
      // Rounding up makes 0.4 seconds show as 1, so zero is not shown while time is left.
      this.LabTime.text = TimeMgr.getTimedurationStr(Math.ceil(seconds));
      // The lengths are in milliseconds: with 30 seconds left of 120000, the bar stands at 1 -
      // 30000 / 120000 = 0.75.
      if (lengths) this.ProgressBar.progress = 1 - (seconds * 1000) / lengths[phase];
    };
    const end = () => {
      draw(0);
      EventMgr.emit(CustomEvents.LegionWarCountdwonOver);
    };
    // Finishing and closing share one callback, so either way zero is drawn and the end is
    // announced.
    this.countdown.drawUntil(endTime, draw, { FinishedHandle: end, ClosedHandle: end });
  }
}

export const WarPhaseView = element(
  prefab(WarPhase, (view) => {
    // Held in a variable because the bar needs the same element twice, as its `bar` and as a child
    // after the track.
    const filling = <NineSlice ref={(slice) => (view.filling = slice)} top={0} bottom={0} />;
    return (
      <node
        width={232}
        height={36}
        with={component(CountdownComponent, { ref: (countdown) => (view.countdown = countdown) })}
      >
        <Row left={0}>
          <Sprite ref={(icon) => (view.ImgState = icon)} width={32} height={32} fit="contain" />
          <Body ref={(label) => (view.LabState = label)} bold />
        </Row>
        <TimeLeft ref={(label) => (view.LabTime = label)} right={0} />
        <ProgressBar ref={(bar) => (view.ProgressBar = bar)} bar={filling} left={0} right={0} bottom={-16} height={12}>
          <NineSlice ref={(slice) => (view.track = slice)} fill />
          {filling}
        </ProgressBar>
      </node>
    );
  }),
);

/** The server moves a war on, so a list asks anew a second after a countdown's end: once for all that end meanwhile. */
export function askAgainAfterCountdowns(list: Component, ask: () => void): Wire {
  // Each call has its own flag, so lists do not swallow each other's questions. Ends at 0, 0.3 and
  // 0.9 seconds lead to one question at 1 second.
  let isPending = false;
  return onEvent(CustomEvents.LegionWarCountdwonOver, () => {
    if (isPending) return;
    isPending = true;
    list.scheduleOnce(() => {
      // Cleared before asking, so that a countdown ending from then on can schedule the next
      // question.
      isPending = false;
      ask();
    }, ASK_AGAIN_AFTER);
  });
}
