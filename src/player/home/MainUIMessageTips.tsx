/*
 * Shows one notice in a line of its own, fades it in and hides the line when its countdown ends.
 * The prefab builds the line inactive and fills in the text and countdown that dealTextShow uses.
 */
import { Component, component, element, prefab, type Markup, type RichText } from '@/engine';
import { TimeMgr } from '@/runtime/TimeMgr';
import { fadeContent, Ribbon, RichBody, Row } from '@/ui/kit';
import { CountdownComponent } from '@/ui/time';

/** One line of the ticker. */
export class MainUIMessageTips extends Component {
  text!: RichText;
  /** Time passes for a line also while another screen hides it. */
  countdown!: CountdownComponent;

  dealTextShow(text: Markup, seconds: number): void {
    this.text.text = text;
    this.node.active = true;
    fadeContent(this.node);
    this.countdown.startCountdown({
      Timestamp: TimeMgr.now() + seconds,
      // An inactive node is also how MessageTipsUI recognises a free line, so hiding it here
      // releases it for the next notice.
      FinishedHandle: () => (this.node.active = false),
    });
  }
}

export const TickerLine = element(
  prefab(MainUIMessageTips, (line) => (
    <Row
      with={component(CountdownComponent, { ref: (countdown) => (line.countdown = countdown) })}
      paddingX={16}
      paddingY={5}
      active={false}
    >
      <Ribbon fill right={-64} />
      <RichBody ref={(text) => (line.text = text)} size={20} maxWidth={560} />
    </Row>
  )),
);
