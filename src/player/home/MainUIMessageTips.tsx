import { Component, element, prefab, type Markup, type RichText } from '@/engine';
import { fadeContent, Ribbon, RichBody, Row } from '@/ui/kit';

/** One line of the ticker. */
export class MainUIMessageTips extends Component {
  text!: RichText;
  private readonly expire = () => (this.node.active = false);

  dealTextShow(text: Markup, seconds: number): void {
    this.text.text = text;
    this.node.active = true;
    fadeContent(this.node);
    this.scheduleOnce(this.expire, seconds);
  }
}

export const TickerLine = element(
  prefab(MainUIMessageTips, (line) => (
    <Row paddingX={16} paddingY={5} active={false}>
      <Ribbon fill right={-64} />
      <RichBody ref={(text) => (line.text = text)} size={20} maxWidth={560} />
    </Row>
  )),
);
