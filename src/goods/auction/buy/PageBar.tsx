import { clamp, Component, element, prefab, Signal, type EditBox, type Label } from '@/engine';
import { typedNumber } from '@/runtime/rules/numbers';
import { caption } from '@/runtime/text';
import { NumberInput } from '@/ui/controls';
import { Body, QuietButton, Row } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/** Leafs through pages, or goes to one that is typed. Without pages it is hidden. */
export class PageBar extends Component {
  pageBox!: EditBox;
  total!: Label;
  /** The player asks for this page, from 1. */
  readonly onTurn = new Signal<[page: number]>();
  private page = 1;
  private pageLength = 0;

  show(page: number, pageLength: number): void {
    this.pageLength = pageLength;
    this.node.active = pageLength > 0;
    this.total.text = `/${pageLength}`;
    this.write(page);
  }

  onTyped(): void {
    this.write(clamp(typedNumber(this.pageBox.text) || this.page, 1, this.pageLength));
  }

  turnBy(pages: number): void {
    this.write(clamp(this.page + pages, 1, this.pageLength));
    this.onTurn.emit(this.page);
  }

  private write(page: number): void {
    this.page = page;
    this.pageBox.text = String(page);
  }
}

const KEY = { width: 72, height: 56, minTouchSize: 64 };

export const PageBarView = element(
  prefab(PageBar, (bar) => (
    <Row active={false}>
      <QuietButton
        ref={(key) => (key.icon.node.scaleX = -1)}
        name="BtnPrevious"
        sign="next"
        {...KEY}
        onClick={() => bar.turnBy(-1)}
      />
      <NumberInput
        ref={(box) => (bar.pageBox = box)}
        name="Page"
        width={72}
        height={56}
        size={22}
        onEnd={() => bar.onTyped()}
      />
      <Body ref={(label) => (bar.total = label)} tone="soft" width={48} align="left" />
      <QuietButton name="BtnNext" sign="next" {...KEY} onClick={() => bar.turnBy(1)} />
      <QuietButton text={caption(UIText.Go)} textSize={22} {...KEY} width={96} onClick={() => bar.turnBy(0)} />
    </Row>
  )),
);
